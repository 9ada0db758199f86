import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Giro } from '../empresa/empresa.ts';
import {
  MODULOS_PRESET_NUTRICION,
  MODULOS_PRESET_TODOS,
  alternarModulo,
  modulosDe,
  modulosDisponibles,
  preseleccion,
} from './seleccion-modulos.ts';

const tienda: Giro = {
  id: 'g1',
  clave: 'tienda',
  nombre: 'Tienda',
  descripcion: '',
  estado: 'activo',
  orden: 1,
  modulos: ['ventas', 'caja', 'clientes'],
};

test('ticking brings what a module needs, unticking drops what needs it', () => {
  const casos: [antes: string[], id: string, despues: string[]][] = [
    [[], 'ventas', ['ventas', 'caja']],
    [['caja'], 'ventas', ['caja', 'ventas']],
    [['ventas', 'caja'], 'caja', []],
    [['ventas', 'caja'], 'ventas', ['caja']],
    [['calendario'], 'ordenes_compra', ['calendario', 'ordenes_compra', 'proveedores']],
    [['nutricion', 'cotizaciones', 'clientes', 'caja'], 'clientes', ['caja']],
  ];
  for (const [antes, id, despues] of casos)
    assert.deepEqual(alternarModulo(antes, id), despues, `${antes} ± ${id}`);
});

test('a company opens with the choice its modules stand for', () => {
  const casos: [modulos: string[] | undefined, giro: string | null, modo: string | undefined][] = [
    [['clientes', 'ventas', 'caja'], 'g1', 'giro'],
    [['clientes', 'ventas', 'caja'], null, 'personalizado'],
    [['ventas', 'caja'], 'g1', 'personalizado'],
    [[...MODULOS_PRESET_TODOS].reverse(), null, 'todos'],
    [[...MODULOS_PRESET_TODOS, 'nutricion'], null, 'personalizado'],
    [MODULOS_PRESET_TODOS.slice(1), null, 'personalizado'],
    [[...MODULOS_PRESET_NUTRICION], 'otro', 'nutricion'],
    [[], null, undefined],
    [undefined, 'g1', undefined],
  ];
  for (const [modulos, giro, modo] of casos)
    assert.equal(preseleccion([tienda], modulos, giro)?.modo, modo, `${modulos} (${giro})`);
  assert.deepEqual(modulosDe(preseleccion([tienda], ['nutricion', 'caja'])), ['nutricion', 'caja']);
});

test('the modules offered one by one follow the catalogue and leave nutrition out', () => {
  assert.deepEqual(
    modulosDisponibles.map(({ id }) => id),
    [
      'ventas',
      'cotizaciones',
      'caja',
      'proyectos',
      'calendario',
      'ordenes_compra',
      'clientes',
      'proveedores',
      'inteligencia_negocio',
    ],
  );
});
