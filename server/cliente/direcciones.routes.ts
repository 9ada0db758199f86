import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { cambiarCliente, clienteDe, conPredeterminados } from './cliente.rules.ts';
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
      const { direcciones } = cambiarCliente(db, usuario, params.id, 'ADD_DIRECCION_CLIENTE', (actual) =>
        conPredeterminados({ ...actual, direcciones: [...actual.direcciones, nueva] }),
      );
      return { direccion: unaDe(direcciones, nueva.id) };
    },
  );

  api.patch(
    '/cliente/:id/direcciones/:direccion_id/predeterminada',
    { config: { permiso: 'cli.direccion.predeterminar' }, schema: { params: IdDireccion } },
    ({ usuario, params: { id, direccion_id } }) => {
      cambiarCliente(db, usuario, id, 'UPDATE_DIRECCION_CLIENTE', (actual) =>
        conPredeterminados(actual, unaDe(actual.direcciones, direccion_id).id),
      );
      return {};
    },
  );

  api.delete(
    '/cliente/:id/direcciones/:direccion_id',
    { config: { permiso: 'cli.direccion.eliminar' }, schema: { params: IdDireccion } },
    ({ usuario, params: { id, direccion_id } }) => {
      cambiarCliente(db, usuario, id, 'DELETE_DIRECCION_CLIENTE', (actual) => {
        const quitada = unaDe(actual.direcciones, direccion_id);
        return conPredeterminados({
          ...actual,
          direcciones: actual.direcciones.filter((una) => una !== quitada),
          contactos: actual.contactos.filter((uno) => uno.direccion_id !== direccion_id),
        });
      });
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
      const { contactos } = cambiarCliente(db, usuario, id, 'ADD_CONTACTO_CLIENTE', (actual) => {
        unaDe(actual.direcciones, direccion_id);
        return conPredeterminados({ ...actual, contactos: [...actual.contactos, nuevo] });
      });
      return { contacto: unaDe(contactos, nuevo.id) };
    },
  );

  api.patch(
    '/cliente/:id/direcciones/:direccion_id/contactos/:contacto_id/predeterminado',
    { config: { permiso: 'cli.contacto.predeterminar' }, schema: { params: IdContacto } },
    ({ usuario, params: { id, contacto_id } }) => {
      cambiarCliente(db, usuario, id, 'UPDATE_CONTACTO_CLIENTE', (actual) =>
        conPredeterminados(actual, unaDe(actual.contactos, contacto_id).id),
      );
      return {};
    },
  );

  api.delete(
    '/cliente/:id/direcciones/:direccion_id/contactos/:contacto_id',
    { config: { permiso: 'cli.contacto.eliminar' }, schema: { params: IdContacto } },
    ({ usuario, params: { id, contacto_id } }) => {
      cambiarCliente(db, usuario, id, 'DELETE_CONTACTO_CLIENTE', (actual) => {
        const quitado = unaDe(actual.contactos, contacto_id);
        return conPredeterminados({
          ...actual,
          contactos: actual.contactos.filter((uno) => uno !== quitado),
        });
      });
      return {};
    },
  );
};
