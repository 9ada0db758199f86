import type { DatabaseSync, SQLInputValue } from 'node:sqlite';

export interface Registro {
  id: string;
  /** The company the record belongs to; "" for what belongs to the platform. */
  empresa_id: string;
}

export interface Consulta {
  /** Conditions on the collection's indexed fields: a value, or a list of which one must match. */
  donde?: Record<string, SQLInputValue | SQLInputValue[]>;
  /** Indexed fields to sort by; a leading "-" sorts downwards. */
  orden?: string[];
  limite?: number;
  desde?: number;
}

/**
 * JSON documents of one kind. `indices` names the fields that lists filter or sort by (top-level, or a path such
 * as "cliente.id"); each becomes a generated column with an index led by the company. Names come from code only.
 */
export class Coleccion<T extends Registro> {
  readonly #db: DatabaseSync;
  readonly #tabla: string;
  readonly #campos: Set<string>;

  constructor(db: DatabaseSync, tabla: string, indices: string[] = []) {
    this.#db = db;
    this.#tabla = `"${tabla}"`;
    this.#campos = new Set(['id', ...indices]);
    const columnas = indices.map(
      (campo) => `, "${campo}" GENERATED ALWAYS AS (json_extract(doc, '$.${campo}')) VIRTUAL`,
    );
    db.exec(
      `CREATE TABLE IF NOT EXISTS ${this.#tabla} (id TEXT PRIMARY KEY, empresa_id TEXT NOT NULL, doc TEXT NOT NULL${columnas.join('')})`,
    );
    for (const campo of indices) {
      db.exec(`CREATE INDEX IF NOT EXISTS "${tabla}_${campo}" ON ${this.#tabla} (empresa_id, "${campo}")`);
    }
    db.exec(`CREATE INDEX IF NOT EXISTS "${tabla}_empresa" ON ${this.#tabla} (empresa_id)`);
  }

  /** The record, only when it belongs to the company. */
  de(empresaId: string, id: string): T | undefined {
    const registro = this.porId(id);
    return registro?.empresa_id === empresaId ? registro : undefined;
  }

  /** The record whoever owns it: for sessions, public links and the operator. */
  porId(id: string): T | undefined {
    return this.#leer(this.#db.prepare(`SELECT doc FROM ${this.#tabla} WHERE id = ?`).get(id));
  }

  lista(empresaId: string, consulta: Consulta = {}): T[] {
    return this.#buscar(empresaId, consulta);
  }

  /** Across companies: sign-in names, invitations, the operator's lists. */
  todas(consulta: Consulta = {}): T[] {
    return this.#buscar(null, consulta);
  }

  cuenta(empresaId: string, donde: Consulta['donde'] = {}): number {
    const { sql, valores } = this.#filtro(empresaId, donde);
    const fila = this.#db.prepare(`SELECT count(*) AS n FROM ${this.#tabla}${sql}`).get(...valores);
    return Number(fila?.['n'] ?? 0);
  }

  /** Inserts or replaces the whole document. */
  guardar(registro: T): T {
    this.#db
      .prepare(
        `INSERT INTO ${this.#tabla} (id, empresa_id, doc) VALUES (?, ?, ?)
         ON CONFLICT (id) DO UPDATE SET empresa_id = excluded.empresa_id, doc = excluded.doc`,
      )
      .run(registro.id, registro.empresa_id, JSON.stringify(registro));
    return registro;
  }

  borrar(empresaId: string, id: string): boolean {
    return (
      this.#db.prepare(`DELETE FROM ${this.#tabla} WHERE id = ? AND empresa_id = ?`).run(id, empresaId)
        .changes > 0
    );
  }

  #buscar(empresaId: string | null, consulta: Consulta): T[] {
    const { sql, valores } = this.#filtro(empresaId, consulta.donde ?? {});
    const orden = (consulta.orden ?? []).map((campo) =>
      campo.startsWith('-') ? `${this.#columna(campo.slice(1))} DESC` : this.#columna(campo),
    );
    const final = `${orden.length ? ` ORDER BY ${orden.join(', ')}` : ' ORDER BY rowid'} LIMIT ? OFFSET ?`;
    return this.#db
      .prepare(`SELECT doc FROM ${this.#tabla}${sql}${final}`)
      .all(...valores, consulta.limite ?? -1, consulta.desde ?? 0)
      .map((fila) => this.#leer(fila)!);
  }

  #filtro(empresaId: string | null, donde: NonNullable<Consulta['donde']>) {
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
    return { sql: partes.length ? ` WHERE ${partes.join(' AND ')}` : '', valores };
  }

  #columna(campo: string): string {
    if (!this.#campos.has(campo)) throw new Error(`${this.#tabla} has no index on "${campo}"`);
    return `"${campo}"`;
  }

  #leer(fila: Record<string, unknown> | undefined): T | undefined {
    return fila ? (JSON.parse(String(fila['doc'])) as T) : undefined;
  }
}
