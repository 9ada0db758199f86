import assert from 'node:assert/strict';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { mock, test } from 'node:test';
import type { CotizacionConLineas } from '../../src/app/sales/data/cotizacion.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { mostrador } from '../ventas/pruebas.ts';

async function conCotizacion(ajustes = {}) {
  const tienda = await mostrador(ajustes);
  const { db, pide } = tienda;
  const cuerpo = (cambios: object = {}) => ({
    sucursal_id: 's1',
    cliente_id: 'rosa',
    moneda: 'MXN',
    es_credito: false,
    forma_pago_sat: '03',
    iva_pct: 16,
    fecha_vencimiento: sumarDias(diaLocal(new Date()), 10),
    lineas: [
      {
        tipo: 'producto',
        inventario_id: 'martillo',
        nombre: 'Martillo de uña',
        cantidad: 2,
        precio_unitario: 90,
        descuento_pct: 10,
        iva_pct: 8,
      },
      {
        tipo: 'servicio',
        nombre: 'Afilado',
        descripcion: 'En dos días',
        cantidad: 1,
        precio_unitario: 50,
        iva_pct: 16,
      },
    ],
    ...cambios,
  });
  const darCorreo = () => {
    const rosa = clientes(db).porId('rosa')!;
    const correo = {
      id: 'c',
      tipo: 'correo',
      valor: 'rosa@correo.example',
      es_predeterminado: true,
    } as const;
    clientes(db).guardar({ ...rosa, contactos: [{ ...correo, direccion_id: '' }] });
  };
  const cotiza = async (cambios: object = {}): Promise<CotizacionConLineas> =>
    (await pide('POST', 'cotizaciones', cuerpo(cambios))).json().cotizacion;
  const lee = async ({ id }: { id: string }): Promise<CotizacionConLineas> =>
    (await pide('GET', `cotizaciones/${id}`)).json().cotizacion;
  const paso = (cotizacion: { id: string }, nombre: string, datos: object = {}) =>
    pide('POST', `cotizaciones/${cotizacion.id}/${nombre}`, datos);
  const publica = (
    metodo: 'GET' | 'POST',
    { token_publico }: CotizacionConLineas,
    resto = '',
    datos?: object,
  ) => pide(metodo, `public/cotizacion/${token_publico}${resto}`, datos, null);
  return { ...tienda, cuerpo, darCorreo, cotiza, lee, paso, publica };
}

test('an offer is sent, accepted by its link and becomes a sale that says what was accepted', async () => {
  const { app, duena, buzon, pide, darCorreo, cotiza, lee, paso, publica, producto } = await conCotizacion();
  const cotizacion = await cotiza();
  assert.deepEqual(
    [
      cotizacion.folio,
      cotizacion.subtotal,
      cotizacion.descuento_total,
      cotizacion.iva_total,
      cotizacion.total,
    ],
    ['COT-00001', 230, 18, 20.96, 232.96],
  );
  assert.equal((await publica('GET', cotizacion)).statusCode, 404);

  // Without an address nothing goes out, and the quote stays a draft.
  assert.match((await paso(cotizacion, 'enviar')).json().message, /no tiene email/);
  assert.equal((await lee(cotizacion)).estado, 'borrador');
  darCorreo();
  for (let vez = 0; vez < 2; vez++) {
    const respuesta = await app.inject({
      method: 'POST',
      url: `/pos_server/cotizaciones/${cotizacion.id}/enviar`,
      headers: { authorization: `Bearer ${duena}`, 'idempotency-key': 'una' },
      payload: { enviar_email: true },
    });
    assert.equal(respuesta.json().cotizacion.estado, 'enviada');
  }
  assert.equal(buzon.cartas.length, 1);
  assert.match(buzon.cartas[0]!.texto, new RegExp(`/cotizacion/${cotizacion.token_publico}`));
  assert.equal(buzon.cartas[0]!.adjuntos![0]!.contenido.subarray(0, 5).toString(), '%PDF-');
  assert.equal((await pide('PATCH', `cotizaciones/${cotizacion.id}`, {})).statusCode, 400);

  await pide('GET', `public/cotizacion/${cotizacion.token_publico}`);
  assert.equal((await lee(cotizacion)).estado, 'enviada');
  const vista = (await publica('GET', cotizacion)).json().cotizacion;
  assert.deepEqual(
    [vista.estado, vista.total, vista.id, vista.token_publico],
    ['vista', 232.96, undefined, undefined],
  );
  assert.equal((await publica('POST', cotizacion, '/aceptar', {})).statusCode, 200);
  assert.equal((await publica('POST', cotizacion, '/rechazar', {})).statusCode, 409);
  assert.match(buzon.cartas.at(-1)!.asunto, /aceptó la cotización COT-00001/);

  producto('martillo', 'Martillo de uña', 0, 140);
  assert.equal((await paso(cotizacion, 'convertir', { turno_caja_id: null })).statusCode, 200);
  assert.match((await paso(cotizacion, 'convertir')).json().message, /ya se convirtió/);
  assert.equal((await paso(cotizacion, 'cancelar')).statusCode, 409);
  const { venta } = (await pide('GET', `ventas/${(await lee(cotizacion)).venta_id}`)).json();
  assert.deepEqual(
    [venta.estado, venta.total, venta.lineas[1].descripcion],
    ['borrador', 232.96, 'En dos días'],
  );
  const [martillo] = venta.lineas;
  assert.deepEqual([martillo.precio_unitario, martillo.descuento_pct, martillo.iva_pct], [90, 10, 8]);
});

