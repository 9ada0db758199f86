/** A stored address as a link's target: only the web's own schemes, never a script. */
export function enlaceWeb(direccion: string | null | undefined): string | null {
  const url = direccion ? URL.parse(direccion, document.baseURI) : null;
  return url && /^https?:$/.test(url.protocol) ? url.href : null;
}
