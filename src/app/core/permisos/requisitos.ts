/** What each id directly requires; the order of the entries is the order of the answers. */
export type Requisitos = Readonly<Record<string, readonly string[]>>;

/** Every id that `id` requires, directly or through others. */
export function requisitosDe(mapa: Requisitos, id: string): string[] {
  const resultado = new Set<string>();
  const pila = [...(mapa[id] ?? [])];
  while (pila.length) {
    const siguiente = pila.pop()!;
    if (resultado.has(siguiente)) continue;
    resultado.add(siguiente);
    pila.push(...(mapa[siguiente] ?? []));
  }
  return [...resultado];
}

/** Every id that requires `id`: the direct ones first, then those that require these. */
export function dependientesDe(mapa: Requisitos, id: string): string[] {
  const resultado = new Set<string>();
  let frontera = [id];
  while (frontera.length) {
    const nuevos = Object.keys(mapa).filter(
      (clave) => !resultado.has(clave) && mapa[clave]!.some((requisito) => frontera.includes(requisito)),
    );
    for (const nuevo of nuevos) resultado.add(nuevo);
    frontera = nuevos;
  }
  return [...resultado];
}
