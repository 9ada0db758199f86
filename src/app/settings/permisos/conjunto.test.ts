/*
 * Pins the rules for switching permissions against the real catalogue, so a changed dependency
 * there can break these expectations just as a change to the functions can. Results are compared
 * as sorted arrays, because a set keeps the order of insertion, which doesn't matter here.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CATALOGO_PERMISOS } from '../../core/permisos/catalogo-permisos.ts';
import { applyToggle, cambiarModulo, impedimentos, repartir } from './conjunto.ts';

const modulo = (id: string) => CATALOGO_PERMISOS.find((uno) => uno.id === id)!;
const orden = (conjunto: Iterable<string>) => [...conjunto].sort();

test('a permission brings what it needs and takes along what needs it', () => {
  assert.deepEqual(orden(applyToggle(new Set(), 'cot.credito', true)), [
    'cli.ver',
    'cot.crear',
    'cot.credito',
    'suc.ver',
  ]);

  const todos = new Set(CATALOGO_PERMISOS.flatMap(({ permisos }) => permisos.map(({ id }) => id)));
  // What is left after the press is taken from the full set, so the list names the pressed
  // permission together with its dependants.
  const quitados = (id: string) => orden(todos.difference(applyToggle(todos, id, false)));
  assert.deepEqual(quitados('suc.ver'), [
    'cot.crear',
    'cot.credito',
    'inv.crear',
    'rep.ver',
    'suc.ver',
    'ventas.crear',
    'ventas.credito',
  ]);
  assert.deepEqual(quitados('ventas.ver'), ['rep.ver', 'ventas.ver']);
});

test('a module is switched as a whole, but for what is yet to come', () => {
  const avisos = modulo('notificaciones');
  const posibles = avisos.permisos.filter(({ proximamente }) => !proximamente).map(({ id }) => id);
  const puesto = cambiarModulo(new Set(), avisos);
  assert.deepEqual(orden(puesto), orden(posibles));
  // A second press changes nothing: without the permission yet to come the module never counts as
  // complete, so the press means "on" again.
  assert.deepEqual(cambiarModulo(puesto, avisos), puesto);
  // A set loaded from the administrator holds what is yet to come, too.
  assert.equal(cambiarModulo(new Set(avisos.permisos.map(({ id }) => id)), avisos).size, 0);
  assert.ok(cambiarModulo(new Set(), modulo('cotizaciones')).has('suc.ver'));
});

test('nobody switches on what he may not give, nor what would bring it along', () => {
  const puedeDar = (id: string) => id !== 'suc.ver';
  // One requirement that may not be given stops the whole press, so no permission is added without
  // what it needs.
  assert.equal(applyToggle(new Set(), 'ventas.crear', true, puedeDar).size, 0);
  assert.deepEqual(impedimentos(new Set(), 'ventas.crear', puedeDar), ['suc.ver']);
  // What the other one holds already isn't given.
  assert.equal(applyToggle(new Set(['suc.ver']), 'ventas.crear', true, puedeDar).size, 2);
  assert.ok(!cambiarModulo(new Set(), modulo('ventas'), puedeDar).has('ventas.credito'));
});

test('cards go to the shortest column', () => {
  // With the height equal to the value: 5 takes the first column on a tie at 0, 2 the second, then
  // 1 (2 < 5) and 3 (3 < 5) follow it there.
  assert.deepEqual(
    repartir([5, 2, 1, 3], 2, (alto) => alto),
    [[5], [2, 1, 3]],
  );
});
