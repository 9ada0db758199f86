import type { DatabaseSync } from 'node:sqlite';

/** Whether a record of the company, in any collection but these, still names the text (an id, a file's key). */
export function sigueNombrado(
  db: DatabaseSync,
  empresaId: string,
  texto: string,
  salvo: readonly string[],
): boolean {
  const tablas = db
    .prepare(`SELECT name FROM pragma_table_list WHERE schema = 'main' AND type = 'table'`)
    .all()
    .map((fila) => String(fila['name']))
    .filter((tabla) => !tabla.startsWith('sqlite_') && !salvo.includes(tabla));
  return tablas.some((tabla) => {
    const columnas = db.prepare(`SELECT name FROM pragma_table_info(?)`).all(tabla);
    if (!['empresa_id', 'doc'].every((columna) => columnas.some((fila) => fila['name'] === columna)))
      return false;
    return (
      db
        .prepare(`SELECT 1 FROM "${tabla}" WHERE empresa_id = ? AND instr(doc, ?) > 0 LIMIT 1`)
        .get(empresaId, texto) !== undefined
    );
  });
}
