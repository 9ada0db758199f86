import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Cotizacion } from '../data/cotizacion.ts';
import { accionesDe, cifrasDe, isExpiring } from './cotizacion-reglas.ts';
import { truncar } from '../line-editor/truncar.ts';

const HOY = '2026-03-15';
const cotizacion = (cambios: Partial<Cotizacion>) =>
  ({ estado: 'enviada', total: 10.1, fecha_vencimiento: '2026-03-18', ...cambios }) as Cotizacion;

test('an offer ends with its last day, and what is closed neither ends nor counts as portfolio', () => {
  for (const [vence, pronto] of [
    ['2026-03-14', false],
    ['2026-03-15', true],
    ['2026-03-18', true],
    ['2026-03-19', false],
  ] as const)
    assert.equal(isExpiring(cotizacion({ fecha_vencimiento: vence }), HOY), pronto, vence);

  const todas = (
    ['borrador', 'vista', 'aceptada', 'convertida', 'rechazada', 'expirada', 'cancelada'] as const
  ).map((estado) => cotizacion({ estado }));
  assert.deepEqual(cifrasDe(todas, HOY), { activas: 2, porVencer: 2, cerradasExito: 2, valorCartera: 30.3 });
});

test('each state offers its steps', () => {
  assert.deepEqual(accionesDe('borrador'), ['editar', 'enviar', 'editarPdf', 'cancelar']);
  assert.deepEqual(accionesDe('aceptada'), ['editarPdf', 'copiarLink', 'convertir', 'cancelar']);
  assert.deepEqual(accionesDe('cancelada'), ['editarPdf']);
});

test('a long text is cut between words', () => {
  assert.equal(truncar('a'.repeat(60)), 'a'.repeat(60));
  assert.equal(truncar('b'.repeat(61)), `${'b'.repeat(60)}…`);
  assert.equal(truncar(`Uno ${'c'.repeat(70)}`), 'Uno…');
});
