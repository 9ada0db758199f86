import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { conPredeterminados } from '../../src/app/customers/data/predeterminados.ts';
import { cambiar } from '../auditoria/cambiar.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { clientes } from './cliente.datos.ts';
import { clienteDe } from './cliente.rules.ts';
import { LECTORES, NuevaDireccion, NuevoContacto } from './esquemas.ts';

const Id = Type.Object({ id: Type.String() });
const IdDireccion = Type.Object({ ...Id.properties, direccion_id: Type.String() });
const IdContacto = Type.Object({ ...IdDireccion.properties, contacto_id: Type.String() });

/** The customer's addresses, and the telephones and e-mail addresses at each. */
export const direccionesCliente: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  const unaDe = <T extends { id: string }>(lista: T[], id: string): T =>
    existente(
      lista.find((una) => una.id === id),
      'Ese dato del cliente ya no existe.',
    );

  api.get(
    '/cliente/:id/direcciones',
    { config: { permiso: LECTORES }, schema: { params: Id } },
    ({ usuario, params }) => {
      const { direcciones, contactos } = clienteDe(db, usuario, params.id);
      return { direcciones, contactos };
    },
  );

  api.post(
    '/cliente/:id/direcciones',
    {
      config: { permiso: 'cli.direccion.agregar' },
      schema: { params: Id, body: NuevaDireccion },
    },
    ({ usuario, params, body }) => {
      const direccion = body.direccion.trim();
      if (!direccion) throw new Rechazo(400, 'Escribe la dirección.');
      const nueva = {
        id: randomUUID(),
        ...(body.etiqueta && { etiqueta: body.etiqueta }),
        direccion,
        es_predeterminada: false,
      };
      const cliente = clienteDe(db, usuario, params.id);
      const { direcciones } = cambiar(
        usuario,
        'ADD_DIRECCION_CLIENTE',
        clientes(db),
        cliente,
        conPredeterminados({ ...cliente, direcciones: [...cliente.direcciones, nueva] }),
      );
      return { direccion: unaDe(direcciones, nueva.id) };
    },
  );

  api.patch(
    '/cliente/:id/direcciones/:direccion_id/predeterminada',
    { config: { permiso: 'cli.direccion.predeterminar' }, schema: { params: IdDireccion } },
    ({ usuario, params: { id, direccion_id } }) => {
      const cliente = clienteDe(db, usuario, id);
      const cambiado = conPredeterminados(cliente, unaDe(cliente.direcciones, direccion_id).id);
      cambiar(usuario, 'MARCAR_DIRECCION_PREDETERMINADA', clientes(db), cliente, cambiado);
      return {};
    },
  );

  api.delete(
    '/cliente/:id/direcciones/:direccion_id',
    { config: { permiso: 'cli.direccion.eliminar' }, schema: { params: IdDireccion } },
    ({ usuario, params: { id, direccion_id } }) => {
      const cliente = clienteDe(db, usuario, id);
      const quitada = unaDe(cliente.direcciones, direccion_id);
      const cambiado = conPredeterminados({
        ...cliente,
        direcciones: cliente.direcciones.filter((una) => una !== quitada),
        contactos: cliente.contactos.filter((uno) => uno.direccion_id !== direccion_id),
      });
      cambiar(usuario, 'DELETE_DIRECCION_CLIENTE', clientes(db), cliente, cambiado);
      return {};
    },
  );

  api.post(
    '/cliente/:id/direcciones/:direccion_id/contactos',
    {
      config: { permiso: 'cli.contacto.agregar' },
      schema: { params: IdDireccion, body: NuevoContacto },
    },
    ({ usuario, params: { id, direccion_id }, body: { tipo, valor } }) => {
      if (!valor.trim()) throw new Rechazo(400, 'Escribe el teléfono o el correo.');
      const nuevo = { id: randomUUID(), direccion_id, tipo, valor: valor.trim(), es_predeterminado: false };
      const cliente = clienteDe(db, usuario, id);
      unaDe(cliente.direcciones, direccion_id);
      const cambiado = conPredeterminados({ ...cliente, contactos: [...cliente.contactos, nuevo] });
      const { contactos } = cambiar(usuario, 'ADD_CONTACTO_CLIENTE', clientes(db), cliente, cambiado);
      return { contacto: unaDe(contactos, nuevo.id) };
    },
  );

  api.patch(
    '/cliente/:id/direcciones/:direccion_id/contactos/:contacto_id/predeterminado',
    { config: { permiso: 'cli.contacto.predeterminar' }, schema: { params: IdContacto } },
    ({ usuario, params: { id, contacto_id } }) => {
      const cliente = clienteDe(db, usuario, id);
      const cambiado = conPredeterminados(cliente, unaDe(cliente.contactos, contacto_id).id);
      cambiar(usuario, 'MARCAR_CONTACTO_PREDETERMINADO', clientes(db), cliente, cambiado);
      return {};
    },
  );

  api.delete(
    '/cliente/:id/direcciones/:direccion_id/contactos/:contacto_id',
    { config: { permiso: 'cli.contacto.eliminar' }, schema: { params: IdContacto } },
    ({ usuario, params: { id, contacto_id } }) => {
      const cliente = clienteDe(db, usuario, id);
      const quitado = unaDe(cliente.contactos, contacto_id);
      const contactos = cliente.contactos.filter((uno) => uno !== quitado);
      const cambiado = conPredeterminados({ ...cliente, contactos });
      cambiar(usuario, 'DELETE_CONTACTO_CLIENTE', clientes(db), cliente, cambiado);
      return {};
    },
  );
};
