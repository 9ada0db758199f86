import assert from 'node:assert/strict';
import { test } from 'node:test';
import { mostrador } from '../ventas/pruebas.ts';

test('a catalogue offers only a number that its company has proved, until it is deleted', async () => {
  const { pide, buzon, entra } = await mostrador();
  const ruta = 'catalogo-funnel/telefonos';
  assert.equal((await pide('POST', ruta, { numero: '+525512345678' })).statusCode, 400);
  const { id } = (await pide('POST', ruta, { numero: '525512345678', etiqueta: 'Centro' })).json();
  const usa = (numero_whatsapp_id: string) => pide('PUT', 'inventario/update/inv', { numero_whatsapp_id });
  assert.equal((await usa(id)).statusCode, 400);

  const verifica = async (code: string) => (await pide('POST', `${ruta}/${id}/verificar`, { code })).json();
  const codigo = () => /es (\d{4})\./.exec(buzon.cartas.at(-1)!.texto)![1]!;
  const primero = codigo();
  const otro = primero === '0000' ? '1111' : '0000';
  for (let vez = 0; vez < 5; vez++) assert.equal((await verifica(otro)).verificado, false);
  assert.equal((await verifica(primero)).verificado, false);
  // A lost or worn out code is replaced by adding the number again.
  assert.equal((await pide('POST', ruta, { numero: '525512345678' })).json().id, id);
  assert.deepEqual(await verifica(codigo()), { verificado: true });
  assert.equal((await usa(id)).json().inventario.numero_whatsapp_id, id);

  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  assert.deepEqual((await pide('GET', ruta, undefined, ajena)).json(), { telefonos: [] });
  assert.equal((await pide('DELETE', `${ruta}/${id}`, undefined, ajena)).statusCode, 404);
  assert.equal((await pide('DELETE', `${ruta}/${id}`)).statusCode, 200);
  assert.equal((await pide('GET', 'inventario/inv')).json().inventario.numero_whatsapp_id, null);
});
