import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CAMPOS_BASE_INVENTARIO } from './campos-inventario.ts';
import type { TipoCampoInventario } from './inventario.ts';
import { mapProductoVenta } from './campos-producto.ts';
import type { ProductoVenta } from './campos-producto.ts';

const fila = { id: 'p1', inventario_nombre: 'Tienda' };

test('reads a product of the base fields', () => {
  const valores = {
    Imagen: ' https://x.mx/a.png ',
    'Nombre del producto': 'Martillo',
    Stock: '12',
    'Precio de venta': '1250.50',
    Descripción: '',
    SKU: 'MAR-1',
    'Unidad de medida': 'Pieza',
    Categoría: ['Herramienta'],
    'Código de barras': 7501234567890,
  };
  assert.deepEqual(mapProductoVenta({ ...fila, campos: [...CAMPOS_BASE_INVENTARIO], valores }), {
    id: 'p1',
    nombre: 'Martillo',
    descripcion: null,
    sku: 'MAR-1',
    codigo_barras: '7501234567890',
    precio_venta: 1250.5,
    iva_pct: 16,
    unidad: 'Pieza',
    stock: 12,
    moneda: 'MXN',
    inventario_nombre: 'Tienda',
    imagen: 'https://x.mx/a.png',
    es_favorito: false,
    activo: true,
  });
});

test('finds the fields of an inventory that names them freely', () => {
  // Each field as name, type and value, in the order of the inventory.
  const casos: [string, [string, TipoCampoInventario, unknown][], Partial<ProductoVenta>][] = [
    [
      'the price before another amount',
      [
        ['Costo', 'moneda', 5],
        ['Precio', 'moneda', 9],
      ],
      { precio_venta: 9 },
    ],
    ['the only amount', [['Tarifa', 'moneda', 5]], { precio_venta: 5 }],
    ['a price kept as a number', [['Precio', 'numero', 7]], { precio_venta: 7 }],
    [
      'the name before a code of the product',
      [
        ['Código de producto', 'texto', 'A1'],
        ['Nombre', 'texto', 'Pala'],
      ],
      { nombre: 'Pala', codigo_barras: 'A1' },
    ],
    [
      'no picture as name or description',
      [
        ['Imagen del producto', 'texto', 'a.png'],
        ['Artículo', 'texto', 'Pala'],
      ],
      { nombre: 'Pala', descripcion: null, imagen: 'a.png' },
    ],
    ['no VAT in "Privado"', [['Privado', 'numero', 1]], { iva_pct: 16 }],
    ['a VAT of nothing', [['% IVA', 'numero', 0]], { iva_pct: 0 }],
    ['an emptied VAT', [['IVA_pct', 'numero', '']], { iva_pct: 0 }],
    [
      'values that are no numbers',
      [
        ['IVA', 'numero', 'exento'],
        ['Precio', 'moneda', 'abc'],
        ['Stock', 'numero', '?'],
      ],
      { iva_pct: 16, precio_venta: 0, stock: 0 },
    ],
    ['no name at all', [['Precio', 'moneda', 1]], { nombre: 'Tienda' }],
  ];
  for (const [caso, datos, esperado] of casos) {
    const campos = datos.map(([nombre, tipo]) => ({ nombre, tipo }));
    const valores = Object.fromEntries(datos.map(([nombre, , valor]) => [nombre, valor]));
    const producto = mapProductoVenta({ ...fila, campos, valores });
    assert.deepEqual({ ...producto, ...esperado }, producto, caso);
  }
  assert.equal(mapProductoVenta({ ...fila, valores: { STOCK: 3 } }).stock, 3);
  assert.equal(mapProductoVenta({ ...fila, activo: false }).activo, false);
});
