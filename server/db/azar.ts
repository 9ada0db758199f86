import type { DatabaseSync } from 'node:sqlite';

/** Repeatable chance: the demonstration company is the same on every machine. */
export class Azar {
  #estado: number;

  constructor(semilla: number) {
    this.#estado = semilla;
  }

  /** A number from 0 up to, not including, 1. */
  numero(): number {
    this.#estado = (this.#estado + 0x6d2b79f5) | 0;
    let t = Math.imul(this.#estado ^ (this.#estado >>> 15), 1 | this.#estado);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  }

  /** A whole number from `desde` to `hasta`, both included. */
  entero(desde: number, hasta: number): number {
    return desde + Math.floor(this.numero() * (hasta - desde + 1));
  }

  uno<T>(lista: readonly T[]): T {
    return lista[this.entero(0, lista.length - 1)]!;
  }
}

/** What each slice gets to plant its share of the demonstration company. */
export interface Demo {
  db: DatabaseSync;
  azar: Azar;
  hoy: Date;
  /** The password of every demonstration account. */
  password: string;
}
