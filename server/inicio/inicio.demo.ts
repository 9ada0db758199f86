import type { ResumenInicio } from '../../src/app/core/inicio/resumen.ts';
import { alertas } from '../alertas/alertas.datos.ts';
import { mensajesCatalogo } from '../catalogo-mensajes/mensajes.datos.ts';
import type { Demo } from '../db/azar.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { pendientes } from './pendientes.ts';
import type { Fila, Pendiente } from './pendientes.ts';

const EMPRESA = { empresa_id: 'emp-demo' };

/** What waits for somebody today. */
export function sembrar({ db, hoy }: Demo): void {
  const hace = (horas: number) => new Date(hoy.getTime() - horas * 3_600_000).toISOString();
  const dia = (dias: number) => sumarDias(diaLocal(hoy), dias);

  let numero = 0;
  const espera = <C extends keyof ResumenInicio>(
    bloque: C,
    fila: Fila<C>,
    de: Pick<Pendiente, 'sucursal_id'> = {},
  ) => pendientes(db).guardar({ ...EMPRESA, ...de, id: `pendiente-${++numero}`, bloque, fila });
  const centro = { sucursal_id: 'suc-centro' };
  const norte = { sucursal_id: 'suc-norte' };

  espera(
    'comentarios_clientes',
    {
      proyecto_nombre: 'Barandal del edificio Olmo',
      created_at: hace(2.2),
      cliente_nombre: 'Constructora Tres Ríos',
      texto: '¿El barandal puede ir en negro mate en lugar de blanco?',
    },
    centro,
  );
  espera(
    'comentarios_clientes',
    {
      proyecto_nombre: 'Techumbre del taller Vega',
      created_at: hace(27),
      cliente_nombre: 'Ramón Vega',
      texto: 'Ya quedó libre el patio para descargar la lámina.',
    },
    norte,
  );

  espera('cotizaciones_catalogo', {
    folio: 'CAT-0042',
    total: 3480,
    moneda: 'MXN',
    nombre_cliente: 'Lucía Ferrer',
    created_at: hace(0.7),
    whatsapp_reenviar_url: `https://wa.me/525555504410?text=${encodeURIComponent('Hola, Lucía. Ya tenemos lista tu cotización CAT-0042.')}`,
  });
  espera('cotizaciones_catalogo', { folio: 'CAT-0041', total: 912.5, moneda: 'MXN', created_at: hace(20) });

  for (const [sucursal, fila] of [
    [
      centro,
      {
        nombre: 'Barandal del edificio Olmo',
        etapa_nombre: 'Fabricación',
        etapa_color: '#d97706',
        atrasado: true,
        fecha_fin: dia(-2),
      },
    ],
    [
      norte,
      {
        nombre: 'Techumbre del taller Vega',
        etapa_nombre: 'Materiales',
        etapa_color: '#0284c7',
        atrasado: false,
        fecha_fin: dia(9),
      },
    ],
    [
      centro,
      {
        nombre: 'Cancelería de la panadería Sol',
        etapa_nombre: 'Medidas',
        etapa_color: '#7c3aed',
        atrasado: false,
      },
    ],
  ] as const)
    espera('proyectos_incompletos', fila, sucursal);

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
