import { isDeepStrictEqual } from 'node:util';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import type { Coleccion, Registro } from '../db/coleccion.ts';
import { auditar } from './auditoria.datos.ts';

/** The audit log's own names for these collections; it calls all others as they are called. */
const NOMBRES: Record<string, string> = {
  empresas: 'empresa',
  sucursales: 'sucursal',
  usuarios: 'name_usuario',
};

/** What the log never holds, whatever record it is given. */
const OCULTO = /^empresa_id$|pass|token|secret|hash/i;

function anotar<T extends Registro>(
  quien: UsuarioGuardado,
  accion: string,
  { db, nombre }: Coleccion<T>,
  antes?: T,
  despues?: T,
): void {
  const difiere = (campo: string) =>
    !OCULTO.test(campo) && !isDeepStrictEqual(antes?.[campo as keyof T], despues?.[campo as keyof T]);
  const solo = (registro: T | undefined) =>
    registro && Object.fromEntries(Object.entries(registro).filter(([campo]) => difiere(campo)));
  auditar(db, quien, {
    accion,
    tabla: NOMBRES[nombre] ?? nombre,
    id_registro: (despues ?? antes)!.id,
    datos_anteriores: solo(antes),
    datos_nuevos: solo(despues),
  });
}

/** Stores a new record and notes who made it. */
export function crear<T extends Registro>(
  quien: UsuarioGuardado,
  accion: string,
  coleccion: Coleccion<T>,
  nuevo: T,
): T {
  anotar(quien, accion, coleccion, undefined, nuevo);
  return coleccion.guardar(nuevo);
}

/**
 * Changes a record and notes who did it, with the fields that differ; when none does, nothing happened.
 *
 *     cambiar(usuario, 'TOGGLE_ACTIVO_CLIENTE', clientes(db), cliente, { activo: !cliente.activo });
 */
export function cambiar<T extends Registro>(
  quien: UsuarioGuardado,
  accion: string,
  coleccion: Coleccion<T>,
  actual: T,
  cambios: Partial<T>,
): T {
  const nuevo = { ...actual, ...cambios };
  if (isDeepStrictEqual(nuevo, actual)) return actual;
  anotar(quien, accion, coleccion, actual, nuevo);
  return coleccion.guardar(nuevo);
}

/** Deletes a record; what it held stays in the log. */
export function eliminar<T extends Registro>(
  quien: UsuarioGuardado,
  accion: string,
  coleccion: Coleccion<T>,
  actual: T,
): void {
  anotar(quien, accion, coleccion, actual);
  coleccion.borrar(actual.empresa_id, actual.id);
}

interface Documento extends Registro {
  folio: string;
  estado: string;
  total: number;
}

/** Notes a step in the life of a quote or an order, unless it changed nothing: where it stands, not its many lines. */
export function anotarPaso<T extends Documento>(
  quien: UsuarioGuardado,
  accion: string,
  { db, nombre }: Coleccion<T>,
  documento: T,
  antes?: T,
): void {
  if (documento === antes) return;
  const { id, folio, estado, total } = documento;
  auditar(db, quien, {
    accion,
    tabla: NOMBRES[nombre] ?? nombre,
    id_registro: id,
    datos_anteriores: antes && { estado: antes.estado, total: antes.total },
    datos_nuevos: { folio, estado, total },
  });
}
