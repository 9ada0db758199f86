/*
 * Sells through the till's own screen in the browser and then asks the server what it holds, so
 * that a notice on the page is not the only proof. A hook signs in before each test; nuevaVenta
 * opens the form, and producto, cobrar and vende carry a sale through it. cambios records what the
 * page sends, often to be compared with TRES, and must be called before the presses it is to see.
 * Delays, refusals and lost answers are set on routes ahead of the action they disturb. One piece
 * of the sample product comes to 132.24, the figure behind many sums below.
 */
import type { Page, Route } from '@playwright/test';
import { expect, pierdeRespuesta, sinBarreras, test } from './talvex.ts';

const MAZO = 'Mazo de hule 16 oz';

interface Venta {
  id: string;
  folio: string;
  estado: string;
  total: number;
  monto_recibido: number | null;
}

/** What the server holds, asked with the page's own session. */
async function pide<T>(page: Page, ruta: string): Promise<T> {
  // The token exists only once the page is signed in, so this cannot be called before entra has
  // finished.
  const token = await page.evaluate(() => sessionStorage.getItem('token'));
  const respuesta = await page.request.get(`/pos_server/${ruta}`, {
    headers: { Authorization: `Bearer ${token}` },
  });
  // The status is not looked at and the cast checks nothing: a refused request shows up later, as
  // a missing field in the caller.
  return (await respuesta.json()) as T;
}
/** Today's sales, the newest first. */
async function ventas(page: Page): Promise<Venta[]> {
  // The Swedish locale writes dates as YYYY-MM-DD. The zone matters in the evening: at 02:00 UTC
  // on 5 March it is still 4 March in Mexico City, and the UTC date would leave out the sale just
  // made.
  const hoy = new Date().toLocaleDateString('sv', { timeZone: 'America/Mexico_City' });
  return (await pide<{ ventas: Venta[] }>(page, `ventas?fecha_inicio=${hoy}`)).ventas;
}

/** A barcode reader: a key every 2 ms and Enter at the end, however slow this machine is. */
async function lee(page: Page, codigo: string): Promise<void> {
  // The DevTools protocol, which needs a Chromium browser, lets each key carry its own timestamp,
  // so the keys claim to be 2 ms apart even if sending them takes longer. It counts in seconds,
  // hence the division and the 0.002. A code of 13 digits and its Enter end 28 ms after the start.
  const cdp = await page.context().newCDPSession(page);
  let timestamp = Date.now() / 1000;
  for (const key of [...codigo, 'Enter']) {
    const text = key === 'Enter' ? '\r' : key;
    timestamp += 0.002;
    await cdp.send('Input.dispatchKeyEvent', { type: 'keyDown', key, text, timestamp });
    await cdp.send('Input.dispatchKeyEvent', { type: 'keyUp', key, timestamp });
  }
  await cdp.detach();
}

/** The changes that the page asks of sales, as "POST ventas", "PATCH confirmar". */
function cambios(page: Page): string[] {
  // The caller gets this same array and it goes on growing, so it is to be compared after the page
  // has shown that the work is done.
  const vistos: string[] = [];
  page.on('request', (peticion) => {
    const ruta = new URL(peticion.url()).pathname;
    if (peticion.method() !== 'GET' && ruta.includes('/ventas')) {
      vistos.push(`${peticion.method()} ${ruta.split('/').at(-1)}`);
    }
  });
  return vistos;
}
/**
 * The order is part of the check: a sale is created as a draft, then confirmed, then paid, and a
 * repeated or missing step makes the comparison fail.
 */
const TRES = ['POST ventas', 'PATCH confirmar', 'PATCH pagar'];

const buscador = (page: Page) => page.getByRole('searchbox', { name: 'Buscar por nombre' });
const cobrar = (page: Page) => page.getByRole('button', { name: 'Cobrar y continuar' });
const registrada = (page: Page) => page.getByText(/Venta V-\d+ registrada y pagada correctamente/);
/** The notice goes by itself after a few seconds, so the wait for it begins before the press. */
const vende = (page: Page) => Promise.all([registrada(page).waitFor(), cobrar(page).click()]);
/**
 * Looks for a button with an element inside whose whole text is the product's name. Buttons named
 * Detalles de or Eliminar plus that name are therefore not taken for it.
 */
