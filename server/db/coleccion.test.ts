import assert from 'node:assert/strict';
import { test } from 'node:test';
import { abrirBase, transaccion } from './abrir.ts';
import { Coleccion } from './coleccion.ts';

interface Nota {
  id: string;
  empresa_id: string;
  dia: string;
  autor: string;
  texto: string;
}

const notas = (db: ReturnType<typeof abrirBase>) =>
  new Coleccion<Nota>(db, 'notas', ['autor', ['dia', 'autor', 'resumen']], ['id', 'dia']);

test('lists filter, sort, page and answer summaries as ready JSON', () => {
  const db = abrirBase(':memory:');
  for (const [id, dia, autor] of [
    ['a', '2026-01-01', 'ana'],
    ['b', '2026-01-02', 'luis'],
    ['c', '2026-01-03', 'ana'],
  ] as const) {
    notas(db).guardar({ id, empresa_id: 'e1', dia, autor, texto: `"${id}"` });
  }
  const ids = (consulta: Parameters<Coleccion<Nota>['lista']>[1]) =>
    notas(db)
      .lista('e1', consulta)
      .map(({ id }) => id)
      .join('');
  assert.equal(ids({ orden: ['-dia'], limite: 2 }), 'cb');
  assert.equal(ids({ donde: { autor: ['ana', 'eva'] } }), 'ac');
  assert.equal(ids({ entre: { dia: ['2026-01-02', null] } }), 'bc');
  assert.equal(ids({ entre: { dia: [null, '2026-01-02'] } }), 'ab');
  const respuesta = notas(db).respuestaJson('e1', 'notas', { orden: ['-dia'], donde: { autor: 'ana' } });
  assert.deepEqual(JSON.parse(respuesta.toString()), {
    notas: [
      { id: 'c', dia: '2026-01-03' },
      { id: 'a', dia: '2026-01-01' },
    ],
  });
  assert.equal(notas(db).respuestaJson('e2', 'notas').toString(), '{"notas":[]}');
  assert.throws(() => notas(db).lista('e1', { orden: ['texto'] }), /no index/);
});

test('a collection first used in a transaction that fails can be used afterwards', () => {
  const db = abrirBase(':memory:');
  const nota = { id: 'a', empresa_id: 'e1', dia: '', autor: '', texto: '' };
  assert.throws(() =>
    transaccion(db, () => {
      notas(db).guardar(nota);
      throw new Error('no');
    }),
  );
  assert.equal(notas(db).cuenta('e1'), 0);
  notas(db).guardar(nota);
  assert.equal(notas(db).cuenta('e1'), 1);
});
