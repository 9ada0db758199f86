export const FUENTES = [
  'Arial',
  'Georgia',
  'Times New Roman',
  'Courier New',
  'Verdana',
  'Quicksand',
  'Inter',
] as const;

/** Texts are measured once and drawn as pictures: a font that came later would leave them in another one's measure. */
export async function cargarFuentes(): Promise<void> {
  await Promise.allSettled(FUENTES.map((fuente) => document.fonts.load(`16px "${fuente}"`)));
}