const producto = (page: Page) =>
  page.getByRole('button').filter({ has: page.getByText(MAZO, { exact: true }) });

async function nuevaVenta(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Nueva venta' }).click();
  // Waiting for the focus matters to tests that type straight away, as their first letters would
  // otherwise go nowhere.
  await expect(buscador(page)).toBeFocused();
}

test.beforeEach(async ({ page, entra }) => {
  // Has to come before entra, since an init script takes effect only on pages loaded after it is
  // added.
  await page.addInitScript(() => localStorage.setItem('menu_option', 'ventas'));
  await entra();
});

test('a quick cash sale gives change, a receipt on one page, and is ready for the next', async ({ page }) => {
  const pedidos = cambios(page);
  await nuevaVenta(page);
  await producto(page).click();
  // 1,000.50 - 132.24 = 868.26, which also shows that the comma is read as a thousands separator.
  await page.getByLabel('Paga con').fill('1,000.50');
  await expect(page.getByText('Cambio a entregar')).toContainText('$868.26');
  await sinBarreras(page);

  // The second click falls while the first is being handled and must not sell again: pedidos still
  // has to equal TRES.
  await cobrar(page).dblclick();
  await page.getByRole('button', { name: 'Generar ticket' }).click();
  expect(pedidos).toEqual(TRES);
  const [venta] = await ventas(page);
  expect(venta).toMatchObject({ estado: 'pagada', total: 132.24 });

  const recibo = page.getByRole('article');
  await expect(recibo).toContainText(venta!.folio);
  await expect(recibo).toContainText('Cambio: $868.26');
  for (const width of ['58mm', '80mm']) {
    // latin1 turns each byte into one character, so the PDF can be searched as text. The word
    // boundary keeps /Pages, the node that groups the pages, out of the count.
    const pdf = (await page.pdf({ width, height: '150mm' })).toString('latin1');
    expect(pdf.match(/\/Type\s*\/Page\b/g), width).toHaveLength(1);
  }
  await page.emulateMedia({ media: 'print' });
  await expect(page.getByText('Enviar por correo')).toBeHidden();
  await expect(buscador(page)).toBeHidden();
  await expect(recibo).toBeVisible();
  // Back to the screen styles, because the search box is hidden in print and is expected to take
  // the focus next.
  await page.emulateMedia({ media: 'screen' });

  await page.keyboard.press('Escape');
  await expect(buscador(page)).toBeFocused();
  await expect(page.getByText('Sin partidas agregadas')).toBeVisible();
});

test('money that is missing is asked about; a card needs no change', async ({ page }) => {
  const pedidos = cambios(page);
  await nuevaVenta(page);
  await producto(page).click();
  // 132.24 - 100 leaves the 32.24 that the dialog has to name.
  await page.getByLabel('Paga con').fill('100');
  await cobrar(page).click();
  await expect(page.getByRole('alertdialog', { name: 'Falta por cobrar' })).toContainText('$32.24');
  await page.getByRole('button', { name: 'Cancelar' }).click();
  // Enter in the field opens the question and a second Enter closes it without selling, so a
  // cashier who presses it twice by habit does not accept a short payment. The empty pedidos
  // confirms it.
  await page.getByLabel('Paga con').press('Enter');
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alertdialog')).toBeHidden();
  expect(pedidos).toEqual([]);

  await page.getByRole('button', { name: 'Tarjeta de crédito' }).click();
  await expect(page.getByText('Sin cambio — se cobra el monto exacto.')).toBeVisible();
  // The wait begins before the click, or a quick request could pass unseen.
  const confirmacion = page.waitForRequest(/confirmar/);
  await cobrar(page).click();
  expect((await confirmacion).postDataJSON()).toMatchObject({ turno_caja_id: null });
  await expect(registrada(page)).toBeVisible();
  expect(pedidos).toEqual(TRES);
});

