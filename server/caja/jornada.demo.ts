import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import type { Demo } from '../db/azar.ts';
import { diaLocal, inicioDelDia, sumarDias } from '../fechas.ts';
import { retiros, turnos } from './caja.datos.ts';
import type { TurnoGuardado } from './caja.datos.ts';

const EMPRESA = 'emp-demo';
const HORA = 3_600_000;
const FONDO = 1000;

export const SUCURSALES = [
  { id: 'suc-centro', ventas: [5, 11], equipo: ['luis', 'luis', 'ana', 'mariana'] },
  { id: 'suc-norte', ventas: [3, 6], equipo: ['ana', 'ana', 'mariana'] },
] as const;
type Sucursal = (typeof SUCURSALES)[number];

/** One branch's selling day with its cash shift. */
export interface Jornada {
  sucursal: Sucursal;
  hace: number;
  turno: TurnoGuardado;
  abre: number;
  cierra: number;
}

/** The branches that sold so many days ago: the north closes on Sundays, and never closed yesterday's shift. */
export function jornadasDe({ hoy }: Demo, hace: number): Jornada[] {
  const fecha = sumarDias(diaLocal(hoy), -hace);
  const inicio = inicioDelDia(fecha).getTime();
  const esDomingo = new Date(fecha).getUTCDay() === 0;
  const abiertas = SUCURSALES.filter(
    ({ id }) => id === 'suc-centro' || hace === 1 || (hace > 1 && !esDomingo),
  );
  return abiertas.map((sucursal) => {
    const puntual = inicio + 8.5 * HORA;
    const abre = hace ? puntual : Math.max(inicio, Math.min(puntual, hoy.getTime() - 2 * HORA));
    const nombre_usuario = sucursal.equipo[0];
    const turno: TurnoGuardado = {
      id: `turno-${sucursal.id}-${fecha}`,
      empresa_id: EMPRESA,
      sucursal_id: sucursal.id,
      estado: 'abierto',
      fecha_apertura: new Date(abre).toISOString(),
      fecha_cierre: null,
      monto_apertura: FONDO,
      monto_cierre: null,
      monto_esperado: null,
      diferencia: null,
      notas: null,
      notas_cierre: null,
      nombre_usuario,
      usuario_id: `usr-${nombre_usuario}`,
    };
    return { sucursal, hace, turno, abre, cierra: hace ? inicio + 19 * HORA : hoy.getTime() };
  });
}

/** Counts the drawer at night; now and then some pesos are missing or too many. */
export function terminarJornada({ db, azar }: Demo, jornada: Jornada, efectivo: number): void {
  const { sucursal, hace, turno, abre, cierra } = jornada;
  const retirado = efectivo > 3000 ? 2000 : 0;
  if (retirado) {
    retiros(db).guardar({
      id: `${turno.id}-retiro`,
      empresa_id: EMPRESA,
      turno_id: turno.id,
      monto: retirado,
      motivo: 'A la caja fuerte',
      created_at: new Date(cierra - Math.min(HORA, cierra - abre) / 4).toISOString(),
      nombre_usuario: turno.nombre_usuario,
    });
  }
  if (hace === 0 || (hace === 1 && sucursal.id === 'suc-norte')) {
    turnos(db).guardar(turno);
    return;
  }
  const monto_esperado = redondearCentavos(FONDO + efectivo - retirado);
  const diferencia = azar.numero() < 0.8 ? 0 : azar.uno([-50, -20, -5.5, -1, 0.5, 10, 20]);
  turnos(db).guardar({
    ...turno,
    estado: 'cerrado',
    fecha_cierre: new Date(cierra + HORA / 2).toISOString(),
    monto_esperado,
    monto_cierre: redondearCentavos(monto_esperado + diferencia),
    diferencia,
  });
}
