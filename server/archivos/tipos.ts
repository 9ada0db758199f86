export interface TipoArchivo {
  tipo: string;
  extension: string;
}

const SVG = /^\uFEFF?\s*(<\?xml[^>]*>\s*)?(<!--[^]*?-->\s*)*(<!doctype svg[^>]*>\s*)?<svg[\s>]/i;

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
  return SVG.test(inicio.toString('utf8', 0, 4096)) ? { tipo: 'image/svg+xml', extension: 'svg' } : null;
}
