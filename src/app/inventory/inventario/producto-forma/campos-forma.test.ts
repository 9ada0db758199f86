/*
 * Checks how product values become form entries, which of them are sent back, what counts as
 * empty, how stock is rounded and which fields share a line. The tests use one list of fields, and
 * entries are matched to it by position.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CAMPOS_BASE_INVENTARIO } from '../../data/campos-inventario.ts';
import type { CampoInventario } from '../../data/inventario.ts';
import { entradaDe, estaVacia, lugarEnLinea, stockRedondeado, valoresCambiados } from './campos-forma.ts';

/**
 * Adds to the base fields a name that plain objects treat specially, a list tied to a catalogue
 * and a required yes-or-no field.
 */
const campos = [
  ...CAMPOS_BASE_INVENTARIO,
  { id: 'x', nombre: '__proto__', tipo: 'texto', requerido: false },
  { id: 'y', nombre: 'Color', tipo: 'lista', requerido: false, catalogo_codigo: 'colores' },
  { id: 'z', nombre: 'Con receta', tipo: 'booleano', requerido: true },
] as CampoInventario[];
const lugar = (nombre: string) => campos.findIndex((campo) => campo.nombre === nombre);

test('sends only what was changed, under any name', () => {
  const valores = { Stock: 8, 'Nombre del producto': 'Mazo', Categoría: ['Herramienta'], Color: 'Rojo' };
  const antes = campos.map((campo) => entradaDe(campo, { id: 'p', valores, valores_ids: { Color: '17' } }));
  assert.deepEqual(valoresCambiados(campos, antes, structuredClone(antes)), {});
  // A catalogue field is edited by its record id, so the entry holds '17' and not 'Rojo'.
  assert.equal(antes[lugar('Color')]!.texto, '17');
  // The product has no such value; a careless lookup would find the object's prototype instead.
  assert.equal(antes[lugar('__proto__')]!.texto, '');

  // A deep copy, so the edits below leave antes as it was.
  const ahora = structuredClone(antes) as typeof antes;
  ahora[lugar('Precio de venta')]!.numero = 60;
  ahora[lugar('__proto__')]!.texto = 'a';
  // Compared as text, because "__proto__" written in an object literal would set the prototype and
  // not make a key.
  assert.equal(
    JSON.stringify(valoresCambiados(campos, antes, ahora)),
    '{"Precio de venta":60,"__proto__":"a"}',
  );
});

test('takes No and 0 for values, and blanks for none', () => {
  const vacia = entradaDe(campos[0]!);
  const falta = (nombre: string, entrada: object) =>
    estaVacia(campos[lugar(nombre)]!, { ...vacia, ...entrada });
  // The blank entry has si as false, which is already an answer, so even a required field isn't
  // missing.
  assert.equal(falta('Con receta', {}), false);
  assert.equal(falta('Stock', { numero: 0 }), false);
  assert.equal(falta('Nombre del producto', { texto: '  ' }), true);
  assert.equal(falta('Categoría', {}), true);
});

test('rounds the stock of what is counted in pieces', () => {
  const unidades = [{ codigo: 'H87', nombre: 'Pieza', abreviatura: 'pza', es_entera: true }];
  const stock = (unidad: string, numero: number) => {
    const entradas = campos.map((campo) => entradaDe(campo));
    entradas[lugar('Stock')]!.numero = numero;
    entradas[lugar('Unidad de medida')]!.texto = unidad;
    return stockRedondeado(campos, entradas, unidades);
  };
  // ' PIEZA' matches despite case and space, so 2.5 becomes 3; 'pza' matches too, but 3 is whole
  // already; Kilogramo isn't in the list, so 2.5 may stay.
  assert.deepEqual([stock(' PIEZA', 2.5), stock('pza', 3), stock('Kilogramo', 2.5)], [3, null, null]);
});

test('lets two short fields that follow one another share a line', () => {
  const lugares = lugarEnLinea(campos);
  // 'Con receta' is short too, but the field before it is a catalogue list and none follows, so it
  // keeps a line to itself.
  assert.deepEqual(
    campos.filter((_, i) => lugares[i]).map(({ nombre }) => nombre),
    ['Stock', 'Precio de venta'],
  );
});
