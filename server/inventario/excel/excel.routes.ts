/*
 * Serves the two steps of an import. The first route reads the uploaded workbook and answers with
 * a proposal, storing nothing; the second receives the rows back with the chosen mapping and
 * stores them. The client carries the data between the two.
 */
import multipart from '@fastify/multipart';
import { conEsquemas } from '../../http/recurso.ts';
import type { Recurso } from '../../http/recurso.ts';
import { Rechazo } from '../../http/rechazo.ts';
import { exigirPermiso } from '../../auth/guardia.ts';
import { analizarHoja } from './columnas.ts';
import { Importacion, importarLibro } from './importar.ts';
import { MAXIMO_MB, leerLibro } from './libro.ts';

const MB = 1024 * 1024;

/** A new inventory from a workbook: read and proposed first, then stored whole. */
export const importarExcel: Recurso = async (app) => {
  const api = conEsquemas(app);
  const config = { permiso: 'inv.crear' };
  await app.register(multipart, { limits: { files: 1, fileSize: MAXIMO_MB * MB, fields: 10 } });

  api.post('/inventario/importar-excel/analizar', { config }, async (request) => {
    // A request that is not multipart gets the same 400 as one without a file.
    const archivo = request.isMultipart() ? await request.file() : undefined;
    if (archivo?.fieldname !== 'archivo') throw new Rechazo(400, 'Falta el archivo.');
    // toBuffer rejects once the file passes the fileSize limit above.
    const datos = await archivo.toBuffer().catch(() => {
      throw new Rechazo(413, `El libro es demasiado grande (máximo ${MAXIMO_MB} MB).`);
    });
    return analizarHoja(await leerLibro(datos));
  });

  api.post(
    '/inventario/importar-excel/confirmar',
    // All rows come back in one request.
    { config, bodyLimit: 50 * MB, schema: { body: Importacion } },
    (request) => {
      // The route's own permission covers the inventory; the products it creates need this one
      // too.
      exigirPermiso(request.usuario, 'inv.producto.crear');
      return importarLibro(app.db, request.usuario, request.body);
    },
  );
};
