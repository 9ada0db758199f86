/** Colours are "#rrggbb" or "#rgb" texts in either case; results are "#rrggbb" in lower case. */

/** The page's ink, `--color-tinta`. */
export const TINTA = '#22262f';

type Rgb = [number, number, number];

/** The colour that a text stands for, or null: a company may have stored anything. */
export function colorDe(texto: string | null | undefined): string | null {
  const cifras = /^#([0-9a-f]{3}|[0-9a-f]{6})$/i.exec(texto?.trim() ?? '')?.[1].toLowerCase();
  if (!cifras) return null;
  return `#${cifras.length === 3 ? cifras.replace(/./g, '$&$&') : cifras}`;
}

/** What is no colour counts as the brand's blue. */
const leer = (color: string): Rgb => {
  const hex = colorDe(color) ?? '#4482c9';
  return [1, 3, 5].map((i) => parseInt(hex.slice(i, i + 2), 16)) as Rgb;
};

const escribir = (canales: readonly number[]): string =>
  '#' +
  canales
    .map((c) =>
      Math.round(limitarRango(0, c, 255))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('');

export const limitarRango = (minimo: number, valor: number, maximo: number): number =>
  Math.max(minimo, Math.min(valor, maximo));

/** From a (t = 0) to b (t = 1). */
export function mezclarColor(a: string, b: string, t: number): string {
  const destino = leer(b);
  return escribir(leer(a).map((canal, i) => canal + (destino[i] - canal) * t));
}

/** The same colour with its hue turned; saturation and lightness stay. */
export function rotarTono(color: string, grados: number): string {
  const [r, g, b] = leer(color);
  const maximo = Math.max(r, g, b);
  const minimo = Math.min(r, g, b);
  const croma = maximo - minimo;
  if (croma === 0) return escribir([r, g, b]);
  const sector = maximo === r ? (g - b) / croma : maximo === g ? 2 + (b - r) / croma : 4 + (r - g) / croma;
  const tono = (((sector * 60 + grados) % 360) + 360) % 360;
  return escribir(
    [0, 8, 4].map((desfase) => {
      const k = (desfase + tono / 30) % 12;
      return (maximo + minimo) / 2 - (croma / 2) * Math.max(-1, Math.min(k - 3, 9 - k, 1));
    }),
  );
}

export const colorComplementario = (color: string): string => rotarTono(color, 180);

/** How bright a colour looks, from 0 to 1. */
function luminancia(color: string): number {
  const [r, g, b] = leer(color).map((canal) => {
    const c = canal / 255;
    return c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

/** From 1 to 21; text of ordinary size needs 4.5. */
export function contraste(a: string, b: string): number {
  const [oscura, clara] = [luminancia(a), luminancia(b)].sort((x, y) => x - y);
  return (clara + 0.05) / (oscura + 0.05);
}

/** The colour moved towards another, only as far as it takes to be read together with `pareja`. */
export function legible(color: string, pareja: string, hacia: string): string {
  for (let parte = 0; parte < 1; parte += 0.05) {
    const mezcla = mezclarColor(color, hacia, parte);
    if (contraste(mezcla, pareja) >= 4.6) return mezcla;
  }
  return hacia;
}

/** Ink or white, whichever stands out more on the given background. */
export const colorTextoContraste = (fondo: string): string => (luminancia(fondo) > 0.215 ? TINTA : '#ffffff');

export const colorConAlfa = (color: string, alfa: number): string =>
  `rgba(${leer(color).join(', ')}, ${alfa})`;
