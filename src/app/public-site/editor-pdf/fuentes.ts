export const FUENTES = [
  'Arial',
  'Georgia',
  'Times New Roman',
  'Courier New',
  'Verdana',
  'Quicksand',
  'Inter',
] as const;

const NUESTRAS = { Inter: 'inter', Quicksand: 'quicksand' };

/**
 * Texts are measured once and drawn as pictures: a font that came later would leave them in another one's measure. So
 * they are there before the first text; made here, for the browser lets go of those named in styles when styles change.
 */
export async function cargarFuentes(): Promise<void> {
  const cargas = Object.entries(NUESTRAS).map(async ([familia, archivo]) => {
    const direccion = `/assets/fuentes/${archivo}/files/${archivo}-latin-wght-normal.woff2`;
    const fuente = new FontFace(familia, `url(${direccion})`, { weight: '100 900' });
    document.fonts.add(await fuente.load());
  });
  await Promise.allSettled(cargas);
}
