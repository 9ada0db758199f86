import assert from 'node:assert/strict';
import { test } from 'node:test';
import { abrirBase, transaccion } from './abrir.ts';
import { Coleccion, olvidarTablas } from './coleccion.ts';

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

test('a filtered list uses the index of its filter, in any order', () => {
  const db = abrirBase(':memory:');
  const donde = { dia: '2026-01-01', autor: 'ana' };
  for (const orden of [[], ['-resumen']])
    assert.match(
      notas(db).plan('e1', { donde, orden }),
      /notas_dia_autor_resumen \(empresa_id=\? AND dia=\? AND autor=/,
    );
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
  assert.equal(notas(db).contar('e1'), 0);
  notas(db).guardar(nota);
  assert.equal(notas(db).contar('e1'), 1);
});

test('a collection made by an older version keeps its records and learns new indexes', () => {
  const db = abrirBase(':memory:');
  const vieja = new Coleccion<Nota>(db, 'notas', ['autor']);
  for (const id of ['b', 'a'])
    vieja.guardar({ id, empresa_id: 'e1', dia: `2026-01-0${id}`, autor: '', texto: '' });
  olvidarTablas(db);
  for (let arranque = 0; arranque < 2; arranque++) {
    const ids = notas(db)
      .lista('e1')
      .map(({ id }) => id);
    assert.deepEqual(ids, ['b', 'a']);
    assert.equal(notas(db).lista('e1', { orden: ['dia'] })[0]?.id, 'a');
    olvidarTablas(db);
  }
  const [{ sql }] = db.prepare(`SELECT sql FROM sqlite_schema WHERE name = 'notas'`).all() as [
    { sql: string },
  ];
  assert.match(sql, /^CREATE TABLE "notas" \(id/);
});
