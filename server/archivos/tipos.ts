export interface TipoArchivo {
  tipo: string;
  extension: string;
}

/** What may stand before a drawing's first element. */
const PROLOGO = [
  ['<?xml', '>'],
  ['<!--', '-->'],
  ['<!doctype svg', '>'],
] as const;

/** Reads forward only: a pattern that could go back over nested comments would take minutes. */
function esSvg(texto: string): boolean {
  const minusculas = texto.toLowerCase();
  for (let i = 0; ;) {
    while (/[\s\uFEFF]/.test(minusculas.charAt(i))) i++;
    const parte = PROLOGO.find(([inicio]) => minusculas.startsWith(inicio, i));
    if (!parte) return /^<svg[\s>]/.test(minusculas.slice(i, i + 5));
    const fin = minusculas.indexOf(parte[1], i + parte[0].length);
    if (fin < 0) return false;
    i = fin + parte[1].length;
  }
}

const FIRMAS: [RegExp, string, string][] = [
  [/^\x89PNG\r\n\x1A\n/, 'image/png', 'png'],
  [/^\xFF\xD8\xFF/, 'image/jpeg', 'jpg'],
  [/^GIF8[79]a/, 'image/gif', 'gif'],
  [/^RIFF[^]{4}WEBP/, 'image/webp', 'webp'],
  [/^[^]{4}ftypavi[fs]/, 'image/avif', 'avif'],
  [/^[^]{4}ftyp(hei[cx]|mif1)/, 'image/heic', 'heic'],
  [/^[^]{4}ftypqt/, 'video/quicktime', 'mov'],
  [/^[^]{4}ftyp/, 'video/mp4', 'mp4'],
  [/^\x1A\x45\xDF\xA3/, 'video/webm', 'webm'],
];

/** The picture or video that these first bytes begin, whatever name or type the sender gave it. */
export function tipoDe(inicio: Buffer): TipoArchivo | null {
  const bytes = inicio.toString('latin1', 0, 32);
  const firma = FIRMAS.find(([forma]) => forma.test(bytes));
  if (firma) return { tipo: firma[1], extension: firma[2] };
  return esSvg(inicio.toString('utf8', 0, 4096)) ? { tipo: 'image/svg+xml', extension: 'svg' } : null;
}
