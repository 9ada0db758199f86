/*
 * Fills a demo database with the work the start screen reports: catalogue quotations, customer
 * messages and stock alerts. Everything is filed under one company, and each date is counted back
 * from the demo's `hoy`, so entries keep the same age whatever day that is. Quotations go into the
 * shared pending records, while messages and alerts go into their own subsystems' collections.
 */
import type { ResumenInicio } from '../../src/app/core/inicio/resumen.ts';
import { alertas } from '../alertas/alertas.datos.ts';
import { mensajesCatalogo } from '../catalogo-mensajes/mensajes.datos.ts';
import type { Demo } from '../db/azar.ts';
import { pendientes } from './pendientes.ts';
import type { Fila } from './pendientes.ts';

const EMPRESA = { empresa_id: 'emp-demo' };

/** What waits for somebody today. */
export function sembrar({ db, hoy }: Demo): void {
  // Fractions of an hour work too: 0.7 gives 42 minutes before `hoy`.
  const hace = (horas: number) => new Date(hoy.getTime() - horas * 3_600_000).toISOString();

  let numero = 0;
  // Ties the row's type to the block's name, so a row with the wrong fields for its block does not
  // compile. The counter goes up before it is read, so ids start at `pendiente-1`.
  const espera = <C extends keyof ResumenInicio>(bloque: C, fila: Fila<C>) =>
    pendientes(db).guardar({ ...EMPRESA, id: `pendiente-${++numero}`, bloque, fila });

  espera('cotizaciones_catalogo', {
    folio: 'CAT-0042',
    total: 3480,
    moneda: 'MXN',
    nombre_cliente: 'Lucía Ferrer',
    created_at: hace(0.7),
    whatsapp_reenviar_url: `https://wa.me/525555504410?text=${encodeURIComponent('Hola, Lucía. Ya tenemos lista tu cotización CAT-0042.')}`,
  });
  espera('cotizaciones_catalogo', { folio: 'CAT-0041', total: 912.5, moneda: 'MXN', created_at: hace(20) });

  for (const [indice, [tipo, cliente_nombre, horas, mensaje]] of (
    [
      [
        'pregunta',
        'Jorge Almanza',
        0.4,
        '¿Tienen taladro inalámbrico con dos baterías para recoger hoy en Centro?',
      ],
      [
        'queja',
        'Rosa Quintana',
        5,
        'La cubeta de pintura llegó con la tapa golpeada. ¿Me la pueden cambiar?',
      ],
      ['comentario', '', 30, 'Muy buena atención en el mostrador, gracias.'],
    ] as const
  ).entries())
    mensajesCatalogo(db).guardar({
      ...EMPRESA,
      id: `mensaje-${indice + 1}`,
      tipo,
      cliente_nombre,
      mensaje,
      created_at: hace(horas),
      leido: false,
    });

  // Only the last alert has a reason. For the others `motivo` is undefined, and spreading that
  // adds no key to the record.
  for (const [indice, [titulo, horas, motivo]] of (
    [
      ['Silicón transparente 280 ml: 14 piezas caducan en 9 días', 3],
      ['Resanador acrílico 1 kg: 6 piezas caducan en 21 días', 26],
      [
        'Pegazulejo 20 kg: 11 bultos caducan en 5 días',
        50,
        'No se pudo avisar a Pedro: su correo no está verificado',
      ],
    ] as [string, number, string?][]
  ).entries())
    alertas(db).guardar({
      ...EMPRESA,
      id: `alerta-${indice + 1}`,
      titulo,
      updated_at: hace(horas),
      resuelta: false,
      ...(motivo && { motivo }),
    });
}
