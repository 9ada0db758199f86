import type { DatabaseSync } from 'node:sqlite';
import { sembrar as auth } from '../auth/auth.demo.ts';
import { transaccion } from './abrir.ts';
import { Azar } from './azar.ts';
import type { Demo } from './azar.ts';

/** In the order in which they need one another. */
const siembras: ((demo: Demo) => void)[] = [auth];

/** Plants the demonstration company; `hoy` is the day its history leads up to. */
export function sembrarDemo(db: DatabaseSync, password: string, hoy = new Date()): void {
  transaccion(db, () => {
    for (const sembrar of siembras) sembrar({ db, azar: new Azar(20_260_101), hoy, password });
  });
}
