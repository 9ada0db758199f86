import { Servidor, puertoLibre } from './talvex.ts';

/** Plants the demonstration company once; each journey starts from a copy of it. */
export default async function preparar(): Promise<() => Promise<void>> {
  const servidor = new Servidor(await puertoLibre());
  await servidor.arranca();
  await servidor.detiene();
  process.env['TALVEX_SEMBRADO'] = servidor.datos;
  return () => servidor.retira();
}
