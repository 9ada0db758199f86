import type { Demo } from '../db/azar.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { etapasProyecto, proyectos } from './proyectos.datos.ts';

const ETAPAS = [
  ['Por iniciar', '#64748b', false],
  ['En proceso', '#4482c9', false],
  ['En revisión', '#d97706', false],
  ['Completado', '#0b7a55', true],
  ['Cancelado', '#c42b2b', true],
] as const;

/** Name, stage, customer, agreed price, started so many days ago, lasts so many days. */
const PROYECTOS = [
  ['Remodelación de cocina, Casa Clara', 1, 'cli-006', 86_000, 24, 45],
  ['Pintura de fachada, Condominio Jardines', 1, 'cli-013', 54_500, 12, 30],
  ['Instalación hidráulica, Hotel Posada del Ángel', 2, 'cli-005', 128_000, 60, 70],
  ['Cambio de luminarias, Clínica San Lázaro', 0, 'cli-019', 39_900, -5, 20],
  ['Barandal y portón, Cuatro Vientos', 1, 'cli-004', 72_300, 18, 40],
  ['Baños de la Escuela Benito Pablo', 3, 'cli-008', 95_000, 140, 60],
  ['Techumbre de Bodegas del Oriente', 3, 'cli-018', 210_000, 210, 90],
  ['Riego automático, Viveros Tierra Negra', 0, 'cli-024', 27_800, -12, 15],
  ['Ampliación del taller El Piñón', 4, 'cli-007', 64_000, 100, 50],
] as const;

export function sembrar({ db, hoy }: Demo): void {
  for (const [orden, [nombre, color, es_estado_final]] of ETAPAS.entries()) {
    etapasProyecto(db).guardar({
      id: `etapa-${orden + 1}`,
      empresa_id: 'emp-demo',
      nombre,
      color,
      es_estado_final,
      orden,
    });
  }
  for (const [i, [nombre, etapa, cliente_id, precio_total, hace, dias]] of PROYECTOS.entries()) {
    const fecha_inicio = sumarDias(diaLocal(hoy), -hace);
    proyectos(db).guardar({
      id: `proy-${i + 1}`,
      empresa_id: 'emp-demo',
      nombre,
      cliente_id,
      precio_total,
      fecha_inicio,
      etapa_id: `etapa-${etapa + 1}`,
      fecha_fin: sumarDias(fecha_inicio, dias),
      nombre_creador: 'mariana',
      descripcion: null,
      responsable_id: i % 2 ? 'usr-ana' : 'usr-mariana',
      sucursal_id: i % 3 === 2 ? 'suc-norte' : 'suc-centro',
      archivado: etapa === 4,
      created_at: new Date(hoy.getTime() - (Math.max(hace, 0) + 3) * 86_400_000).toISOString(),
    });
  }
}
