import assert from 'node:assert/strict';
import { test } from 'node:test';
import { nuevaSucursal } from './nueva-sucursal.ts';

const vacia = {
  nombre: 'Centro',
  clave: '',
  moneda: 'MXN',
  calle: '',
  ciudad: '',
  estado: '',
  codigo_postal: '',
  pais: 'MX',
};
const base = {
  empresa_id: 'e1',
  nombre: 'Centro',
  moneda: 'MXN',
  pais: 'MX',
  timezone: 'America/Mexico_City',
};

test('the first branch carries what was filled in, and its address on one line', () => {
  assert.deepEqual(nuevaSucursal(vacia, 'e1', ''), base);
  const direccion = { calle: 'Juárez 12', codigo_postal: '72000' };
  assert.deepEqual(nuevaSucursal({ ...vacia, ...direccion, ciudad: '  ' }, 'e1', 'America/Tijuana'), {
    ...base,
    ...direccion,
    ciudad: '  ',
    timezone: 'America/Tijuana',
    direccion: 'Juárez 12, 72000',
  });
});
