/*
 * Fills the demo company with a calendar that moves with the current day. The tables hold offsets
 * in days instead of dates, and sembrar turns them into events, adding one on top of shared
 * defaults for each row. It writes straight to the collections, so the checks made by the
 * calendar's routes do not run on these rows. At the end it stores the weekly booking hours, the
 * people who can be booked and one blocked day.
 */
import type { Demo } from '../db/azar.ts';
import { diaLocal, instanteDe, sumarDias } from '../fechas.ts';
import { eventos } from './calendario.datos.ts';
import type { EventoGuardado } from './calendario.datos.ts';
import { agendas, bloqueosAgenda } from './disponibilidad/disponibilidad.datos.ts';

/**
 * Taken apart by position: a constant and its id must keep the same place in both lists.
 */
const [MARIANA, ANA, LUIS, PEDRO, FERNANDA, LUPITA] = [
  'usr-mariana',
  'usr-ana',
  'usr-luis',
  'usr-pedro',
  'usr-fernanda',
  'usr-lupita',
] as const;

/** Days from today, hours, title, people; then whatever else is known. */
type Hora = [
  dias: number,
  desde: string,
  hasta: string,
  titulo: string,
  quien: string[],
  mas?: Partial<EventoGuardado>,
];

/**
 * A negative offset lies in the past. The last element overrides the defaults of guardar, which is
 * how one visit comes out as cancelled. Rows may overlap for the same person, as today's 09:00
 * visit does with the 08:30 meeting below.
 */
const CITAS: Hora[] = [
  [-12, '10:00', '11:30', 'Medidas en Hotel Posada del Ángel', [ANA], { cliente_id: 'cli-005' }],
  [
    -9,
    '12:00',
    '13:00',
    'Revisión de fuga en Condominio Jardines',
    [FERNANDA],
    { cliente_id: 'cli-013', estado: 'cancelado' },
  ],
  [
    -6,
    '09:30',
    '10:30',
    'Cotización de barandal',
    [LUIS],
    { contacto_nombre: 'Ramón Vega', contacto_telefono: '55 5550 4410' },
  ],
  [
    -3,
    '16:00',
    '17:00',
    'Entrega de anaqueles, Imprenta La Prensa Nueva',
    [ANA, PEDRO],
    { cliente_id: 'cli-021' },
  ],
  [
    -1,
    '11:00',
    '12:30',
    'Visita a Clínica San Lázaro',
    [ANA],
    { cliente_id: 'cli-019', proyecto_id: 'proy-4' },
  ],
  [
    0,
    '09:00',
    '10:30',
    'Asesoría de impermeabilizado',
    [ANA],
    { cliente_id: 'cli-024', ubicacion: 'Sucursal Norte' },
  ],
  [
    0,
    '16:30',
    '17:15',
    'Medir portón de Cuatro Vientos',
    [LUIS, FERNANDA],
    { cliente_id: 'cli-004', proyecto_id: 'proy-5' },
  ],
  [
    1,
    '10:00',
    '11:00',
    'Tomar medidas de cancelería',
    [MARIANA],
    { cliente_id: 'cli-022', ubicacion: 'Calle Jacaranda 14' },
  ],
  [1, '12:00', '13:00', 'Muestra de luminarias', [ANA], { cliente_id: 'cli-019', proyecto_id: 'proy-4' }],
  [
    2,
    '11:00',
    '13:00',
    'Entrega de cubierta de granito',
    [ANA, FERNANDA],
    {
      cliente_id: 'cli-006',
      proyecto_id: 'proy-1',
      ubicacion: 'Privada Los Olivos 14, Col. Jardines',
      descripcion: 'Llevar ventosas y silicón transparente. Entran por la calle de atrás.',
    },
  ],
  [
    2,
    '16:30',
    '17:30',
    'Entrega de muestras de pintura',
    [MARIANA],
    { contacto_nombre: 'Lucía Ferrer', contacto_email: 'lucia.ferrer@correo.example' },
  ],
  [
    5,
    '09:00',
    '13:30',
    'Instalación en Casa Clara',
    [ANA, PEDRO],
    { cliente_id: 'cli-006', proyecto_id: 'proy-1' },
  ],
  [
    8,
    '10:00',
    '11:00',
    'Revisión final, Hotel Posada del Ángel',
    [FERNANDA],
    { cliente_id: 'cli-005', proyecto_id: 'proy-3' },
  ],
  [13, '12:30', '13:30', 'Presupuesto de riego', [LUIS], { cliente_id: 'cli-024', proyecto_id: 'proy-8' }],
];

const REUNIONES: Hora[] = [
  [-13, '09:00', '10:00', 'Junta de arranque: Casa Clara', [MARIANA, ANA], { proyecto_id: 'proy-1' }],
  [-5, '13:00', '14:00', 'Proveedor: herrajes y cerraduras', [MARIANA, FERNANDA]],
  [
    0,
    '08:30',
    '09:30',
    'Avance de obra: Casa Clara',
    [MARIANA, ANA, FERNANDA],
    { proyecto_id: 'proy-1', ubicacion: 'Oficina de Centro' },
  ],
  [1, '09:00', '10:00', 'Ventas de la semana', [MARIANA, ANA, LUIS, FERNANDA]],
  [2, '14:00', '15:00', 'Capacitación: mostrador y caja', [LUIS, LUPITA], { estado: 'cancelado' }],
  // Goes on past midnight.
  [
    4,
    '21:00',
    '01:30',
    'Inventario nocturno de Norte',
    [PEDRO, FERNANDA, LUPITA],
    { ubicacion: 'Sucursal Norte' },
  ],
  [7, '09:00', '10:00', 'Ventas de la semana', [MARIANA, ANA, LUIS, FERNANDA]],
];

