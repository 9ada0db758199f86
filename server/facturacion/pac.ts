import { setImmediate as unMomento } from 'node:timers/promises';
import { revisarSello } from './sello.ts';
import type { ArchivosDelSello } from './sello.ts';

/** Plays the authorised invoicing provider: it takes every seal that could sign an invoice of that company today. */
export async function registrarEnPac(rfc: string, archivos: ArchivosDelSello): Promise<void> {
  await unMomento();
  revisarSello(rfc, archivos);
}
