/*
 * Fills the demo company with projects at different stages, then ties sales and purchase orders to
 * them. sembrar writes the stages first, since the projects point at them by fixed ids, and then
 * the projects with their log, tasks and a file. vincular must run later: it reads back a project,
 * a user and a customer, and searches the sales and orders already stored. Dates are counted from
 * the day the demo is given, so running and finished projects keep their distance from it.
 */
import type { EntradaBitacoraProyecto, PrioridadTarea } from '../../src/app/projects/data/proyecto.ts';
import { calcularLinea } from '../../src/app/sales/line-editor/line-totals.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import type { Demo } from '../db/azar.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { ordenesCompra } from '../orden-compra/orden-compra.datos.ts';
import { guardarBorrador } from '../ventas/crear.ts';
import { importesDeLinea, ventas } from '../ventas/ventas.datos.ts';
import { archivosProyecto, bitacoraProyecto, proyectos, tareasProyecto } from './proyectos.datos.ts';
import { sembrarEtapas } from './proyectos.rules.ts';

const EMPRESA = 'emp-demo';
const DIA_MS = 86_400_000;

/** Name, stage, customer, agreed price, started so many days ago, lasts so many days. */
const PROYECTOS = [
  ['Remodelación de cocina, Casa Clara', 1, 'cli-006', 86_000, 52, 70],
  ['Pintura de fachada, Condominio Jardines', 1, 'cli-013', 54_500, 12, 30],
  ['Instalación hidráulica, Hotel Posada del Ángel', 2, 'cli-005', 128_000, 60, 57],
  ['Cambio de luminarias, Clínica San Lázaro', 0, 'cli-019', 39_900, -5, 20],
  ['Barandal y portón, Cuatro Vientos', 1, 'cli-004', 72_300, 18, 40],
  ['Baños de la Escuela Benito Pablo', 3, 'cli-008', 95_000, 140, 60],
  ['Techumbre de Bodegas del Oriente', 3, 'cli-018', 210_000, 210, 90],
  ['Riego automático, Viveros Tierra Negra', 0, 'cli-024', 27_800, -12, 15],
  ['Ampliación del taller El Piñón', 4, 'cli-007', 64_000, 100, 50],
  ['Anaqueles para la farmacia', 2, 'cli-010', 18_650, 20, 25],
  ['Suministro de acero y cemento para la nave industrial', 1, 'cli-018', 1_284_500, 9, 130],
  ['Reparación de fuga', 1, null, 850, 3, 6],
  ['Muestrario de herrajes para la expo de febrero', 0, null, 0, 1, null],
  ['Impermeabilizado de la bodega norte', 1, 'cli-011', 33_400, 6, 21],
  ['Cancelería del Consultorio Dental', 1, 'cli-012', 47_900, 4, 28],
] as const;

type Tarea = [titulo: string, prioridad: PrioridadTarea, hecha?: boolean];
/**
 * The first value is an age in days and may be a fraction; a larger one is older.
 */
type Entrada = [hace: number, tipo: EntradaBitacoraProyecto['tipo'], texto: string, autor: string];

const COCINA: { tareas: Tarea[]; bitacora: Entrada[] } = {
  tareas: [
    ['Tomar medidas y levantar plano', 'alta', true],
    ['Confirmar color de las puertas con la clienta', 'media', true],
    ['Retirar la cocina anterior', 'media', true],
    ['Recibir cubierta de granito (3.20 × 0.60 m)', 'urgente'],
    ['Instalar alacenas y bisagras de cierre suave', 'alta'],
    ['Conectar tarja, mezcladora y trampa', 'media'],
    ['Sellar juntas y entregar garantía', 'baja'],
  ],
  bitacora: [
    [17.2, 'cambio_etapa', 'Etapa: Por iniciar → En proceso', 'mariana'],
    [16.9, 'comentario', 'Medidas revisadas con la clienta: la tarja va 12 cm más a la izquierda.', 'ana'],
    [
      9.6,
      'comentario',
      'La cubierta llega el jueves; la recibe Luis en Centro y la lleva directo a la obra.',
      'mariana',
    ],
    [
      0.1,
      'solicitud_cliente',
      '¿Pueden venir el sábado en la mañana en lugar del viernes?',
      'Clara Inés Domínguez',
    ],
  ],
};
const PORTON: Entrada = [
  1.1,
  'solicitud_cliente',
  '¿El barandal puede ir en negro mate en lugar de blanco?',
  'Cuatro Vientos',
];

