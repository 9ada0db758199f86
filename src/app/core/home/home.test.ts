import assert from 'node:assert/strict';
import { it } from 'node:test';
import { TINTA, contraste } from '../ui/color.ts';
import { coloresDe } from './colores-empresa.ts';
import { vistaInicial } from './vista-reglas.ts';

it('opens the remembered view only when it can stand by itself', () => {
  const casos = { ventas: 'ventas', proveedores: 'proveedores', configuracion: 'configuracion' };
  for (const [guardada, vista] of Object.entries(casos)) assert.equal(vistaInicial(guardada), vista);
  for (const guardada of [null, 'crm', 'paciente_detalle', 'salir', 'empresa', 'ya-no-existe']) {
    assert.equal(vistaInicial(guardada), 'inicio');
  }
});

it('keeps text readable on whatever colours a company chose', () => {
  for (const color of ['#ffd400', '#ffffff', '#000000', '#e91e63', '#4482c9']) {
    const colores = coloresDe({ id: 'e1', nombre: 'Sol', color_primario: color, color_secundario: color });
    assert.equal(colores['--color-primario'], color);
    assert.ok(contraste(colores['--color-secundario']!, TINTA) >= 4.5, color);
  }
  assert.deepEqual(coloresDe({ id: 'e1', nombre: 'Sol' }), {});
});
