import { arrancar } from '../server/arrancar.ts';
import type { Ajustes } from '../server/ajustes.ts';

/**
 * A process in which servers come and go: each journey gets a fresh one, without waiting for Node to start.
 * Its parent says what to serve, or null for nothing, and hears when that is so.
 */
let cerrar: (() => Promise<void>) | undefined;
let turno = Promise.resolve();

process.on('message', ({ ajustes }: { ajustes: Ajustes | null }) => {
  turno = turno.then(async () => {
    await cerrar?.();
    cerrar = ajustes ? await arrancar(ajustes, () => ajustes.demo!.password) : undefined;
    process.send!('listo');
  });
});
process.once('disconnect', () => process.exit());
