import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import sharp from 'sharp';
import type { Sucursal } from '../../src/app/core/sucursal/sucursal.ts';
import { archivos, carpetaDeArchivos, claveDe } from '../archivos/archivos.datos.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import type { Emisor } from './documento.ts';

const LADO_LOGO = 256;

/** The company's logo as a PNG; one that cannot be read is left out of the document. */
async function logoDe(
  { db, ajustes }: FastifyInstance,
  empresaId: string,
  url?: string,
): Promise<Buffer | null> {
  const clave = url ? claveDe(url, ajustes.sitio) : null;
  const carpeta = carpetaDeArchivos(ajustes);
  if (!clave || !carpeta || !archivos(db).de(empresaId, clave)) return null;
  try {
    const imagen = sharp(await readFile(join(carpeta, clave)), { limitInputPixels: 40_000_000 });
    return await imagen.resize(LADO_LOGO, LADO_LOGO, { fit: 'inside' }).png().toBuffer();
  } catch {
    return null;
  }
}

/** Who stands at the head of a company's documents: its brand, with the address of the branch. */
export async function emisorDe(
  app: FastifyInstance,
  empresaId: string,
  sucursal?: Pick<Sucursal, 'direccion' | 'telefono' | 'email'>,
): Promise<Emisor> {
  const empresa = empresas(app.db).porId(empresaId);
  const contacto = [sucursal?.telefono || empresa?.telefono, sucursal?.email].filter(Boolean).join(' · ');
  return {
    nombre: empresa?.nombre_comercial || empresa?.nombre || '',
    datos: [empresa?.rfc && `RFC ${empresa.rfc}`, sucursal?.direccion, contacto].filter(
      (dato): dato is string => !!dato,
    ),
    color: empresa?.color_primario ?? '',
    logo: await logoDe(app, empresaId, empresa?.logo_url),
  };
}
