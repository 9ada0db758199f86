import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { conPredeterminados } from '../../src/app/customers/data/predeterminados.ts';
import { cambiar, crear } from '../auditoria/cambiar.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { VistaCliente, clientes, verCliente } from './cliente.datos.ts';
import type { ClienteGuardado } from './cliente.datos.ts';
import { clienteDe, revisarCliente } from './cliente.rules.ts';
import { comentariosDeCliente } from './comentarios.routes.ts';
import { creditoCliente } from './credito.routes.ts';
import { agregarCondicion, contado } from './credito.ts';
import { direccionesCliente } from './direcciones.routes.ts';
import { Alta, Datos, LECTORES } from './esquemas.ts';
import { portalCliente } from './portal.routes.ts';

const Id = Type.Object({ id: Type.String() });

export const cliente: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: LECTORES };
  const response = { 200: Type.Object({ cliente: VistaCliente }) };
  creditoCliente(app);
  direccionesCliente(app);
  comentariosDeCliente(app);
  portalCliente(app);

  const todos = { 200: Type.Object({ clientes: Type.Array(VistaCliente) }) };
  api.get('/cliente', { config, schema: { response: todos } }, ({ usuario }) => ({
    clientes: clientes(db)
      .lista(usuario.empresa_id, { orden: ['nombre'] })
      .map(verCliente),
  }));

  api.get('/cliente/:id', { config, schema: { params: Id, response } }, ({ usuario, params }) => ({
    cliente: verCliente(clienteDe(db, usuario, params.id)),
  }));

  const nuevo = (usuario: UsuarioGuardado) => ({
    id: randomUUID(),
    empresa_id: usuario.empresa_id,
    pais: 'MEX',
    activo: true,
    es_publico_general: false,
    portal_habilitado: false,
    portal_activo: false,
    created_at: new Date().toISOString(),
    direcciones: [],
    contactos: [],
    condiciones: [contado()],
  });
  const alta = (usuario: UsuarioGuardado, creado: ClienteGuardado) => ({
    cliente: verCliente(crear(usuario, 'CREATE_CLIENTE', clientes(db), creado)),
  });

  api.post(
    '/cliente',
    { config: { permiso: 'cli.crear' }, schema: { body: Alta, response } },
    ({ usuario, body }) => {
      if (body.condiciones_credito.length) exigirPermiso(usuario, 'cli.credito.agregar');
      const vacio = ({ direccion, contactos }: (typeof body.direcciones)[number]) =>
        !direccion.trim() || contactos.some(({ valor }) => !valor.trim());
      if (body.direcciones.some(vacio)) throw new Rechazo(400, 'Una dirección o un contacto está vacío.');
      const direcciones = body.direcciones.map((direccion) => ({ ...direccion, id: randomUUID() }));
      const creado = conPredeterminados({
        ...nuevo(usuario),
        ...revisarCliente(elegir(Datos, body)),
        direcciones: direcciones.map(({ id, etiqueta, direccion, es_predeterminada }) => ({
          id,
          direccion: direccion.trim(),
          es_predeterminada,
          ...(etiqueta && { etiqueta }),
        })),
        contactos: direcciones.flatMap(({ id, contactos }) =>
          contactos.map(({ tipo, valor, es_predeterminado }) => ({
            id: randomUUID(),
            direccion_id: id,
            tipo,
            valor: valor.trim(),
            es_predeterminado,
          })),
        ),
      });
      return alta(usuario, body.condiciones_credito.reduce(agregarCondicion, creado));
    },
  );

  api.post(
    '/cliente/publico-general',
    { config: { permiso: 'cli.crear' }, schema: { response } },
    ({ usuario }) => {
      const existente = clientes(db)
        .lista(usuario.empresa_id)
        .find((uno) => uno.es_publico_general);
      if (existente) return { cliente: verCliente(existente) };
      return alta(usuario, {
        ...nuevo(usuario),
        nombre: 'Público en general',
        tipo_persona: 'fisica',
        es_publico_general: true,
        rfc: 'XAXX010101000',
        razon_social_sat: 'PUBLICO EN GENERAL',
        regimen_fiscal: '616',
        // Its invoices carry the issuer's own postal code.
        codigo_postal_sat: empresas(db).porId(usuario.empresa_id)?.codigo_postal ?? '',
        uso_cfdi: 'S01',
      });
    },
  );

  api.put(
    '/cliente/:id',
    { config: { permiso: 'cli.editar' }, schema: { params: Id, body: Datos, response } },
    ({ usuario, params, body }) => {
      const datos = revisarCliente(elegir(Datos, body));
      const actual = clienteDe(db, usuario, params.id);
      const cambiado = cambiar(usuario, 'UPDATE_CLIENTE', clientes(db), actual, datos);
      return { cliente: verCliente(cambiado) };
    },
  );

  api.patch(
    '/cliente/:id/toggle',
    { config: { permiso: 'cli.activar' }, schema: { params: Id, response } },
    ({ usuario, params }) => {
      const actual = clienteDe(db, usuario, params.id);
      const cambios = { activo: !actual.activo };
      const cambiado = cambiar(usuario, 'TOGGLE_ACTIVO_CLIENTE', clientes(db), actual, cambios);
      return { cliente: verCliente(cambiado) };
    },
  );
};
