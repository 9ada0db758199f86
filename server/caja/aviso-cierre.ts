import type { FastifyInstance } from 'fastify';
import { tienePermiso } from '../auth/guardia.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { avisar } from '../notif-config/avisos.ts';
import type { SucursalGuardada } from '../sucursal/sucursal.datos.ts';
import { veSucursal } from '../sucursal/sucursal.rules.ts';
import type { TurnoGuardado } from './caja.datos.ts';

/** Reports a closed shift to those who may see its difference. */
export function avisarCierre(
  app: FastifyInstance,
  quien: string,
  turno: TurnoGuardado,
  sucursal: SucursalGuardada,
): void {
  const formato = new Intl.NumberFormat('es-MX', { style: 'currency', currency: sucursal.moneda ?? 'MXN' });
  const dinero = (monto: number | null) => formato.format(monto ?? 0);
  const asunto = `Cierre de caja en ${sucursal.nombre}`;
  const contado = `contado ${dinero(turno.monto_cierre)}, diferencia ${dinero(turno.diferencia)}`;
  const texto = [
    `${quien} cerró la caja de ${sucursal.nombre}.`,
    '',
    `Fondo inicial: ${dinero(turno.monto_apertura)}`,
    `Efectivo esperado: ${dinero(turno.monto_esperado)}`,
    `Efectivo contado: ${dinero(turno.monto_cierre)}`,
    `Diferencia: ${dinero(turno.diferencia)}`,
    ...(turno.notas_cierre ? ['', turno.notas_cierre] : []),
  ].join('\n');
  for (const usuario of usuarios(app.db).lista(sucursal.empresa_id))
    if (usuario.enabled && tienePermiso(usuario, 'caja.diferencia.ver') && veSucursal(usuario, sucursal.id))
      avisar(app, usuario, { tema: 'cierre_caja', asunto, texto, sms: `${asunto}: ${contado}` });
}
