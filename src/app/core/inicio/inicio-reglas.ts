import type { BloqueResumen, ResumenInicio } from './resumen.ts';

/** The block when something is pending in it. */
export const conTotal = <T>(bloque: BloqueResumen<T> | undefined): BloqueResumen<T> | null =>
  bloque && bloque.total > 0 ? bloque : null;

const bloques = (resumen: ResumenInicio) =>
  Object.values(resumen).filter((bloque: BloqueResumen<unknown> | undefined) => bloque !== undefined);

/** True when the server sent no block at all: the user may see none of this work. */
export const sinPermisos = (resumen: ResumenInicio) => bloques(resumen).length === 0;

export const sinNadaQueMostrar = (resumen: ResumenInicio, alertas: number) =>
  alertas === 0 && !bloques(resumen).some((bloque) => conTotal<unknown>(bloque));

/** Translation of the time gone by since a moment: its key and values. */
export function hace(fecha: string, ahora = Date.now()): [string, Record<string, number>?] {
  const min = Math.floor((ahora - Date.parse(fecha)) / 60_000);
  if (!(min >= 1)) return ['INICIO.TIME.NOW'];
  if (min < 60) return ['INICIO.TIME.MINUTES_AGO', { min }];
  const horas = Math.floor(min / 60);
  if (horas < 24) return ['INICIO.TIME.HOURS_AGO', { horas }];
  const dias = Math.floor(horas / 24);
  return dias === 1 ? ['INICIO.TIME.ONE_DAY_AGO'] : ['INICIO.TIME.DAYS_AGO', { dias }];
}

const ESTADOS_OC: Record<string, string> = {
  borrador: 'Borrador',
  enviada: 'Enviada a proveedor',
  recibida_parcial: 'Recibida parcial',
};
export const etiquetaEstadoOc = (estado: string) => ESTADOS_OC[estado] ?? estado;

/** The summary after a catalogue message was read: one less, and its row gone. */
export function sinMensaje(resumen: ResumenInicio, id: string): ResumenInicio {
  const bloque = resumen.mensajes_catalogo;
  if (!bloque) return resumen;
  return {
    ...resumen,
    mensajes_catalogo: {
      total: Math.max(0, bloque.total - 1),
      registros: bloque.registros.filter((mensaje) => mensaje.id !== id),
    },
  };
}