/** What the company is doing for its customers, in every stage. */
export function sembrar({ db, hoy }: Demo): void {
  // Fractions of a day work: 0.1 gives a moment 2 hours and 24 minutes before hoy.
  const hace = (dias: number) => new Date(hoy.getTime() - dias * DIA_MS).toISOString();
  // Gives the ids etapa-1 to etapa-5 instead of random ones, so that the projects below can name
  // their stage.
  sembrarEtapas(db, EMPRESA, (n) => `etapa-${n}`);

  for (const [i, [nombre, etapa, cliente_id, precio_total, comenzo, dias]] of PROYECTOS.entries()) {
    // A negative comenzo means a start still to come: -5 gives the day five days after today.
    const fecha_inicio = sumarDias(diaLocal(hoy), -comenzo);
    // Puts the creation at least three days back, and before the start. A project begun 52 days
    // ago was created 55 days ago; one that starts in five days was created three days ago.
    const creado = Math.max(comenzo, 0) + 3;
    // The stage number in the table counts from zero and the ids from one, so 1 becomes etapa-2,
    // "En proceso". A null duration passes through the && and leaves fecha_fin null. Stage 4,
    // "Cancelado", is the one stored as archived.
    proyectos(db).guardar({
      id: `proy-${i + 1}`,
      empresa_id: EMPRESA,
      nombre,
      cliente_id,
      precio_total,
      fecha_inicio,
      etapa_id: `etapa-${etapa + 1}`,
      fecha_fin: dias && sumarDias(fecha_inicio, dias),
      nombre_creador: i % 4 === 1 ? 'ana' : 'mariana',
      descripcion:
        i === 0
          ? 'Alacenas nuevas, cubierta de granito y tarja doble. La clienta compra los electrodomésticos por su cuenta; nosotros los instalamos.'
          : null,
      responsable_id: i % 2 ? 'usr-mariana' : 'usr-ana',
      sucursal_id: i % 3 === 2 ? 'suc-norte' : 'suc-centro',
      archivado: etapa === 4,
      created_at: hace(creado),
    });
    // Uses the same creado as the project's created_at, so this line is the oldest in its log.
    anotar(`proy-${i + 1}`, [creado, 'automatico', 'Proyecto creado por mariana', 'mariana']);
  }

  // The id joins project and age, so two entries of one project need different ages to keep
  // separate ids. The origin follows from the type: a solicitud_cliente comes from the customer,
  // the rest from the team.
  function anotar(proyecto_id: string, [dias, tipo, texto, autor_nombre]: Entrada): void {
    bitacoraProyecto(db).guardar({
      id: `${proyecto_id}-${dias}`,
      empresa_id: EMPRESA,
      proyecto_id,
      tipo,
      texto,
      autor_nombre,
      origen: tipo === 'solicitud_cliente' ? 'cliente' : 'equipo',
      created_at: hace(dias),
    });
  }
  for (const entrada of COCINA.bitacora) anotar('proy-1', entrada);
  anotar('proy-5', PORTON);
  // Each task is made a hundredth of a day, about 14 minutes, after the one before it. Since
  // verProyecto sorts tasks by created_at, they appear in the order written above; with equal
  // times nothing here would fix that order.
  for (const [i, [titulo, prioridad, hecha]] of COCINA.tareas.entries())
    tareasProyecto(db).guardar({
      id: `proy-1-tarea-${i + 1}`,
      empresa_id: EMPRESA,
      proyecto_id: 'proy-1',
      titulo,
      prioridad,
      estado: hecha ? 'completada' : 'pendiente',
      created_at: hace(20 - i / 100),
    });
  archivosProyecto(db).guardar({
    id: 'proy-1-logo',
    empresa_id: EMPRESA,
    proyecto_id: 'proy-1',
    nombre: 'fachada.svg',
    url: '/assets/calle.svg',
    categoria: 'imagen',
    visible_cliente: true,
    created_at: hace(15),
    tamano_bytes: 24_000,
  });
}

