import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Empresa } from '../../core/empresa/empresa.ts';
import type { VentaConLineas } from '../data/venta.ts';
import { textoNegativa } from './negativas.ts';
import { reciboDe } from './recibo.ts';

const venta = {
  folio: 'V-00001',
  created_at: '2026-03-05T15:04:00Z',
  moneda: 'MXN',
  forma_pago_sat: '01',
  monto_recibido: 500,
  subtotal: 372.5,
  descuento_total: 0,
  iva_total: 59.6,
  total: 432.1,
  lineas: [{ nombre: 'Pala', cantidad: 2, precio_unitario: 186.25, total_linea: 432.1 }],
} as VentaConLineas;

test('a receipt shows only what its sale has', () => {
  const sobra = reciboDe(venta, null, '01 – Efectivo');
  assert.equal(sobra.negocio, 'Tienda');
  assert.deepEqual(sobra.datosVenta, ['05/03/2026 09:04']);
  assert.deepEqual(
    sobra.sumas.map(({ etiqueta }) => etiqueta),
    ['Subtotal', 'IVA'],
  );
  assert.deepEqual(sobra.efectivo, ['Recibido: $500.00', 'Cambio: $67.90']);

  const empresa = { nombre: 'La Pala SA', nombre_comercial: '', rfc: 'LPA010101AAA' } as Empresa;
  const falta = reciboDe(
    { ...venta, monto_recibido: 400, descuento_total: 10, nombre_cliente: 'Rosa' },
    empresa,
    '',
  );
  assert.equal(falta.negocio, 'La Pala SA');
  assert.deepEqual(falta.datosNegocio, ['RFC: LPA010101AAA']);
  assert.equal(falta.datosVenta[1], 'Cliente: Rosa');
  assert.deepEqual(falta.sumas[1], { etiqueta: 'Descuento', monto: '-$10.00' });
  assert.equal(falta.efectivo[1], 'Falta: $32.10');

  assert.deepEqual(reciboDe({ ...venta, monto_recibido: null }, null, '').efectivo, []);
  assert.deepEqual(reciboDe({ ...venta, forma_pago_sat: '04' }, null, '').efectivo, []);
});

test('a refusal is told by its first known word', () => {
  for (const [mensaje, texto] of [
    ['Stock insuficiente; sin descuento', 'VENTAS.STOCK_ERROR'],
    ['El descuento pasa del máximo', 'VENTAS.DISCOUNT_ERROR'],
    ['No hay tipo de cambio', 'VENTAS.NO_RATE_ERROR'],
    ['El turno quedó abierto de un día anterior', 'El turno quedó abierto de un día anterior'],
    ['No hay turno abierto', 'VENTAS.SHIFT_NONE_WARNING'],
    ['El cliente está bloqueado', 'El cliente está bloqueado'],
    ['', 'VENTAS.ERROR_SAVE'],
  ] as const)
    assert.equal(textoNegativa(mensaje), texto);
});
