import type { DatabaseSync, SQLInputValue, StatementSync } from 'node:sqlite';

export interface Registro {
  id: string;
  /** The company the record belongs to; "" for what belongs to the platform. */
  empresa_id: string;
}

export interface Consulta {
  /** Conditions on the collection's indexed fields: a value, or a list of which one must match. */
  donde?: Record<string, SQLInputValue | SQLInputValue[]>;
  /** Bounds of indexed fields, both included; null leaves a side open. */
  entre?: Record<string, [SQLInputValue, SQLInputValue]>;
  /** Indexed fields to sort by; a leading "-" sorts downwards. */
  orden?: string[];
  limite?: number;
  desde?: number;
}

const sentencias = new WeakMap<DatabaseSync, Map<string, StatementSync>>();

/** Prepares a statement once for each database. `sql` must come from code, never from a request. */
export function preparar(db: DatabaseSync, sql: string): StatementSync {
  let conocidas = sentencias.get(db);
  if (!conocidas) sentencias.set(db, (conocidas = new Map()));
  let sentencia = conocidas.get(sql);
  if (!sentencia) conocidas.set(sql, (sentencia = db.prepare(sql)));
  return sentencia;
}

const creadas = new WeakMap<DatabaseSync, Set<string>>();

/** To be called when a transaction is undone: tables that it created are gone again. */
export const olvidarTablas = (db: DatabaseSync) => creadas.delete(db);

/**
 * JSON documents of one kind. `indices` names the fields that lists filter or sort by (top-level, or a path such
 * as "cliente.id"); each becomes a generated column with an index led by the company; a list of fields makes one
 * index over them all. `resumen` names the fields that long lists answer: kept as ready JSON in the column
 * "resumen", which an index may end in, so that such a list reads no document. Names come from code only.
 */
export class Coleccion<T extends Registro> {
  readonly db: DatabaseSync;
  readonly nombre: string;
  readonly #tabla: string;
  readonly #campos: Set<string>;
  readonly #resumida: boolean;

  constructor(
    db: DatabaseSync,
    nombre: string,
    indices: (string | string[])[] = [],
    resumen: readonly string[] = [],
  ) {
    this.db = db;
    this.nombre = nombre;
    this.#tabla = `"${nombre}"`;
    this.#campos = new Set(['id', ...indices.flat()]);
    this.#resumida = resumen.length > 0;
    let conocidas = creadas.get(db);
    if (!conocidas) creadas.set(db, (conocidas = new Set()));
    if (conocidas.has(nombre)) return;
    this.#crear(nombre, indices, resumen);
    conocidas.add(nombre);
  }

  /** The record, only when it belongs to the company. */
  de(empresaId: string, id: string): T | undefined {
    const registro = this.porId(id);
    return registro?.empresa_id === empresaId ? registro : undefined;
  }

  /** The record whoever owns it: for sessions, public links and the operator. */
  porId(id: string): T | undefined {
    return this.#leer(this.#preparar(`SELECT doc FROM ${this.#tabla} WHERE id = ?`).get(id));
  }

  lista(empresaId: string, consulta: Consulta = {}): T[] {
    return this.#buscar(empresaId, consulta);
  }

  /** Across companies: sign-in names, invitations, the operator's lists. */
  todas(consulta: Consulta = {}): T[] {
    return this.#buscar(null, consulta);
  }

  /**
   * The ready answer `{"clave": [...]}` of a list too long to be parsed and written again: only the `resumen` fields,
   * if the collection has any.
   */
  respuestaJson(empresaId: string, clave: string, consulta: Consulta = {}): Buffer {
    const { sql, valores } = this.#consulta(this.#resumida ? 'resumen' : 'doc', empresaId, consulta);
    const lista = `'{"' || ? || '":[' || ifnull(group_concat(texto), '') || ']}'`;
    const fila = this.#preparar(`SELECT CAST(${lista} AS BLOB) AS json FROM (${sql})`).get(clave, ...valores);
    return Buffer.from((fila?.['json'] as Uint8Array).buffer);
  }

  contar(empresaId: string, donde: Consulta['donde'] = {}): number {
    const { sql, valores } = this.#filtro(empresaId, { donde });
    const fila = this.#preparar(`SELECT count(*) AS n FROM ${this.#tabla}${sql}`).get(...valores);
    return Number(fila?.['n'] ?? 0);
  }

  /** The sum of an indexed field over the company's records. */
  sumar(empresaId: string, campo: string): number {
    const suma = `SELECT total(${this.#columna(campo)}) AS suma FROM ${this.#tabla} WHERE empresa_id = ?`;
    return Number(this.#preparar(suma).get(empresaId)?.['suma']);
  }

  /** Inserts or replaces the whole document. */
  guardar(registro: T): T {
    this.#preparar(
      `INSERT INTO ${this.#tabla} (id, empresa_id, doc) VALUES (?, ?, ?)
       ON CONFLICT (id) DO UPDATE SET empresa_id = excluded.empresa_id, doc = excluded.doc`,
    ).run(registro.id, registro.empresa_id, JSON.stringify(registro));
    return registro;
  }

  borrar(empresaId: string, id: string): boolean {
    const borrado = this.#preparar(`DELETE FROM ${this.#tabla} WHERE id = ? AND empresa_id = ?`);
    return borrado.run(id, empresaId).changes > 0;
  }

  /** Removes what has expired: the records whose indexed field is below the value, one company's or everybody's. */
  podar(campo: string, limite: SQLInputValue, empresaId?: string): void {
    const { sql, valores } = this.#filtro(empresaId ?? null, {});
    const donde = `${sql ? `${sql} AND` : ' WHERE'} ${this.#columna(campo)} < ?`;
    this.#preparar(`DELETE FROM ${this.#tabla}${donde}`).run(...valores, limite);
  }

