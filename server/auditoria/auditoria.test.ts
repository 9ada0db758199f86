import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';
import { auditorias } from './auditoria.datos.ts';

test('the log is read in pages, newest first, by one filter at a time', async () => {
  const { db, pide, entra } = servidorDePrueba();
  // 23:30 of the 4th in Mexico City is the 5th in UTC.
  for (const [id, fecha, accion, quien, empresa_id = 'e1'] of [
    ['a', '2026-03-03T18:00:00.000Z', 'LOGIN', 'ana'],
    ['b', '2026-03-05T05:30:00.000Z', 'UPDATE_EMPRESA', 'ana'],
    ['c', '2026-03-05T05:30:00.000Z', 'LOGIN', 'luis'],
    ['d', '2026-03-06T18:00:00.000Z', 'LOGIN', 'luis'],
    ['x', '2026-03-06T18:00:00.000Z', 'LOGIN', 'ajeno', 'e2'],
  ])
    auditorias(db).guardar({
      id: id!,
      empresa_id: empresa_id!,
      fecha: fecha!,
      accion: accion!,
      tabla: 'empresa',
      id_registro: '1',
      id_usuario_ejecutor: quien!,
      nombre_usuario_ejecutor: quien!,
    });
  const busca = async (filtro: object) => {
    const { auditoria, hasMore } = (
      await pide('POST', 'auditoria/buscar', { limit: 50, offset: 0, id_usuario: 'u-duena', ...filtro })
    ).json();
    return auditoria.map(({ id }: { id: string }) => id).join('') + (hasMore ? '…' : '');
  };
  assert.equal(await busca({}), 'dcba');
  assert.equal(await busca({ limit: 2 }), 'dc…');
  assert.equal(await busca({ limit: 2, offset: 2 }), 'ba');
  assert.equal(await busca({ tipoFiltro: 'usuario', id_usuario: 'ana' }), 'ba');
  assert.equal(await busca({ tipoFiltro: 'accion', accion: 'LOGIN' }), 'dca');
  const dias = { tipoFiltro: 'fecha', fecha_inicio: '2026-03-04', fecha_fin: '2026-03-04' };
  assert.equal(await busca(dias), 'cb');
  assert.equal(await busca({ ...dias, fecha_inicio: '2026-03-05' }), '');

  const luis = entra({ id: 'luis', role: 'SECONDARY', permisos: ['config.ver'] });
  assert.equal((await pide('POST', 'auditoria/buscar', {}, luis)).statusCode, 403);
});
