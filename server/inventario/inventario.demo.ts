/*
 * Fills the demo company with six inventories, their fields and categories, and up to 600
 * products. The inventories are stored first and kept in a map by key, because every product needs
 * its stored inventory. Brands, families and variants are then walked in nested loops, one product
 * for each combination that applies. One running number feeds the ids, SKUs, barcodes, pictures
 * and the inactive mark, so reordering the brands or families changes what each product gets.
 */
import { CAMPOS_BASE_INVENTARIO } from '../../src/app/inventory/data/campos-inventario.ts';
import { UNIDADES } from '../catalogos/catalogos.datos.ts';
import type { Azar, Demo } from '../db/azar.ts';
import { categoriasInventario, guardarProducto, inventarios } from './inventario.datos.ts';
import type { InventarioGuardado } from './inventario.datos.ts';
import { familias } from './productos.demo.ts';
import type { Familia } from './productos.demo.ts';

/**
 * The first column is the key that a family names in its inventario, and it becomes the id:
 * "pintura" is stored as "inv-pintura". A family with a key that isn't listed here would break
 * plantar, which looks it up without a check.
 */
const INVENTARIOS = [
  ['herramienta', 'suc-centro', 'Herramienta', 'MXN', 'Herramienta manual y eléctrica, medición y seguridad'],
  ['tornilleria', 'suc-centro', 'Tornillería y cerrajería', 'MXN', 'Por pieza, por bolsa y por kilo'],
  ['pintura', 'suc-centro', 'Pintura y acabados', 'MXN', 'Pinturas, selladores, cintas y limpieza'],
  ['importados', 'suc-centro', 'Importados', 'USD', 'Equipo con precio en dólares'],
  ['plomeria', 'suc-norte', 'Plomería y construcción', 'MXN', 'Tubería, conexiones y materiales'],
  ['electrico', 'suc-norte', 'Material eléctrico', 'MXN', 'Cable, iluminación y tableros'],
] as const;

/** The second brand costs a little more; not every family has it. */
const MARCAS = [
  { nombre: 'Toro Bravo', precio: 1 },
  { nombre: 'Forja Real', precio: 1.18 },
] as const;
/**
 * Keys of the inventories whose families are planted a second time under the second brand.
 */
const CON_DOS_MARCAS = new Set(['herramienta', 'pintura', 'importados', 'electrico']);
/**
 * Upper limit for all inventories together. What comes last in the loops is dropped first, so the
 * second brand loses products before the first does.
 */
const PRODUCTOS = 600;

/** Thirteen digits with Mexico's prefix and a valid check digit. */
function ean13(numero: number): string {
  // For number 1 the sum is 100,007,919, so the twelve digits are 750100007919. Up to 600 products
  // the sum stays at nine digits, and different numbers give different codes.
  const doce = `750${String(100_000_000 + numero * 7919).slice(-9)}`;
  // Digits at odd indexes weigh three: for 750100007919 that is 15 + 24 × 3 = 87, so the check
  // digit is 3.
  const suma = [...doce].reduce((total, digito, i) => total + Number(digito) * (i % 2 ? 3 : 1), 0);
  // The outer remainder turns a 10 into 0 when the sum is a multiple of ten; without it the code
  // would have fourteen digits.
  return doce + String((10 - (suma % 10)) % 10);
}

/** Prices as shops write them: 149, 12.5, 1,289. */
const precioDeTienda = (precio: number) => (precio < 20 ? Math.round(precio * 2) / 2 : Math.round(precio));

/**
 * The first draw picks the case: below 0.03 nothing is left, below 0.1 there is less than the
 * minimum of 5 that plantar sets, and otherwise the price decides, with cheap goods stocked in
 * larger numbers.
 */
function existencia(azar: Azar, precio: number): number {
  const suerte = azar.numero();
  if (suerte < 0.03) return 0;
  if (suerte < 0.1) return azar.entero(1, 4);
  return precio < 60 ? azar.entero(40, 300) : precio < 500 ? azar.entero(12, 90) : azar.entero(5, 20);
}