  #crear(tabla: string, indices: (string | string[])[], resumen: readonly string[]): void {
    const columnas = new Map<string, string>(
      indices.flat().map((campo) => [campo, `json_extract(doc, '$.${campo}')`]),
    );
    if (resumen.length) {
      const pares = resumen.map((campo) => `'${campo}', doc -> '$.${campo}'`);
      columnas.set('resumen', `json_object(${pares.join(', ')})`);
    }
    const generadas = [...columnas].map(
      ([campo, valor]) => `"${campo}" GENERATED ALWAYS AS (${valor}) STORED`,
    );
    const definicion = ['id TEXT PRIMARY KEY', 'empresa_id TEXT NOT NULL', ...generadas, 'doc TEXT NOT NULL'];
    this.#crearTabla(tabla, `(${definicion.join(', ')})`);
    for (const campos of [[], ...indices.map((indice) => [indice].flat())]) {
      const nombre = [tabla, ...(campos.length ? campos : ['empresa'])].join('_');
      const lista = ['empresa_id', ...campos].map((campo) => `"${campo}"`);
      this.db.exec(`CREATE INDEX IF NOT EXISTS "${nombre}" ON ${this.#tabla} (${lista.join(', ')})`);
    }
  }

  /** A table that an older version made with other columns is copied into a new one: documents are all it holds. */
  #crearTabla(tabla: string, columnas: string): void {
    const db = this.db;
    const anterior = db.prepare(`SELECT sql FROM sqlite_schema WHERE type = 'table' AND name = ?`).get(tabla);
    if (!anterior) return db.exec(`CREATE TABLE ${this.#tabla} ${columnas}`);
    if (String(anterior['sql']).endsWith(`${this.#tabla} ${columnas}`)) return;

    // Works within a transaction and without one.
    db.exec('SAVEPOINT cambio');
    try {
      const nueva = `"${tabla}_nueva"`;
      db.exec(`
        CREATE TABLE ${nueva} ${columnas};
        INSERT INTO ${nueva} (id, empresa_id, doc)
          SELECT id, empresa_id, doc FROM ${this.#tabla} ORDER BY rowid;
        DROP TABLE ${this.#tabla};
        ALTER TABLE ${nueva} RENAME TO ${this.#tabla};`);
    } catch (error) {
      db.exec('ROLLBACK TO cambio');
      throw error;
    } finally {
      db.exec('RELEASE cambio');
    }
  }

  /** How SQLite would look for these records. */
  plan(empresaId: string, consulta: Consulta): string {
    const { sql, valores } = this.#consulta('doc', empresaId, consulta);
    const pasos = this.db.prepare(`EXPLAIN QUERY PLAN ${sql}`).all(...valores);
    return pasos.map((paso) => String(paso['detail'])).join('\n');
  }

  #buscar(empresaId: string | null, consulta: Consulta): T[] {
    const { sql, valores } = this.#consulta('doc', empresaId, consulta);
    return this.#preparar(sql)
      .all(...valores)
      .map((fila) => JSON.parse(String(fila['texto'])) as T);
  }

  #consulta(columna: 'doc' | 'resumen', empresaId: string | null, consulta: Consulta) {
    const { sql, valores } = this.#filtro(empresaId, consulta);
    const orden = (consulta.orden ?? []).map((campo) =>
      campo.startsWith('-') ? `${this.#columna(campo.slice(1))} DESC` : this.#columna(campo),
    );
    // In the order of their making: read straight, SQLite would rather walk through all of a company's records than
    // use an index and sort.
    const directo = orden.length || (!consulta.donde && !consulta.entre);
    const filtro = directo ? sql : ` WHERE rowid IN (SELECT rowid FROM ${this.#tabla}${sql})`;
    return {
      sql: `SELECT ${columna} AS texto FROM ${this.#tabla}${filtro} ORDER BY ${orden.join(', ') || 'rowid'} LIMIT ? OFFSET ?`,
      valores: [...valores, consulta.limite ?? -1, consulta.desde ?? 0],
    };
  }

  #filtro(empresaId: string | null, { donde = {}, entre = {} }: Consulta) {
    const partes: string[] = [];
    const valores: SQLInputValue[] = [];
    if (empresaId !== null) {
      partes.push('empresa_id = ?');
      valores.push(empresaId);
    }
    for (const [campo, valor] of Object.entries(donde)) {
      const opciones = Array.isArray(valor) ? valor : [valor];
      partes.push(`${this.#columna(campo)} IN (${opciones.map(() => '?').join(', ')})`);
      valores.push(...opciones);
    }
    for (const [campo, limites] of Object.entries(entre)) {
      for (const [i, limite] of limites.entries()) {
        if (limite === null) continue;
        partes.push(`${this.#columna(campo)} ${i === 0 ? '>=' : '<='} ?`);
        valores.push(limite);
      }
    }
    return { sql: partes.length ? ` WHERE ${partes.join(' AND ')}` : '', valores };
  }

  #columna(campo: string): string {
    if (!this.#campos.has(campo)) throw new Error(`${this.#tabla} has no index on "${campo}"`);
    return `"${campo}"`;
  }

  #preparar(sql: string): StatementSync {
    return preparar(this.db, sql);
  }

  #leer(fila: Record<string, unknown> | undefined): T | undefined {
    return fila ? (JSON.parse(String(fila['doc'])) as T) : undefined;
  }
}
