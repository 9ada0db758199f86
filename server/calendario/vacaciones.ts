import type { DatabaseSync } from 'node:sqlite';
import type { SaldoVacaciones } from '../../src/app/projects/data/evento.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { sumarDias } from '../fechas.ts';
import { eventos } from './calendario.datos.ts';

/** Days of holiday after so many whole years of work, by Mexican law. */
const REGLAS = [
  { anios: 1, dias: 12 },
  { anios: 2, dias: 14 },
  { anios: 3, dias: 16 },
  { anios: 4, dias: 18 },
  { anios: 5, dias: 20 },
  { anios: 6, dias: 22 },
  { anios: 11, dias: 24 },
  { anios: 16, dias: 26 },
  { anios: 21, dias: 28 },
  { anios: 26, dias: 30 },
  { anios: 31, dias: 32 },
];

/** Other countries have no table yet: Mexico's stands for them. */
export const reglasVacaciones = () => ({ pais: 'MX', reglas: REGLAS });

/** A holiday takes working days; Sunday is the week's day of rest. */
function diasLaborables(desde: string, hasta: string): number {
  let dias = 0;
  for (let dia = desde; dia <= hasta; dia = sumarDias(dia, 1))
    if (new Date(`${dia}T00:00Z`).getUTCDay() !== 0) dias++;
  return dias;
}

/** What somebody has of the days that his last anniversary at work gave him. */
export function saldoVacaciones(
  db: DatabaseSync,
  { id, empresa_id, fecha_ingreso }: UsuarioGuardado,
  hoy: string,
): SaldoVacaciones {
  if (!fecha_ingreso)
    return { dias_corresponden: 0, dias_usados: 0, saldo_disponible: 0, sin_fecha_ingreso: true };
  const cumplidoEsteAnio = hoy.slice(5) >= fecha_ingreso.slice(5);
  const anio = Number(hoy.slice(0, 4)) - (cumplidoEsteAnio ? 0 : 1);
  const anios = anio - Number(fecha_ingreso.slice(0, 4));
  const aniversario = (cual: number) => `${cual}${fecha_ingreso.slice(4)}`;
  const [inicio, fin] = [aniversario(anio), sumarDias(aniversario(anio + 1), -1)];

  const dias_corresponden = REGLAS.findLast((regla) => regla.anios <= anios)?.dias ?? 0;
  const dias_usados = eventos(db)
    .lista(empresa_id, {
      donde: { tipo: 'vacacion' },
      entre: { fecha_fin: [inicio, null], fecha_inicio: [null, fin] },
    })
    .filter(({ responsable_id }) => responsable_id === id)
    .reduce((suma, { fecha_inicio, fecha_fin }) => {
      const [desde, hasta] = [
        fecha_inicio < inicio ? inicio : fecha_inicio,
        fecha_fin > fin ? fin : fecha_fin,
      ];
      return suma + diasLaborables(desde, hasta);
    }, 0);
  return {
    dias_corresponden,
    dias_usados,
    saldo_disponible: dias_corresponden - dias_usados,
    sin_fecha_ingreso: false,
  };
}
