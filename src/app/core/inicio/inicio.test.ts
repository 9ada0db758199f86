import assert from 'node:assert/strict';
import { it } from 'node:test';
import { tarjetas } from './tarjetas.ts';
import { hace, sinMensaje, sinNadaQueMostrar, sinPermisos } from './inicio-reglas.ts';

it('tells how long ago something happened', () => {
  const ahora = Date.parse('2026-03-10T12:00:00Z');
  const minuto = 60_000;
  const casos: [number, string, number?][] = [
    [-5 * minuto, 'NOW'],
    [0.5 * minuto, 'NOW'],
    [59 * minuto, 'MINUTES_AGO', 59],
    [60 * minuto, 'HOURS_AGO', 1],
    [24 * 60 * minuto - 1, 'HOURS_AGO', 23],
    [24 * 60 * minuto, 'ONE_DAY_AGO'],
    [48 * 60 * minuto - 1, 'ONE_DAY_AGO'],
    [48 * 60 * minuto, 'DAYS_AGO', 2],
  ];
  for (const [antes, clave, valor] of casos) {
    const [key, valores = {}] = hace(new Date(ahora - antes).toISOString(), ahora);
    assert.deepEqual([key, Object.values(valores)[0]], [`INICIO.TIME.${clave}`, valor]);
  }
});

it('tells an empty day from a user without rights', () => {
  const alDia = { mis_tareas_pendientes: { total: 0, registros: [] } };
  assert.deepEqual([sinPermisos({}), sinNadaQueMostrar({}, 0)], [true, true]);
  assert.deepEqual([sinPermisos(alDia), sinNadaQueMostrar(alDia, 0)], [false, true]);
  assert.equal(sinNadaQueMostrar(alDia, 1), false);
});

it('takes a read message out of the summary', () => {
  const mensaje = { id: 'm1', tipo: 'queja', mensaje: 'Llegó roto', created_at: '2026-03-10T12:00:00Z' };
  const con = (total: number) => ({ mensajes_catalogo: { total, registros: [mensaje] } });
  assert.deepEqual(sinMensaje(con(3), 'm1').mensajes_catalogo, { total: 2, registros: [] });
  assert.equal(sinNadaQueMostrar(sinMensaje(con(1), 'm1'), 0), true);
});

it('puts what is pending into cards', () => {
  const hoy = new Date().toISOString();
  const cotizacion = { total: '1250.5', cliente_nombre: 'Ana', fecha_vencimiento: '2026-03-09' };
  const [cotizaciones, catalogo, mensajes, tareas, fallidas, ...nada] = tarjetas(
    {
      ventas_borrador: { total: 0, registros: [] },
      cotizaciones_pendientes: {
        total: 5,
        registros: [
          { ...cotizacion, folio: 'C-1', vencida: true },
          { ...cotizacion, folio: 'C-2', vencida: false, cliente_nombre: '' },
        ],
      },
      cotizaciones_catalogo: {
        total: 1,
        registros: [{ folio: 'W-1', total: 20, moneda: 'USD', created_at: hoy }],
      },
      mensajes_catalogo: { total: 2, registros: [] },
      mis_tareas_pendientes: {
        total: 1,
        registros: [{ titulo: 'Contar tornillos', fecha_limite: '2026-03-10' }],
      },
    },
    [],
    [{ id: 'a1', titulo: 'Lote por caducar', updated_at: hoy, motivo: 'Sin correo' }],
    (clave) => clave,
  );
  assert.deepEqual(
    [cotizaciones!.pie, cotizaciones!.filas.map((fila) => [fila.monto, fila.detalle, fila.urgente])],
    [
      'Ver todas (5)',
      [
        ['$1,250.50', 'Ana · expiró 09/03', true],
        ['$1,250.50', 'vence 09/03', false],
      ],
    ],
  );
  assert.deepEqual(
    [catalogo!.destino, catalogo!.filas[0]!.monto, catalogo!.filas[0]!.detalle],
    [undefined, 'USD\u00a020.00', 'Visitante · INICIO.TIME.NOW'],
  );
  assert.deepEqual([mensajes!.total, mensajes!.filas], [2, []]);
  assert.equal(tareas!.filas[0]!.cuando, '10/03');
  assert.deepEqual([fallidas!.grave, fallidas!.filas[0]!.detalle, nada.length], [true, 'Sin correo', 0]);
});
