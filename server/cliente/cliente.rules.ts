import type { DatabaseSync } from 'node:sqlite';
import type { DatosCliente } from '../../src/app/customers/data/cliente.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { LARGO_RFC, clientes } from './cliente.datos.ts';
import type { ClienteGuardado } from './cliente.datos.ts';

export const clienteDe = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): ClienteGuardado =>
  existente(clientes(db).de(usuario.empresa_id, id), 'No encontramos ese cliente.');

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

/** Neither sales nor quotes nor projects begin for a customer who is put aside or blocked. */
export function exigirClienteLibre(cliente: ClienteGuardado): void {
  if (!cliente.activo) throw new Rechazo(409, 'Este cliente está desactivado.');
  if (cliente.condiciones.some(({ tipo }) => tipo === 'bloqueado')) {
    throw new Rechazo(409, 'Este cliente está bloqueado: no puede comprar hasta que le quiten el bloqueo.');
  }
}