test('an offer can be accepted until the end of its last day where the branch is', async () => {
  const hora = (texto: string) => new Date(`${texto}-06:00`).getTime();
  mock.timers.enable({ apis: ['Date'], now: hora('2026-03-14T12:00') });
  try {
    const { cotiza, lee, paso, publica } = await conCotizacion();
    const [primera, segunda] = [
      await cotiza({ fecha_vencimiento: '2026-03-15' }),
      await cotiza({ fecha_vencimiento: '2026-03-15' }),
    ];
    for (const una of [primera, segunda]) await paso(una, 'enviar', { enviar_email: false });
    mock.timers.setTime(hora('2026-03-15T23:30'));
    assert.equal((await publica('POST', primera, '/aceptar', {})).statusCode, 200);
    mock.timers.setTime(hora('2026-03-16T00:05'));
    assert.equal((await publica('POST', segunda, '/aceptar', {})).statusCode, 409);
    assert.equal((await publica('GET', segunda)).json().cotizacion.estado, 'expirada');
    assert.deepEqual([(await lee(primera)).estado, (await lee(segunda)).estado], ['aceptada', 'expirada']);
    const tarde = await cotiza({ fecha_vencimiento: '2026-03-15' });
    assert.match((await paso(tarde, 'enviar')).json().message, /ya pasó/);
  } finally {
    mock.timers.reset();
  }
});

test('a cancelled quote has no link any more', async () => {
  const { cotiza, paso, publica } = await conCotizacion();
  const cotizacion = await cotiza();
  await paso(cotizacion, 'enviar', { enviar_email: false });
  assert.equal((await paso(cotizacion, 'cancelar')).json().cotizacion.estado, 'cancelada');
  assert.equal((await publica('GET', cotizacion)).statusCode, 404);
  assert.equal((await publica('POST', cotizacion, '/aceptar', {})).statusCode, 409);
});

test('a PDF changed by hand takes the place of the drawn one until the quote is saved anew', async () => {
  const datos = mkdtempSync(join(tmpdir(), 'talvex-'));
  try {
    const { pide, app, duena, cotiza, cuerpo } = await conCotizacion({ datos });
    const { id } = await cotiza();
    const vincula = (token_publico: string) =>
      pide('PATCH', `cotizaciones/${id}/diseno-pdf`, { token_publico });
    assert.equal((await vincula('inventado')).statusCode, 404);
    const hoja = {
      nombre: 'COT',
      formato_hoja: 'carta',
      ancho_pt: 612,
      alto_pt: 792,
      contenido: [{ objects: [] }],
    };
    assert.equal(
      (await pide('PUT', 'herramientas/pdf', { ...hoja, token_publico: 'mio' }, null)).statusCode,
      404,
    );
    const { diseno } = (await pide('PUT', 'herramientas/pdf', hoja, null)).json();
    assert.equal(
      (await vincula(diseno.token_publico)).json().cotizacion.diseno_pdf_token,
      diseno.token_publico,
    );

    const sube = (contenido: string) =>
      app.inject({
        method: 'PUT',
        url: `/pos_server/cotizaciones/${id}/diseno-pdf/archivo`,
        headers: { authorization: `Bearer ${duena}`, 'content-type': 'multipart/form-data; boundary=x' },
        payload: `--x\r\ncontent-disposition: form-data; name="archivo"; filename="diseno.pdf"\r\n\r\n${contenido}\r\n--x--\r\n`,
      });
    const pdf = async () => (await pide('GET', `cotizaciones/${id}/pdf`)).body;
    assert.equal((await sube('<html>')).statusCode, 400);
    assert.equal((await sube('%PDF-a mano')).statusCode, 200);
    assert.equal(await pdf(), '%PDF-a mano');
    assert.equal(
      (await pide('PATCH', `cotizaciones/${id}`, cuerpo())).json().cotizacion.diseno_pdf_token,
      null,
    );
    assert.notEqual(await pdf(), '%PDF-a mano');
    assert.match((await sube('%PDF-de antes')).json().message, /cambió/);
  } finally {
    rmSync(datos, { recursive: true });
  }
});

test('others’ quotes do not exist, and a discount needs its right unless a manager gave it', async () => {
  const { pide, entra, cotiza, cuerpo } = await conCotizacion();
  const { id } = await cotiza();
  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  const norte = entra({ id: 'norte', role: 'SECONDARY', permisos: ['cot.ver'], sucursales: ['s2'] });
  for (const quien of [ajena, norte])
    for (const ruta of [id, `${id}/pdf`])
      assert.equal((await pide('GET', `cotizaciones/${ruta}`, undefined, quien)).statusCode, 404);
  const permisos = ['cot.crear', 'cot.editar'];
  const luis = entra({ id: 'luis', role: 'SECONDARY', permisos, sucursales: ['s1'] });
  assert.equal((await pide('POST', 'cotizaciones', cuerpo(), luis)).statusCode, 403);
  assert.equal((await pide('PATCH', `cotizaciones/${id}`, cuerpo(), luis)).statusCode, 200);
  assert.equal(
    (await pide('PATCH', `cotizaciones/${id}`, cuerpo({ es_credito: true }), luis)).statusCode,
    403,
  );
  assert.match(
    (await pide('PATCH', `cotizaciones/${id}`, cuerpo({ sucursal_id: 's2' }))).json().message,
    /En Norte no hay/,
  );
});
