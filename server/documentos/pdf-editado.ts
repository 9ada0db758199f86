import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import multipart from '@fastify/multipart';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import Type from 'typebox';
import { archivos, carpetaDeArchivos } from '../archivos/archivos.datos.ts';
import { MB, archivar, desechar, recibirArchivo } from '../archivos/recibir.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { disenos } from '../herramientas/herramientas.datos.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';

const MAXIMO_MB = 30;

/** Takes in the PDF that somebody made of a document in the editor, and gives its key. */
async function recibirPdf(app: FastifyInstance, request: FastifyRequest): Promise<string> {
  const subida = await recibirArchivo(app, request, MAXIMO_MB);
  const inicio = (await readFile(subida.ruta)).subarray(0, 5).toString('latin1');
  if (inicio !== '%PDF-') throw new Rechazo(400, 'El archivo no es un PDF.');
  const tipo = { tipo: 'application/pdf', extension: 'pdf' };
  const { id } = await archivar(app, request.usuario.empresa_id, subida, tipo, 'documentos');
  return id;
}

/** The PDF edited by hand, when there is one and its file still exists. */
export async function leerPdf(
  app: FastifyInstance,
  empresaId: string,
  clave?: string | null,
): Promise<Buffer | null> {
  const carpeta = carpetaDeArchivos(app.ajustes);
  if (!clave || !carpeta || !archivos(app.db).de(empresaId, clave)) return null;
  return readFile(join(carpeta, clave)).catch(() => null);
}

/** What must be as it was drawn, for a PDF to be the document's: saving makes its lines anew. */
export const hechoDe = ({ lineas, pdf_editado }: { lineas: { id: string }[]; pdf_editado?: string | null }) =>
  `${lineas[0]?.id} ${pdf_editado}`;

/** A document whose PDF may be changed in the editor: a quote, a purchase order. */
interface ConPdfEditado {
  empresa_id: string;
  diseno_pdf_token?: string | null;
  pdf_editado?: string | null;
}

/**
 * "Editar PDF" of a document: links it to the design that its pages were copied into, and takes the PDF that the
 * editor makes of that design.
 */
export async function rutasPdfEditado<T extends ConPdfEditado>(
  app: FastifyInstance,
  opciones: {
    recurso: string;
    permiso: string;
    /** The user's own document, or a refusal. */
    de: (usuario: UsuarioGuardado, id: string) => T;
    guardar: (documento: T) => T;
    ver: (documento: T) => object;
  },
): Promise<void> {
  const { recurso, permiso, de, guardar, ver } = opciones;
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso };
  const params = Type.Object({ id: Type.String() });
  await app.register(multipart, { limits: { files: 1, fileSize: MAXIMO_MB * MB, fields: 5 } });

  api.patch(
    `/${recurso}/:id/diseno-pdf`,
    { config, schema: { params, body: Type.Object({ token_publico: Type.String() }) } },
    ({ usuario, params, body }) => {
      const documento = de(usuario, params.id);
      const { id } = existente(disenos(db).porId(body.token_publico), 'No encontramos ese diseño.');
      return ver(guardar({ ...documento, diseno_pdf_token: id }));
    },
  );

  api.put(`/${recurso}/:id/diseno-pdf/archivo`, { config, schema: { params } }, async (request) => {
    const { usuario, params } = request;
    const conDiseno = (): T => {
      const documento = de(usuario, params.id);
      // Saved anew since the editor was opened: its pages show what the document no longer says.
      if (!documento.diseno_pdf_token)
        throw new Rechazo(409, 'El documento cambió. Ábrelo de nuevo con «Editar PDF».');
      return documento;
    };
    conDiseno();
    const pdf_editado = await recibirPdf(app, request);
    const anterior = transaccion(db, () => {
      const documento = conDiseno();
      guardar({ ...documento, pdf_editado });
      return documento.pdf_editado;
    });
    if (anterior) desechar(app, usuario.empresa_id, anterior);
    return {};
  });
}
