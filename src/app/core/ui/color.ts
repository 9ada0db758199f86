/** Colours are "#rrggbb" texts in either case; results are lower case and can be fed back in. */

type Rgb = [number, number, number];

/** A company may have stored anything: what is no colour counts as the brand's blue. */
const leer = (color: string): Rgb => {
  const cifras = /^#([0-9a-f]{6})$/i.exec(color.trim())?.[1] ?? '4482c9';
  return [0, 2, 4].map((i) => parseInt(cifras.slice(i, i + 2), 16)) as Rgb;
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

/** Ink or white, whichever stands out more on the given background. */
export function colorTextoContraste(fondo: string): string {
  const [r, g, b] = leer(fondo).map((canal) => {
    const c = canal / 255;
    return c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * r + 0.7152 * g + 0.0722 * b > 0.215 ? '#22262f' : '#ffffff';
}

export const colorConAlfa = (color: string, alfa: number): string =>
  `rgba(${leer(color).join(', ')}, ${alfa})`;
