import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { CamposCliente } from './campos-cliente.ts';
import { altaDe, camposDe, clienteVacio, datosDe, faltaEn } from './campos-cliente.ts';

const persona = (cambios: Partial<CamposCliente>): CamposCliente => ({
  ...clienteVacio(),
  tipo_persona: 'fisica',
  ...cambios,
});
const LIBRETA = {
  direcciones: [
    { id: 'a', direccion: 'Roble 1', es_predeterminada: true },
    { id: 'b', etiqueta: 'Bodega', direccion: 'Pino 2', es_predeterminada: false },
  ],
  contactos: [
    { id: 'c', direccion_id: 'b', tipo: 'correo' as const, valor: 'r@x.mx', es_predeterminado: true },
  ],
};

test('says what keeps a customer from being saved, one thing at a time', () => {
  const rosa = { nombrePropio: ' Rosa ', apellidoMaterno: 'Solís ' };
  const sinContactos = { ...LIBRETA, contactos: [] };
  const casos: [CamposCliente, typeof LIBRETA | undefined, string | undefined][] = [
    [clienteVacio(), undefined, 'FALTA_NOMBRE'],
    [persona({ nombre: 'of the other kind' }), undefined, 'FALTA_NOMBRE_FISICA'],
    [persona({ ...rosa, rfc: 'AAA000000AA0' }), undefined, 'RFC_NO_COINCIDE'],
    [persona({ ...rosa, rfc: 'AAAA000000AAA' }), { direcciones: [], contactos: [] }, 'FALTA_DIRECCION'],
    [persona(rosa), sinContactos, 'FALTA_CONTACTO'],
    [persona(rosa), LIBRETA, undefined],
  ];
  for (const [campos, libreta, clave] of casos)
    assert.equal(faltaEn(campos, libreta)?.clave, clave && `CLIENTES.${clave}`);
  assert.deepEqual(
    [datosDe(persona(rosa)).nombre, datosDe(persona(rosa)).razon_social_sat],
    ['Rosa Solís', 'Rosa Solís'],
  );
  assert.equal(camposDe({ nombre: 'Ana', tipo_persona: 'fisica' } as never).nombrePropio, 'Ana');
});

test('sends a new customer with what waited for him', () => {
  const credito = { id: 'x', tipo: 'vigente' as const, moneda: 'MXN', limite_credito: 5, plazo_pago: null };
  const alta = altaDe({ ...clienteVacio(), nombre: 'Obras' }, LIBRETA, [credito]);
  assert.deepEqual(alta.direcciones, [
    { direccion: 'Roble 1', es_predeterminada: true, contactos: [] },
    {
      etiqueta: 'Bodega',
      direccion: 'Pino 2',
      es_predeterminada: false,
      contactos: [{ tipo: 'correo', valor: 'r@x.mx', es_predeterminado: true }],
    },
  ]);
  assert.deepEqual(alta.condiciones_credito, [{ tipo: 'vigente', limite_credito: 5, moneda: 'MXN' }]);
  assert.equal('condiciones_credito' in altaDe(clienteVacio(), LIBRETA, []), false);
});
