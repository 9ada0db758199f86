import type { Giro } from '../../src/app/core/empresa/empresa.ts';
import type { Demo } from '../db/azar.ts';
import { giros } from './giros.datos.ts';

const MOSTRADOR = ['ventas', 'caja', 'clientes'];
const TIENDA = [...MOSTRADOR, 'ordenes_compra', 'proveedores'];
const TALLER = [...MOSTRADOR, 'cotizaciones', 'proyectos', 'calendario'];

const LISTA: [clave: string, nombre: string, descripcion: string, icono: string, modulos: string[]][] = [
  [
    'ferreteria',
    'Ferretería y materiales',
    'Mostrador, cotizaciones de obra, compras y entregas.',
    'hardware',
    [...TIENDA, 'cotizaciones', 'proyectos', 'calendario', 'inteligencia_negocio'],
  ],
  [
    'abarrotes',
    'Abarrotes y minisúper',
    'Venta rápida, caja y surtido de proveedores.',
    'local_grocery_store',
    TIENDA,
  ],
  ['ropa', 'Ropa y calzado', 'Venta en tienda y en línea, con clientes frecuentes.', 'checkroom', TIENDA],
  ['restaurante', 'Restaurante o cafetería', 'Caja por turnos y compras de insumos.', 'restaurant', TIENDA],
  [
    'papeleria',
    'Papelería y regalos',
    'Mostrador, listas escolares y cotizaciones.',
    'edit',
    [...TIENDA, 'cotizaciones'],
  ],
  ['farmacia', 'Farmacia', 'Venta con lotes y caducidades bajo control.', 'local_pharmacy', TIENDA],
  ['taller', 'Taller y reparaciones', 'Cotiza, agenda y da seguimiento a cada trabajo.', 'build', TALLER],
  [
    'estetica',
    'Estética y barbería',
    'Agenda de citas, clientes y cobro.',
    'content_cut',
    [...MOSTRADOR, 'calendario'],
  ],
  ['servicios', 'Servicios profesionales', 'Cotizaciones, proyectos y agenda.', 'business_center', TALLER],
  [
    'construccion',
    'Construcción e instalaciones',
    'Obras por etapas con sus ventas y compras.',
    'engineering',
    [...TALLER, 'ordenes_compra', 'proveedores'],
  ],
];

export const girosDeFabrica: Giro[] = LISTA.map(([clave, nombre, descripcion, icono, modulos], indice) => ({
  id: `giro-${clave}`,
  clave,
  nombre,
  descripcion,
  icono,
  estado: 'activo',
  orden: indice + 1,
  modulos,
}));

girosDeFabrica.push({
  id: 'giro-hotel',
  clave: 'hotel',
  nombre: 'Hotel y hospedaje',
  descripcion: 'Reservaciones y estancias.',
  icono: 'hotel',
  estado: 'proximamente',
  orden: girosDeFabrica.length + 1,
  modulos: [...MOSTRADOR, 'calendario'],
});

export const sembrar = ({ db }: Demo): void => {
  for (const giro of girosDeFabrica) giros(db).guardar({ ...giro, empresa_id: '' });
};