test('an amount that says nothing certain is not sold, and its field says why', async ({ page }) => {
  const pedidos = cambios(page);
  await nuevaVenta(page);
  await producto(page).click();
  await page.getByRole('button', { name: `Detalles de ${MAZO}` }).click();
  // Each row gives a field, texts it must refuse, a good value, and the reasons it may show. 150
  // and -3 lie outside the range of a percentage, 12.555 has a decimal too many, and 12,34,5 has
  // commas where no thousands separator can stand.
  for (const [campo, textos, bueno, razon] of [
    ['Desc. %', ['150', '-3', '12.555'], '10', /Lo más|Lo menos|Escribe un número/],
    ['Precio', ['', '12,34,5'], '100', /obligatorio|Escribe el monto/],
    ['Paga con', ['12,34,5'], '200', /Escribe el monto/],
  ] as const) {
    const entrada = page.getByLabel(campo);
    for (const texto of textos) {
      await entrada.fill(texto);
      await entrada.blur();
      await expect(cobrar(page)).toBeDisabled();
      await expect(page.getByText(razon)).toBeVisible();
      // The shortcut is tried as well as the button, since it is a second way to reach the sale.
      await page.keyboard.press('F9');
      await expect(page.getByRole('dialog')).toBeHidden();
    }
    // A good value is left behind so that the next field is the only one at fault when its turn
    // comes.
    await entrada.fill(bueno);
  }
  expect(pedidos).toEqual([]);
  await vende(page);
  // 100 less 10 % is 90, and 16 % VAT makes it 104.40, which the 200 handed over covers.
  expect((await ventas(page))[0]).toMatchObject({ estado: 'pagada', total: 104.4 });
});

test('a new service asks for its name and price, and the next sale begins with its lines closed', async ({
  page,
}) => {
  await nuevaVenta(page);
  await page.getByRole('button', { name: 'Agregar servicio' }).click();
  await expect(page.getByLabel('Nombre del servicio')).toBeFocused();
  // Typed at a person's pace of 60 ms a key, far from the 2 ms that lee uses for a barcode reader.
  await page.keyboard.type('Corte de llave', { delay: 60 });
  await page.getByLabel('Precio').fill('33.33');
  await page.getByLabel('Desc. %').fill('12.5');
  await page.getByRole('button', { name: 'Tarjeta de crédito' }).click();
  await vende(page);
  // 33.33 less 12.5 % is 29.16375, and with 16 % VAT 33.82995, so 33.83. Rounding to 29.16 before
  // the tax gives the same.
  expect((await ventas(page))[0]).toMatchObject({ estado: 'pagada', total: 33.83 });
  await producto(page).click();
  await expect(page.getByRole('button', { name: `Eliminar ${MAZO}` })).toBeVisible();
  // The service's price field was open in the sale before; the line added now must not inherit
  // that.
  await expect(page.getByLabel('Precio')).toBeHidden();
});

