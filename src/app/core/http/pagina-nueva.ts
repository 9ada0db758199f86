/**
 * Opens an address of ours on a fresh page: browsers remember that a script failed to load, and never ask for it again
 * on the same one. Does nothing, and says so, while the server doesn't answer.
 */
export async function abrirPaginaNueva(direccion: string): Promise<boolean> {
  const responde = await fetch(direccion, { headers: { accept: 'text/html' } }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (responde) location.assign(direccion);
  return responde;
}