/**
 * Tasks last one whole day and have no hours. Those before today carry "completado" themselves,
 * since the default is "pendiente" whatever the date.
 */
const TAREAS: [dias: number, titulo: string, quien: string[], mas?: Partial<EventoGuardado>][] = [
  [-14, 'Pagar nómina', [MARIANA], { estado: 'completado' }],
  [-10, 'Inventario de pintura', [PEDRO], { estado: 'completado' }],
  [-6, 'Pedir cemento', [FERNANDA], { estado: 'completado' }],
  [-2, 'Enviar estado de cuenta a Constructora Piedra Alta', [ANA], { estado: 'completado' }],
  [0, 'Autorizar la compra de perfil tubular', [MARIANA], { proyecto_id: 'proy-5' }],
  [0, 'Enviar medidas finales al herrero', [ANA], { proyecto_id: 'proy-5' }],
  [0, 'Cambiar el rollo de la impresora de tickets', [LUIS]],
  [1, 'Revisar precios de la nueva lista de cemento', [MARIANA]],
  [1, 'Acomodar la tarima de impermeabilizante', [PEDRO]],
  [2, 'Contar el anaquel de pinturas', [ANA]],
  [3, 'Llamar a Constructora Piedra Alta por su saldo', [MARIANA]],
  [6, 'Separar la lámina de Bodegas del Oriente', [PEDRO], { proyecto_id: 'proy-7' }],
  [9, 'Corte de inventario del mes', [FERNANDA, PEDRO]],
];

/**
 * duracion counts the first day too: 8 days from offset 3 end at offset 10. The name is used for
 * the title alone.
 */
const VACACIONES: [dias: number, duracion: number, quien: string, nombre: string][] = [
  [-10, 5, LUIS, 'luis'],
  [3, 8, PEDRO, 'pedro'],
  [16, 4, ANA, 'ana'],
];

/** The team's month around today, and when customers may book. */
export function sembrar({ db, hoy }: Demo): void {
  const empresa_id = 'emp-demo';
  // Shifts the local day and not the instant, so the result is a plain "yyyy-MM-dd" that whole-day
  // events can store as it is.
  const dia = (dias: number) => sumarDias(diaLocal(hoy), dias);
  // Reads the hour as local time and stores it in UTC, the form the timed events of the routes
  // have too.
  const aLas = (dias: number, hora: string) => instanteDe(`${dia(dias)}T${hora}`).toISOString();
  // Ids follow the order of the loops: 14 visits, then meetings from evento-15, tasks from
  // evento-22 and holidays from evento-35. A row added in the middle shifts the ids after it.
  let numero = 0;
  // The event is spread last, so whatever a row gives wins over these defaults. created_at is 15
  // days back, before the earliest row at -14.
  const guardar = (
    evento: Pick<EventoGuardado, 'tipo' | 'titulo' | 'fecha_inicio' | 'fecha_fin'> & Partial<EventoGuardado>,
  ) =>
    eventos(db).guardar({
      id: `evento-${++numero}`,
      empresa_id,
      todo_el_dia: false,
      estado: 'pendiente',
      asistentes: [],
      creador_id: MARIANA,
      created_at: aLas(-15, '09:00'),
      ...evento,
    });

  // An end that sorts before its start belongs to the next day: "01:30" < "21:00", so the
  // inventory at offset 4 ends at offset 5. Comparing text works because hours are written with
  // two digits; "9:00" would sort after "21:00".
  for (const [tipo, lista] of [
    ['cita', CITAS],
    ['reunion', REUNIONES],
  ] as const)
    for (const [dias, desde, hasta, titulo, asistentes, mas] of lista)
      guardar({
        tipo,
        titulo,
        asistentes,
        fecha_inicio: aLas(dias, desde),
        fecha_fin: aLas(hasta < desde ? dias + 1 : dias, hasta),
        ...mas,
      });
  for (const [dias, titulo, asistentes, mas] of TAREAS)
    guardar({
      tipo: 'tarea',
      titulo,
      asistentes,
      todo_el_dia: true,
      fecha_inicio: dia(dias),
      fecha_fin: dia(dias),
      ...mas,
    });
  // Both ends are included, hence the minus one: 5 days from -10 run to -6. The person goes into
  // responsable_id, and asistentes stays empty.
  for (const [dias, duracion, responsable_id, nombre] of VACACIONES)
    guardar({
      tipo: 'vacacion',
      titulo: `Vacaciones: ${nombre}`,
      responsable_id,
      todo_el_dia: true,
      fecha_inicio: dia(dias),
      fecha_fin: dia(dias + duracion - 1),
    });

  const franja = (dia_semana: number, hora_inicio: string, hora_fin: string) => ({
    dia_semana,
    hora_inicio,
    hora_fin,
    activo: true,
  });
  // The company's id is also the id of its agenda. Five weekdays with a morning and an afternoon,
  // plus Saturday morning, give 11 stretches; the gap from 14:00 to 16:00 is closed simply by not
  // being listed.
  agendas(db).guardar({
    id: empresa_id,
    empresa_id,
    franjas: [
      ...[1, 2, 3, 4, 5].flatMap((uno) => [franja(uno, '09:00', '14:00'), franja(uno, '16:00', '18:00')]),
      franja(6, '09:00', '14:00'),
    ],
    reservables: [ANA, FERNANDA, LUIS],
  });
  // Kept as local date and hour without a zone, unlike the events, which hold UTC instants.
  bloqueosAgenda(db).guardar({
    id: 'bloqueo-1',
    empresa_id,
    fecha_inicio: `${dia(10)}T09:00`,
    fecha_fin: `${dia(10)}T18:00`,
    motivo: 'Inventario general',
  });
}
