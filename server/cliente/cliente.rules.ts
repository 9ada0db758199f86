import type { DatabaseSync } from 'node:sqlite';
import type { ContactoCliente, DatosCliente } from '../../src/app/customers/data/cliente.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { clientes } from './cliente.datos.ts';
import type { ClienteGuardado } from './cliente.datos.ts';

export const clienteDe = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): ClienteGuardado =>
  existente(clientes(db).de(usuario.empresa_id, id), 'No encontramos ese cliente.');

const LARGO_RFC = { fisica: 13, moral: 12 };

export function revisarCliente<T extends DatosCliente>(datos: T): T {
  const nombre = datos.nombre.trim();
  const rfc = datos.rfc?.trim();
  if (!nombre) throw new Rechazo(400, 'Escribe el nombre del cliente.');
  if (rfc && rfc.length !== LARGO_RFC[datos.tipo_persona]) {
    throw new Rechazo(
      400,
      'El tipo de persona seleccionado no coincide con el RFC capturado (física = 13 caracteres, moral = 12)',
    );
  }
  return { ...datos, nombre, ...(rfc !== undefined && { rfc }) };
}

/** Which of the list is the default: the one with this id, else the one marked so far, else the first. */
const predeterminado = <T extends { id: string }>(
  lista: readonly T[],
  marcado: (uno: T) => boolean,
  id?: string,
): string | undefined => (lista.find((uno) => uno.id === id) ?? lista.find(marcado) ?? lista[0])?.id;

/**
 * The customer with one default address and one default contact of each kind, as long as he has any. `elegido` is the
 * address or contact that becomes a default.
 */
export function conPredeterminados(cliente: ClienteGuardado, elegido?: string): ClienteGuardado {
  const direccion = predeterminado(cliente.direcciones, (una) => una.es_predeterminada, elegido);
  const contacto = (tipo: ContactoCliente['tipo']) =>
    predeterminado(
      cliente.contactos.filter((uno) => uno.tipo === tipo),
      (uno) => uno.es_predeterminado,
      elegido,
    );
  const contactos = { correo: contacto('correo'), telefono: contacto('telefono') };
  return {
    ...cliente,
    direcciones: cliente.direcciones.map((una) => ({ ...una, es_predeterminada: una.id === direccion })),
    contactos: cliente.contactos.map((uno) => ({
      ...uno,
      es_predeterminado: uno.id === contactos[uno.tipo],
    })),
  };
}
