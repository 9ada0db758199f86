import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import { cambiar } from '../auditoria/cambiar.ts';
import { huella } from '../auth/sesiones.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { enviarCorreo } from '../email/enviar-correo.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { VistaCliente, clientes, contactoDe, verCliente } from './cliente.datos.ts';
import type { ClienteGuardado } from './cliente.datos.ts';
import { clienteDe } from './cliente.rules.ts';

/** The link with which a customer chooses his password; stored under the hash of its token. */
export interface ActivacionPortal extends Registro {
  cliente_id: string;
  /** The address it went to. */
  correo: string;
  expira: string;
}

export const activacionesPortal = (db: DatabaseSync) =>
  new Coleccion<ActivacionPortal>(db, 'activaciones_portal', ['cliente_id']);

const DIAS = 7;

/** Lets a customer into the portal, keeps him out for a while, and lets him in again. */
export const portalCliente: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, ajustes } = app;
  const opciones = {
    config: { permiso: 'cli.portal.gestionar' },
    schema: {
      params: Type.Object({ id: Type.String() }),
      response: { 200: Type.Object({ cliente: VistaCliente }) },
    },
  };

  const guardar = (
    usuario: UsuarioGuardado,
    accion: string,
    cliente: ClienteGuardado,
    cambios: Partial<ClienteGuardado>,
  ) => ({ cliente: verCliente(cambiar(usuario, accion, clientes(db), cliente, cambios)) });

  /** Only the newest link opens. */
  function enviarActivacion(
    usuario: UsuarioGuardado,
    { id, empresa_id, nombre }: ClienteGuardado,
    correo: string,
  ) {
    const tabla = activacionesPortal(db);
    for (const anterior of tabla.lista(empresa_id, { donde: { cliente_id: id } }))
      tabla.borrar(empresa_id, anterior.id);
    const token = randomBytes(32).toString('base64url');
    const expira = new Date(Date.now() + DIAS * 86_400_000).toISOString();
    tabla.guardar({ id: huella(token), empresa_id, cliente_id: id, correo, expira });
    const empresa = empresas(db).porId(empresa_id)?.nombre ?? 'Talvex';
    enviarCorreo(app, usuario, {
      para: correo,
      asunto: `Tu acceso al portal de ${empresa}`,
      texto: `Hola, ${nombre}:\nElige tu contraseña en los próximos ${DIAS} días:\n${ajustes.sitio}/portal/activar/${token}\nSi no esperabas este correo, ignóralo.`,
    });
  }

  const correoDe = (cliente: ClienteGuardado): string => {
    const correo = contactoDe(cliente, 'correo');
    if (!correo)
      throw new Rechazo(409, 'El cliente no tiene correo registrado — agrégalo antes de habilitar el portal');
    return correo;
  };
  const conAcceso = (usuario: UsuarioGuardado, id: string): ClienteGuardado => {
    const cliente = clienteDe(db, usuario, id);
    if (!cliente.portal_habilitado) throw new Rechazo(409, 'Este cliente todavía no tiene acceso al portal.');
    return cliente;
  };

  api.patch('/cliente/:id/portal/habilitar', opciones, ({ usuario, params }) => {
    const cliente = clienteDe(db, usuario, params.id);
    const cambios = { portal_habilitado: true, portal_activo: true };
    const respuesta = guardar(usuario, 'HABILITAR_PORTAL_CLIENTE', cliente, cambios);
    enviarActivacion(usuario, cliente, correoDe(cliente));
    return respuesta;
  });

  api.patch('/cliente/:id/portal/deshabilitar', opciones, ({ usuario, params }) =>
    guardar(usuario, 'DESHABILITAR_PORTAL_CLIENTE', conAcceso(usuario, params.id), { portal_activo: false }),
  );

  api.patch('/cliente/:id/portal/reactivar', opciones, ({ usuario, params }) =>
    guardar(usuario, 'REACTIVAR_PORTAL_CLIENTE', conAcceso(usuario, params.id), { portal_activo: true }),
  );

  api.post('/cliente/:id/portal/reenviar-activacion', opciones, ({ usuario, params }) => {
    const cliente = conAcceso(usuario, params.id);
    if (!cliente.portal_activo) throw new Rechazo(409, 'Reactiva primero su acceso al portal.');
    enviarActivacion(usuario, cliente, correoDe(cliente));
    return { cliente: verCliente(cliente) };
  });
};
