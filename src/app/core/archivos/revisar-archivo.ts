const MB = 1024 * 1024;

/** What may be chosen, each with its limit in MB: `{ imagen: 5, documento: 10 }`. */
export interface Acepta {
  imagen?: number;
  documento?: number;
  /** Narrows the documents to these names: `['.xlsx']`. */
  extensiones?: readonly string[];
}

/** Key of the sentence that says why a file is refused, with its figures. */
export interface FallaArchivo {
  clave: string;
  datos?: Record<string, unknown>;
}

const HEIC = /^[^]{4}ftyp(hei[cx]|hev[cx]|mif1|msf1)/;
const IMAGEN = /^(\x89PNG|\xFF\xD8\xFF|GIF8|RIFF[^]{4}WEBP|BM|[^]{4}ftypavi[fs])/;
const SVG = /^(\xEF\xBB\xBF)?\s*<(\?xml|!--|!doctype|svg)/i;
/** Windows, Linux and macOS programs, and scripts that name their interpreter. */
const PROGRAMA = /^(MZ|\x7FELF|\xCF\xFA\xED\xFE|\xCA\xFE\xBA\xBE|#!)/;

export const claseDe = (archivo: File): 'imagen' | 'documento' =>
  archivo.type.startsWith('image/') ? 'imagen' : 'documento';

/** For the file chooser. Naming the kinds of picture makes a phone hand over its photos as JPEG. */
export function filtroDe({ imagen, documento, extensiones }: Acepta): string {
  const documentos = documento ? (extensiones ?? ['*/*']) : [];
  const imagenes = imagen ? ['image/jpeg', 'image/png', 'image/webp', 'image/gif', 'image/svg+xml'] : [];
  return documentos.includes('*/*') ? '' : [...imagenes, ...documentos].join(',');
}

/** Why a file can't be taken, found out before it is sent: by its size and its first bytes, whatever its name says. */
export async function fallaDe(archivo: File, acepta: Acepta): Promise<FallaArchivo | null> {
  const { extensiones } = acepta;
  const inicio = String.fromCharCode(...new Uint8Array(await archivo.slice(0, 64).arrayBuffer()));
  if (inicio === '') return { clave: 'APP.ARCHIVO.VACIO' };
  if (PROGRAMA.test(inicio)) return { clave: 'APP.ARCHIVO.PROGRAMA' };
  const clase = claseDe(archivo);
  const maximo = acepta[clase];
  if (acepta.imagen && HEIC.test(inicio)) return { clave: 'APP.ARCHIVO.HEIC' };
  if (!maximo)
    return clase === 'imagen' || !acepta.imagen
      ? { clave: 'APP.ARCHIVO.OTRO', datos: { extensiones: extensiones?.join(', ') ?? 'PDF' } }
      : { clave: 'APP.ARCHIVO.NO_IMAGEN' };
  if (archivo.size > maximo * MB) {
    const adjunta = clase === 'imagen' && acepta.documento;
    return {
      clave: adjunta ? 'APP.ARCHIVO.GRANDE_ADJUNTA' : `APP.ARCHIVO.GRANDE_${clase.toUpperCase()}`,
      datos: { max: maximo },
    };
  }
  if (clase === 'imagen' && !IMAGEN.test(inicio) && !SVG.test(inicio))
    return { clave: 'APP.ARCHIVO.NO_IMAGEN' };
  const nombre = archivo.name.toLowerCase();
  if (clase === 'documento' && extensiones && !extensiones.some((extension) => nombre.endsWith(extension)))
    return { clave: 'APP.ARCHIVO.OTRO', datos: { extensiones: extensiones.join(', ') } };
  return null;
}