export function sembrar({ db, azar, hoy }: Demo): void {
  // 410 days before the demo's today; all inventories and products share this one moment.
  const created_at = new Date(hoy.getTime() - 410 * 86_400_000).toISOString();
  const porClave = new Map<string, InventarioGuardado>();
  for (const [clave, sucursal_id, nombre, moneda, descripcion] of INVENTARIOS) {
    const id = `inv-${clave}`;
    // The second map prefixes each field id with the inventory's, so the same base field has a
    // different id in each inventory, such as "inv-pintura-minimo". The order follows the
    // position, which puts the minimum stock last; it is also the one field not shown online.
    const campos = [
      ...CAMPOS_BASE_INVENTARIO.map((campo) => ({ ...campo, es_base: true })),
      { id: 'minimo', nombre: 'Stock mínimo', tipo: 'numero' as const, requerido: false, es_base: false },
    ].map((campo, orden) => ({
      ...campo,
      id: `${id}-${campo.id}`,
      orden,
      visible_online: campo.nombre !== 'Stock mínimo',
      catalogo_relacionado_id: null,
      catalogo_codigo: null,
      catalogo_relacionado_campo_texto: null,
    }));
    const inventario = inventarios(db).guardar({
      id,
      empresa_id: 'emp-demo',
      sucursal_id,
      nombre,
      descripcion,
      moneda,
      created_at,
      campos,
      publicar_internet: clave === 'herramienta',
      nivel_funnel: 'solo_whatsapp',
      numero_whatsapp_id: null,
      activo: true,
    });
    porClave.set(clave, inventario);
    const suyas = familias.filter((familia) => familia.inventario === clave);
    // A Set keeps the order of first appearance, so the number in a category's id follows the
    // order of the families.
    for (const [i, categoria] of [...new Set(suyas.map((familia) => familia.categoria))].entries()) {
      categoriasInventario(db).guardar({
        id: `${id}-cat-${i}`,
        empresa_id: 'emp-demo',
        inventario_id: id,
        nombre: categoria,
      });
    }
  }

  let numero = 0;
  const plantar = (familia: Familia, variante: string, i: number, marca: (typeof MARCAS)[number]) => {
    // Past the limit the loops still run to their end, but each call returns here without storing
    // anything.
    if (numero >= PRODUCTOS) return;
    numero += 1;
    const inventario = porClave.get(familia.inventario)!;
    // A variant with a digit in it counts as a size, and each step costs 28% more. From a base
    // price of 100, the third variant comes to 163.84, sold at 164; under the second brand it is
    // 193.33, sold at 193.
    const crecimiento = /\d/.test(variante) ? 1.28 ** i : 1;
    const precio = precioDeTienda(familia.precio * crecimiento * marca.precio);
    const sku = `${familia.nombre.slice(0, 3).toUpperCase()}-${String(numero).padStart(4, '0')}`;
    // Every 97th product is inactive, so a full set of 600 has six of them. A unit name that isn't
    // found in UNIDADES falls back to the code H87.
    guardarProducto(db, inventario, {
      id: `prod-${String(numero).padStart(4, '0')}`,
      empresa_id: 'emp-demo',
      inventario_id: inventario.id,
      activo: numero % 97 !== 0,
      created_at,
      clave_prod_serv: familia.clave,
      clave_unidad: UNIDADES.find(({ nombre }) => nombre === familia.unidad)?.codigo ?? 'H87',
      stock_minimo: 5,
      veces_usado: 0,
      valores: {
        Imagen: `/assets/productos/${familia.dibujo}-${(numero % 3) + 1}.svg`,
        'Nombre del producto': `${familia.nombre} ${variante}${marca === MARCAS[0] ? '' : ` ${marca.nombre}`}`,
        Stock: existencia(azar, precio),
        'Precio de venta': precio,
        Descripción: `${familia.nombre} ${variante}, marca ${marca.nombre}.`,
        SKU: sku,
        'Unidad de medida': familia.unidad,
        Categoría: [familia.categoria],
        'Código de barras': ean13(numero),
        'Stock mínimo': 5,
      },
    });
  };
  for (const marca of MARCAS) {
    for (const familia of familias) {
      if (marca !== MARCAS[0] && !CON_DOS_MARCAS.has(familia.inventario)) continue;
      for (const [i, variante] of familia.variantes.entries()) plantar(familia, variante, i, marca);
    }
  }
}
