import type { DatabaseSync } from 'node:sqlite';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { ordenesCompra } from './orden-compra.datos.ts';

const FILAS = 5;

/** For the start screen: orders that wait for being issued or for goods. */
export function ordenesPendientes(db: DatabaseSync, usuario: UsuarioGuardado) {
  const abiertas = ordenesCompra(db)
    .lista(usuario.empresa_id, {
      donde: { estado: ['borrador', 'enviada', 'recibida_parcial'] },
      orden: ['-created_at'],
    })
    .filter((orden) => visible(usuario, orden));
  return {
    total: abiertas.length,
    registros: abiertas
      .slice(0, FILAS)
      .map(({ folio, total, proveedor_nombre, estado, fecha_entrega_est }) => ({
        folio,
        total,
        proveedor_nombre,
        estado,
        fecha_entrega_est,
      })),
  };
}
