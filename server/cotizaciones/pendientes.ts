/*
 * Picks the quotes for the start screen, newest first, with a count of them all and a list cut to
 * FILAS. The query looks for the stored states 'enviada' and 'vista', and alDia runs only
 * afterwards, so a quote past its term is still found here and then shown as expired.
 */
import type { DatabaseSync } from 'node:sqlite';
import type { ResumenInicio } from '../../src/app/core/inicio/resumen.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { FILAS } from '../inicio/pendientes.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { alDia, cotizaciones } from './cotizaciones.datos.ts';

const DIAS_VENCIDA = 7;

/** For the start screen: offers that wait for the customer, and those that he has just let expire. */
export function cotizacionesPendientes(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
): NonNullable<ResumenInicio['cotizaciones_pendientes']> {
  // On the 20th the limit is the 13th: a quote due on the 13th still shows, one due on the 12th
  // does not.
  const desde = sumarDias(diaLocal(new Date(), usuario.zona_horaria), -DIAS_VENCIDA);
  const abiertas = cotizaciones(db)
    .lista(usuario.empresa_id, { donde: { estado: ['enviada', 'vista'] }, orden: ['-created_at'] })
    .filter((una) => una.fecha_vencimiento >= desde && visible(usuario, una))
    .map((una) => alDia(db, una));
  return {
    total: abiertas.length,
    registros: abiertas
      .slice(0, FILAS)
      .map(({ folio, total, nombre_cliente, estado, fecha_vencimiento }) => ({
        folio,
        total,
        fecha_vencimiento,
        ...(nombre_cliente && { cliente_nombre: nombre_cliente }),
        vencida: estado === 'expirada',
      })),
  };
}