/** What customers bought for their projects meanwhile, and what the kitchen cost. */
export function vincular({ db, hoy }: Demo): void {
  // The exclamation marks here and below rest on the earlier seeding: without usr-mariana, proy-1
  // or its customer, this function fails on the first property it reads.
  const mariana = usuarios(db).porId('usr-mariana')!;
  const cocina = proyectos(db).porId('proy-1')!;
  const linea = calcularLinea(
    { cantidad: 1, precio_unitario: 37_000, descuento_pct: 0, iva_pct: 16, tipo: 'servicio' },
    true,
  );
  // Left without a project on purpose: the loop over projects further down links it by customer
  // and date, like the other sales.
  const anticipo = guardarBorrador(db, mariana, {
    sucursal_id: 'suc-centro',
    cliente_id: cocina.cliente_id,
    nombre_cliente: clientes(db).porId(cocina.cliente_id!)!.nombre,
    proyecto_id: null,
    es_credito: false,
    forma_pago_sat: '03',
    moneda: 'MXN',
    factor_sucursal: 1,
    monto_recibido: null,
    iva_pct: 16,
    notas: null,
    subtotal: linea._subtotal,
    descuento_total: 0,
    iva_total: linea._iva_linea,
    total: linea._total_linea,
    requiere_factura: true,
    lineas: [
      {
        id: 'anticipo-cocina',
        tipo: 'servicio',
        inventario_id: null,
        nombre: 'Anticipo de la remodelación',
        descripcion: null,
        unidad: null,
        clave_prod_serv: null,
        clave_unidad: null,
        imagen_url: null,
        ...importesDeLinea(linea),
      },
    ],
  });
  // Saves the draft again under its own id, now paid and dated 40 days back. That date must fall
  // within the kitchen project, which began 52 days ago and lasts 70 days, or the loop below would
  // not pick it up.
  ventas(db).guardar({
    ...anticipo,
    estado: 'pagada',
    created_at: new Date(hoy.getTime() - 40 * DIA_MS).toISOString(),
  });

  // Projects without a customer are skipped, as there is nothing to match their sales by.
  for (const { id, cliente_id, fecha_inicio, fecha_fin } of proyectos(db).lista(EMPRESA)) {
    if (!cliente_id) continue;
    // Queried afresh for each project, so links made in an earlier pass are seen.
    const suyas = ventas(db).lista(EMPRESA, {
      donde: { cliente_id },
      entre: { created_at: [fecha_inicio, fecha_fin] },
    });
    // A sale that already has a project keeps it. This matters where one customer has several
    // projects, as cli-018 does: a sale is not moved from the first match to a later one.
    for (const venta of suyas) if (!venta.proyecto_id) ventas(db).guardar({ ...venta, proyecto_id: id });
  }
  // Picked by date, state and amount alone, whoever the supplier is: a received order of 29,999 is
  // linked to the kitchen, one of 30,000 is not.
  const compras = ordenesCompra(db)
    .lista(EMPRESA, { entre: { created_at: [cocina.fecha_inicio, null] } })
    .filter(({ estado, total }) => estado === 'recibida' && total < 30_000);
  for (const compra of compras) ordenesCompra(db).guardar({ ...compra, proyecto_id: cocina.id });
}
