import multipart from '@fastify/multipart';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import type { Recurso } from '../http/recurso.ts';
import { registrarEnPac } from './pac.ts';
import { abrirArchivos, cerrarArchivos, sellos } from './sello.datos.ts';
import type { SelloGuardado } from './sello.datos.ts';
import { revisarSello } from './sello.ts';

const SIN_SELLO = 'Primero sube tu certificado.';

/** All that anybody gets to see of a stored seal. */
const ficha = ({ rfc, no_certificado, sincronizado_pac }: SelloGuardado) => ({
  rfc,
  no_certificado,
  sincronizado_pac,
});

export const sello: Recurso = async (app) => {
  const { db, ajustes } = app;
  const config = { permiso: 'fact.csd.gestionar' };
  // Both files are a few kilobytes; they are read in memory, so that no key ever lies on the disk in the clear.
  await app.register(multipart, { limits: { files: 2, fileSize: 64 * 1024, fields: 5, fieldSize: 500 } });

  app.get('/facturacion/csd', { config }, ({ usuario }) => {
    const guardado = sellos(db).porId(usuario.empresa_id);
    return { csd: guardado ? ficha(guardado) : null };
  });

  app.post('/facturacion/csd', { config }, async (request) => {
    const { usuario } = request;
    if (!request.isMultipart()) throw new Rechazo(400, 'Faltan el certificado y la llave.');
    const archivos = new Map<string, Buffer>();
    const campos = new Map<string, string>();
    for await (const parte of request.parts())
      if (parte.type === 'file') archivos.set(parte.fieldname, await parte.toBuffer());
      else campos.set(parte.fieldname, String(parte.value));

    const recibidos = {
      certificado: existente(archivos.get('certificado'), 'Falta el certificado (.cer).'),
      llave: existente(archivos.get('llave'), 'Falta la llave privada (.key).'),
      password: campos.get('password') ?? '',
    };
    const revisado = revisarSello((campos.get('rfc') ?? '').trim().toUpperCase(), recibidos);
    return transaccion(db, () => {
      const nuevo = sellos(db).guardar({
        id: usuario.empresa_id,
        empresa_id: usuario.empresa_id,
        ...revisado,
        sincronizado_pac: false,
        archivos: cerrarArchivos(ajustes, usuario.empresa_id, recibidos),
      });
      const datos_nuevos = ficha(nuevo);
      auditar(db, usuario, { accion: 'REGISTRAR_CSD', tabla: 'sellos', id_registro: nuevo.id, datos_nuevos });
      return { csd: datos_nuevos };
    });
  });

  app.post('/facturacion/csd/sincronizar', { config }, async ({ usuario }) => {
    const enviado = existente(sellos(db).porId(usuario.empresa_id), SIN_SELLO);
    const archivos = abrirArchivos(ajustes, enviado);
    if (!archivos) throw new Rechazo(409, 'Ya no podemos leer tu certificado. Súbelo de nuevo.');
    await registrarEnPac(enviado.rfc, archivos);
    return transaccion(db, () => {
      const actual = existente(sellos(db).porId(usuario.empresa_id), SIN_SELLO);
      // Replaced meanwhile: the provider does not know the new one yet.
      if (actual.archivos !== enviado.archivos) return { csd: ficha(actual) };
      const datos_nuevos = ficha(sellos(db).guardar({ ...actual, sincronizado_pac: true }));
      auditar(db, usuario, {
        accion: 'SINCRONIZAR_CSD',
        tabla: 'sellos',
        id_registro: actual.id,
        datos_nuevos,
      });
      return { csd: datos_nuevos };
    });
  });
};