test('the keyboard alone sells, and keys held down or pressed twice sell once', async ({ page }) => {
  const pedidos = cambios(page);
  // Holds the confirmation for half a second, so that the second Enter and the F9 further down
  // arrive while the sale is still under way.
  await page.route('**/confirmar', tarda(500));
  await nuevaVenta(page);
  // Nothing has been added yet, so the shortcut has no sale to confirm.
  await page.keyboard.press('F9');
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.keyboard.type(MAZO, { delay: 60 });
  await producto(page).press('Enter');
  await page.keyboard.down('F9');
  // A second down without an up is what a held key sends: a repeat of the same press.
  await page.keyboard.down('F9');
  await page.keyboard.up('F9');
  const dialogo = page.getByRole('dialog', { name: 'Confirmar venta' });
  await expect(dialogo.getByLabel('Paga con')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(dialogo).toBeHidden();

  await page.keyboard.press('F9');
  await page.keyboard.type('200', { delay: 60 });
  // 200 - 132.24 = 67.76. Waiting for it makes sure that the amount has been taken in before Enter
  // is pressed.
  await expect(dialogo).toContainText('$67.76');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await page.keyboard.press('F9');
  await expect(registrada(page)).toBeVisible();
  await expect(buscador(page)).toBeFocused();
  expect(pedidos).toEqual(TRES);
});

/** The product's barcode, as the server holds it. */
async function codigoDeBarras(page: Page): Promise<string> {
  const { productos } = await pide<{ productos: { valores: Record<string, string> }[] }>(
    page,
    `ventas/productos-paginados/suc-centro?page=0&pageSize=5&q=${encodeURIComponent(MAZO)}`,
  );
  const codigo = productos[0]!.valores['Código de barras']!;
  // Checked here so that a product without a proper code fails at once and not as a puzzling
  // reading later.
  expect(codigo).toMatch(/^\d{13}$/);
  return codigo;
}
/**
 * Test bodies run after the whole module has loaded, so the tests above this line can use the
 * constant too.
 */
const tarda = (milisegundos: number) => async (ruta: Route) => {
  await new Promise((sigue) => setTimeout(sigue, milisegundos));
  await ruta.continue();
};

test('a barcode reader adds its product wherever the focus is', async ({ page }) => {
  await nuevaVenta(page);
  const codigo = await codigoDeBarras(page);
  const cantidad = producto(page).locator('..');

  await lee(page, codigo);
  await expect(cantidad).toContainText('1');
  await page.getByLabel('Paga con').focus();
  await lee(page, codigo);
  // Two pieces, 2 x 132.24. The field that had the focus must be empty again, or the digits of the
  // code would stand there as money received.
  await expect(page.getByText('$264.48').first()).toBeVisible();
  await expect(page.getByLabel('Paga con')).toHaveValue('');
  // The reader's closing Enter would normally press a focused button. Here it may only add the
  // third piece, 3 x 132.24 = 396.72, and must not start the payment.
  await cobrar(page).focus();
  await lee(page, codigo);
  await expect(page.getByText('$396.72').first()).toBeVisible();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('a fast cashier loses nothing: what was read before the press is sold, what is read after it comes next', async ({
  page,
}) => {
  await nuevaVenta(page);
  const codigo = await codigoDeBarras(page);
  await page.getByRole('button', { name: 'Tarjeta de crédito' }).click();
  // With lookups held for 500 ms, the press on Cobrar comes before either product is known. The
  // sale has to wait for both, hence 264.48.
  await page.route(`**/productos-paginados/**q=${codigo}*`, tarda(500));
  await page.route('**/confirmar', tarda(800));
  await lee(page, codigo);
  await lee(page, codigo);
  const confirma = page.waitForRequest('**/confirmar');
  await cobrar(page).click();
  // Once the confirmation has been requested the sale is settled, so the code read from here on
  // belongs to the next one. The 800 ms delay leaves time for that reading.
  await confirma;
  await lee(page, codigo);
  await expect(registrada(page)).toBeVisible();
  expect((await ventas(page))[0]).toMatchObject({ estado: 'pagada', total: 264.48 });
  await expect(page.getByText('$132.24').first()).toBeVisible();

  // This code brings no product. The first press must say so in place of selling; the second goes
  // ahead with the one piece already read, 132.24.
  await lee(page, '7500000000000');
  await cobrar(page).click();
  await expect(page.getByText('Un código leído no entró en la venta.')).toBeVisible();
  await cobrar(page).click();
  await expect(page.getByText('Sin partidas agregadas')).toBeVisible();
  expect((await ventas(page))[0]).toMatchObject({ estado: 'pagada', total: 132.24 });
});

test.describe('when something fails', () => {
  // Answers in the server's place, so the request never gets there and nothing is stored for that
  // step.
  const falla = (status: number, message?: string) => (ruta: Route) =>
    ruta.fulfill({ status, json: message ? { message } : {} });

  // Runs after the hook at the top of the file, so the page is already signed in. Each test here
  // starts with one piece, to be paid by card.
  test.beforeEach(async ({ page, errores }) => {
    errores.tolera(/Failed to load resource/);
    await nuevaVenta(page);
    await producto(page).click();
    await page.getByRole('button', { name: 'Tarjeta de crédito' }).click();
  });

  test('a refused sale stays in the form and says why', async ({ page }) => {
    // Refuses the first request only, so the same form can then be sold for real by vende.
    await page.route('**/ventas', falla(409, 'Stock insuficiente: quedan 2.'), { times: 1 });
    await cobrar(page).click();
    await expect(page.getByText('Stock insuficiente para uno o más productos.')).toBeVisible();
    await vende(page);
  });

  // The state left behind is that of the last step that went through: failing at confirmar leaves
  // the draft, and failing at pagar leaves the sale confirmed but unpaid.
  for (const [paso, estado] of [
    ['confirmar', 'borrador'],
    ['pagar', 'confirmada'],
  ] as const) {
    test(`a sale that breaks off at "${paso}" shows as the server left it`, async ({ page }) => {
      await page.route(`**/${paso}`, falla(500));
      await cobrar(page).click();
      await expect(page.getByText('No se pudo guardar la venta.')).toBeVisible();
      const [venta] = await ventas(page);
      expect(venta).toMatchObject({ estado });
      await expect(page.getByText(venta!.folio).first()).toBeVisible();
    });
  }

  test('a sale whose answer is lost is kept, and trying again does not double it', async ({ page }) => {
    // Counted beforehand, since earlier tests may have sold today; what has to hold is one sale
    // more, not one in all.
    const antes = (await ventas(page)).length;
    await pierdeRespuesta(page, '**/ventas');
    await cobrar(page).click();
    await expect(page.getByText(/No se pudo guardar la venta\..*no se duplicará/)).toBeVisible();

    // This time a request never arrives and the last answer is lost: the sale is paid, and the till knows.
    await page.route('**/confirmar', (ruta) => ruta.abort(), { times: 1 });
    await pierdeRespuesta(page, '**/pagar');
    // One press has to pick up the sale already stored and get past both failures.
    await vende(page);
    const despues = await ventas(page);
    expect(despues).toHaveLength(antes + 1);
    expect(despues[0]).toMatchObject({ estado: 'pagada' });
  });

  test('a sale given up is not taken for the same one of the next customer', async ({ page }) => {
    await pierdeRespuesta(page, '**/ventas');
    await cobrar(page).click();
    await expect(page.getByText(/no se duplicará/)).toBeVisible();
    await page.getByRole('button', { name: 'Volver' }).click();
    await nuevaVenta(page);
    await producto(page).click();
    await page.getByRole('button', { name: 'Tarjeta de crédito' }).click();
    await vende(page);
    // Newest first: the new customer's sale is paid and the one given up remains a draft. Had the
    // form gone on with the old sale, no such draft would be left beside it.
    expect((await ventas(page)).slice(0, 2).map(({ estado }) => estado)).toEqual(['pagada', 'borrador']);
  });

  test('leaving the screen does not leave the sale half made', async ({ page }) => {
    // Keeps the sale between its creation and its confirmation while the screen is left.
    await page.route('**/confirmar', tarda(700));
    await cobrar(page).click();
    await page.getByRole('navigation').getByText('Inicio').first().click();
    await expect(registrada(page)).toBeVisible();
    expect((await ventas(page))[0]).toMatchObject({ estado: 'pagada' });
  });
});

test("a cashier's day: yesterday's shift closed, today's opened, a sale, the drawer counted", async ({
  page,
  errores,
}) => {
  // Triples the time limit, as two shifts and a sale are a long way for a single test.
  test.slow();
  await nuevaVenta(page);
  await page.getByLabel('Sucursal').selectOption('Norte');
  await expect(page.getByText('Turno sin cerrar del')).toBeVisible();
  await page.getByRole('button', { name: 'Cerrarlo ahora' }).click();
  const cierre = page.getByRole('dialog', { name: 'Cerrar turno' });
  await expect(cierre).toContainText('Este turno de Norte quedó abierto desde el');
  await cierre.getByLabel('Monto de cierre').fill('12,34,5');
  await cierre.getByRole('button', { name: 'Cerrar turno' }).click();
  await expect(cierre.getByLabel('Monto de cierre')).toBeFocused();
  await cierre.getByLabel('Monto de cierre').fill('1,500');
  await cierre.getByRole('button', { name: 'Cerrar turno' }).click();

  await expect(page.getByText('Abre tu turno para vender')).toBeVisible();
  await page.getByLabel('Fondo inicial').fill('500');
  errores.tolera(/ERR_FAILED/);
  // The first attempt ends in an error, and pressing the button again must still lead to one
  // active shift.
  await pierdeRespuesta(page, '**/caja/abrir');
  await page.getByRole('button', { name: 'Abrir turno' }).dblclick();
  await expect(page.getByText('No se pudo abrir el turno.')).toBeVisible();
  await page.getByRole('button', { name: 'Abrir turno' }).click();
  await expect(page.getByText('Turno activo')).toBeVisible();

  // Takes whatever product this branch has in stock: a figure that starts with 1 to 9 leaves out
  // zero. Its price is not known here, so the payment below is made large enough for any.
  await page
    .getByRole('button')
    .filter({ hasText: /Stock: [1-9]/ })
    .first()
    .click();
  await page.getByLabel('Paga con').fill('100000');
  await vende(page);
  const [venta] = await ventas(page);

  await page.getByRole('button', { name: 'Cerrar turno' }).click();
  // The drawer should hold the opening 500 plus the sale, so 490 plus the sale is ten short. For a
  // sale of 132.24 that means entering 622.24 against 632.24, a difference of -10.
  await cierre.getByLabel('Monto de cierre').fill((490 + venta!.total).toFixed(2));
  await cierre.getByRole('button', { name: 'Cerrar turno' }).click();
  await expect(page.getByText('Turno cerrado correctamente.')).toBeVisible();
  const { turnos } = await pide<{ turnos: { diferencia: number }[] }>(page, 'caja/turnos/suc-norte');
  expect(turnos[0]).toMatchObject({ diferencia: -10 });
});

test('without quick sale the customer comes second, and a sale on credit in dollars waits as a draft', async ({
  page,
}) => {
  const pedidos = cambios(page);
  await nuevaVenta(page);
  await producto(page).click();
  await page.getByLabel('Moneda').selectOption('USD');
  await page.getByRole('button', { name: 'Tarjeta de crédito' }).click();
  await page.getByText('Venta rápida').click();
  await page.getByRole('button', { name: 'Siguiente', exact: true }).click();

  const elige = async (cliente: string) => {
    await page.getByPlaceholder('Buscar cliente').fill(cliente);
    await page.getByRole('option', { name: cliente }).click();
  };
  const credito = page.getByLabel('Venta/Cotización a crédito');
  // Credit needs someone who owes it, so the box stays closed until a customer is chosen.
  await expect(credito).toBeDisabled();
  await page.getByRole('button', { name: 'Público general (sin cliente)' }).click();
  await elige('Grupo Obras Cuatro Vientos');
  await credito.check();
  // Clearing the customer has to clear the credit too, or the sale would stay on credit with
  // nobody to owe it.
  await page.getByRole('button', { name: 'Limpiar', exact: true }).click();
  await expect(credito).not.toBeChecked();
  await page.getByRole('button', { name: 'Público general (sin cliente)' }).click();
  await elige('Grupo Obras Cuatro Vientos');
  await credito.check();
  expect(pedidos).toEqual([]);

  await page.getByRole('button', { name: 'Confirmar y vender' }).click();
  await expect(page.getByText('Venta guardada como borrador')).toBeVisible();
  // Unlike TRES it stops after the first step, with no confirmation and no payment.
  expect(pedidos).toEqual(['POST ventas']);
  const [venta] = await ventas(page);
  expect(venta).toMatchObject({ estado: 'borrador', es_credito: true, moneda: 'USD' });
  // The piece costs 132.24 in pesos, so a total under 20 shows that the amount was converted and
  // not just labelled USD.
  expect(venta!.total).toBeLessThan(20);
});

test.describe('on a phone', () => {
  // Applies to this group alone. hasTouch is required, as tap fails without it.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('products stay under the finger and the account is one tap away', async ({ page }) => {
    await page.getByRole('button', { name: 'Nueva venta' }).tap();
    await producto(page).scrollIntoViewIfNeeded();
    const antes = await producto(page).boundingBox();
    await producto(page).tap();
    await expect(page.getByRole('button', { name: 'Quitar uno' }).first()).toBeVisible();
    // Adding a piece must not push the product away, or a second tap would hit something else. Two
    // pixels allow for rounding; the wait above makes sure that the new button is already drawn.
    expect(Math.abs((await producto(page).boundingBox())!.y - antes!.y)).toBeLessThan(2);
    await page.getByText('Clavo para concreto 3"', { exact: true }).scrollIntoViewIfNeeded();
    await page.getByRole('button', { name: 'Ver la cuenta' }).tap();
    await expect(page.getByLabel('Paga con')).toBeInViewport();
    // The bar's big button means the sale at hand, and never an empty one in its place.
    await page.getByRole('button', { name: 'Cobrar', exact: true }).tap();
    await page.getByLabel('Paga con').fill('100000');
    const cambio = page.getByText('Cambio a entregar');
    // A ratio of 1 asks for the whole element in view; without it a sliver at the edge would do.
    await expect(cambio).toBeInViewport({ ratio: 1 });
    await cobrar(page).tap();
    await expect(registrada(page)).toBeInViewport({ ratio: 1 });
    await expect(cambio).toBeInViewport({ ratio: 1 });
  });
});
