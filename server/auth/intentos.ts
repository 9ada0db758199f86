import type { DatabaseSync } from 'node:sqlite';
import { igualable } from '../texto.ts';
import { devolver, gastar, olvidar } from './limites.ts';
import { sesiones } from './sesiones.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';

const POR_DIRECCION = { maximo: 50, minutos: 15 };
const POR_CUENTA_Y_DIRECCION = { maximo: 10, minutos: 15 };
const POR_CUENTA = { maximo: 100, minutos: 15 };

const llaves = (nombre: string, ip: string) => ({
  direccion: `entrar-ip:${ip}`,
  suya: `entrar:${igualable(nombre)} ${ip}`,
  cuenta: `entrar:${igualable(nombre)}`,
});

/** Counts a try from this address, whichever account it is for; gives the way to take it back. */
export function contarDireccion(db: DatabaseSync, ip: string): () => void {
  const { direccion } = llaves('', ip);
  gastar(db, direccion, POR_DIRECCION);
  return () => devolver(db, direccion);
}

/**
 * Counts a try to sign in before the password is looked at, and gives what to call when it was right. Nobody can lock
 * out somebody else: failures count by address, and the limit on guesses from everywhere at once does not hold where
 * the user has signed in before.
 */
export function contarIntento(
  db: DatabaseSync,
  nombre: string,
  ip: string,
  usuario: UsuarioGuardado | undefined,
): () => void {
  const { suya, cuenta } = llaves(nombre, ip);
  const acertar = contarDireccion(db, ip);
  gastar(db, suya, POR_CUENTA_Y_DIRECCION);
  const conocida =
    usuario !== undefined &&
    sesiones(db)
      .lista(usuario.empresa_id, { donde: { id_usuario: usuario.id } })
      .some(({ ip_address }) => ip_address === ip);
  if (!conocida) gastar(db, cuenta, POR_CUENTA);
  return () => {
    acertar();
    olvidar(db, suya);
    if (!conocida) devolver(db, cuenta);
  };
}

/** A new password starts with a clean sheet. */
export const olvidarIntentos = (db: DatabaseSync, nombre: string, ip: string) =>
  olvidar(db, llaves(nombre, ip).suya);
