import { TINTA, legible, mezclarColor } from '../ui/color.ts';
import { dinero, formatFechaHora } from '../ui/formatos.ts';
import { conTotal, etiquetaEstadoOc, hace } from './inicio-reglas.ts';
import type { BloqueResumen, ResumenInicio } from './resumen.ts';

export type Destino = 'irAVentas' | 'irAOrdenCompra' | 'irAProyectos' | 'irACotizaciones' | 'irACalendario';

/** One pending thing, ready to be shown. */
export interface Fila {
  titulo: string;
  /** An amount, at the right of the title. */
  monto?: string;
  /** When it happened or is due, at the right of the title. */
  cuando?: string;
  chip?: { texto: string; color: string; fondo: string };
  texto?: string;
  detalle?: string;
  /** Late: the detail is marked. */
  urgente?: boolean;
  grave?: boolean;
  whatsapp?: string;
  /** Can be settled here; the id of what is settled. */
  mensaje?: string;
  alerta?: string;
}

export interface Tarjeta {
  icono: string;
  titulo: string;
  total: number;
  filas: Fila[];
  /** Where rows and footer lead; a card without it is only read. */
  destino?: Destino;
  pie?: string;
  grave?: boolean;
}

interface Alerta {
  id: string;
  titulo: string;
  updated_at: string;
  motivo?: string;
}

type Traducir = (clave: string, valores?: Record<string, number>) => string;

const unidos = (...partes: (string | null | undefined)[]) => partes.filter(Boolean).join(' · ');
/** "dd/MM HH:mm" */
const diaYHora = (fecha: string) => formatFechaHora(fecha).replace(/\/\d{4}/, '');
const dia = (fecha: string) => diaYHora(fecha).slice(0, 5);

/** In the stage's own colour, darkened where its letters would be too pale on the tint. */
const chip = (texto: string, color: string) => ({
  texto,
  color: legible(color, mezclarColor(color, '#ffffff', 0.87), TINTA),
  fondo: `${color}22`,
});

/** The cards of the start screen, in order; a kind of work with nothing pending has none. */
export function tarjetas(
  resumen: ResumenInicio,
  alertas: Alerta[],
  fallidas: Alerta[],
  traducir: Traducir,
): Tarjeta[] {
  const desde = (fecha: string) => traducir(...hace(fecha));
  const de = <T>(
    bloque: BloqueResumen<T> | undefined,
    icono: string,
    titulo: string,
    fila: (registro: T) => Fila,
    destino?: Destino,
    pie = 'Ver todas',
  ): Tarjeta[] => {
    const { total, registros } = conTotal(bloque) ?? { total: 0, registros: [] };
    const enlace = destino && { destino, pie: `${pie} (${total})` };
    return total ? [{ icono, titulo, total, filas: registros.map(fila), ...enlace }] : [];
  };
  const deAlertas = (lista: Alerta[], icono: string, clave: string, fila: (a: Alerta) => Fila) =>
    de({ total: lista.length, registros: lista }, icono, traducir(clave), fila);

  return [
    ...de(
      resumen.ventas_borrador,
      'point_of_sale',
      'Ventas en borrador',
      (venta) => ({
        titulo: venta.folio,
        monto: dinero(venta.total),
        detalle: unidos(venta.cliente_nombre, venta.sucursal_nombre, desde(venta.created_at)),
      }),
      'irAVentas',
    ),
    ...de(
      resumen.ordenes_compra_pendientes,
      'request_quote',
      'Órdenes de compra pendientes',
      (orden) => ({
        titulo: orden.folio,
        monto: dinero(orden.total),
        detalle: unidos(
          orden.proveedor_nombre,
          etiquetaEstadoOc(orden.estado),
          orden.fecha_entrega_est && `llega ${dia(orden.fecha_entrega_est)}`,
        ),
      }),
      'irAOrdenCompra',
    ),
    ...de(
      resumen.comentarios_clientes,
      'forum',
      'Comentarios de clientes',
      (comentario) => ({
        titulo: comentario.proyecto_nombre,
        cuando: desde(comentario.created_at),
        detalle: `${comentario.cliente_nombre || 'Cliente'}: "${comentario.texto}"`,
      }),
      'irAProyectos',
      'Ver todos',
    ),
    ...de(
      resumen.cotizaciones_pendientes,
      'request_page',
      'Cotizaciones pendientes',
      (cotizacion) => ({
        titulo: cotizacion.folio,
        monto: dinero(cotizacion.total),
        detalle: unidos(
          cotizacion.cliente_nombre,
          `${cotizacion.vencida ? 'expiró' : 'vence'} ${dia(cotizacion.fecha_vencimiento)}`,
        ),
        urgente: cotizacion.vencida,
      }),
      'irACotizaciones',
    ),
    ...de(resumen.cotizaciones_catalogo, 'storefront', 'Cotizaciones del catálogo', (cotizacion) => ({
      titulo: cotizacion.folio,
      monto: dinero(cotizacion.total, cotizacion.moneda),
      detalle: unidos(cotizacion.nombre_cliente || 'Visitante', desde(cotizacion.created_at)),
      whatsapp: cotizacion.whatsapp_reenviar_url,
    })),
    ...de(resumen.mensajes_catalogo, 'chat_bubble_outline', 'Mensajes del catálogo', (mensaje) => ({
      titulo: mensaje.tipo.toUpperCase(),
      texto: mensaje.mensaje,
      detalle: unidos(mensaje.cliente_nombre || 'Comprador', desde(mensaje.created_at)),
      grave: mensaje.tipo === 'queja',
      mensaje: mensaje.id,
    })),
    ...de(
      resumen.proyectos_incompletos,
      'engineering',
      'Proyectos sin completar',
      (proyecto) => ({
        titulo: proyecto.nombre,
        chip: chip(proyecto.etapa_nombre, proyecto.etapa_color),
        detalle: proyecto.fecha_fin
          ? `${proyecto.atrasado ? 'atrasado desde' : 'entrega'} ${dia(proyecto.fecha_fin)}`
          : 'sin fecha de entrega',
        urgente: proyecto.atrasado,
      }),
      'irAProyectos',
      'Ver todos',
    ),
    ...de(
      resumen.mis_tareas_pendientes,
      'checklist',
      'Mis tareas pendientes',
      (tarea) => ({
        titulo: tarea.titulo,
        cuando: tarea.fecha_limite ? dia(tarea.fecha_limite) : '',
        detalle: tarea.proyecto_nombre || 'Sin proyecto',
      }),
      'irACalendario',
    ),
    ...de(
      resumen.proximas_citas,
      'event',
      'Próximas citas',
      (cita) => ({
        titulo: cita.titulo,
        cuando: diaYHora(cita.fecha_inicio),
        detalle: unidos(cita.cliente_nombre || 'Cliente', cita.ubicacion),
      }),
      'irACalendario',
    ),
    ...deAlertas(alertas, 'notifications', 'INICIO.ALERTAS.TITLE', (alerta) => ({
      titulo: alerta.titulo,
      cuando: desde(alerta.updated_at),
      alerta: alerta.id,
    })),
    ...deAlertas(fallidas, 'error_outline', 'INICIO.ALERTAS.FAILED_TITLE', (alerta) => ({
      titulo: alerta.titulo,
      detalle: alerta.motivo,
      grave: true,
    })).map((tarjeta) => ({ ...tarjeta, grave: true })),
  ];
}
