const VECES = 15;

/** Runs a request some times and prints its usual and its worst time, and the size of the answer. */
export async function medir(
  titulo: string,
  accion: () => Promise<{ rawPayload: Buffer }>,
  veces = VECES,
): Promise<void> {
  const tiempos: number[] = [];
  let bytes = 0;
  for (let i = 0; i < veces; i++) {
    const inicio = performance.now();
    bytes = (await accion()).rawPayload.length;
    tiempos.push(performance.now() - inicio);
  }
  tiempos.sort((a, b) => a - b);
  const ms = (n: number) => n.toFixed(1).padStart(8);
  console.log(
    `${titulo.padEnd(34)}${ms(tiempos[veces >> 1]!)} ms  worst ${ms(tiempos.at(-1)!)} ms  ${ms(bytes / 1024)} kB`,
  );
}
