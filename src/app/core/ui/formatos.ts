/** Money and dates as they are written in Mexico. A date without a time is that calendar day wherever one is. */

const SOLO_FECHA = /^\d{4}-\d{2}-\d{2}$/;
const monedas = new Map<string, Intl.NumberFormat>();

/** Kept, because making a format takes far longer than using it. */
function formatoDe(moneda: string, currencyDisplay: 'symbol' | 'code'): Intl.NumberFormat {
  const clave = `${moneda} ${currencyDisplay}`;
  let formato = monedas.get(clave);
  if (!formato) {
    const esCodigo = /^[A-Z]{3}$/.test(moneda);
    formato = new Intl.NumberFormat(
      'es-MX',
      esCodigo
        ? { style: 'currency', currency: moneda, currencyDisplay }
        : { minimumFractionDigits: 2, maximumFractionDigits: 2 },
    );
    monedas.set(clave, formato);
  }
  return formato;
}

/** An amount with its currency; "—" when there is none. The server sends some amounts as text. */
export function dinero(
  valor: number | string | null | undefined,
  moneda: string | null = 'MXN',
  nombre: 'symbol' | 'code' = 'symbol',
): string {
  const monto = valor === '' || valor == null ? NaN : Number(valor);
  return Number.isFinite(monto) ? formatoDe(moneda || 'MXN', nombre).format(monto) : '—';
}

const dos = (n: number): string => String(n).padStart(2, '0');

/** Reads a text of the server; a date-only one as that day's local midnight. */
export const fechaLocal = (texto: string): Date =>
  new Date(SOLO_FECHA.test(texto) ? `${texto}T00:00:00` : texto);

const leer = (value: Date | string): Date => (typeof value === 'string' ? fechaLocal(value) : value);

/** "dd/MM/yyyy" of the local day; "" for what is no date. */
export function formatFecha(value: Date | string): string {
  const fecha = leer(value);
  return Number.isNaN(fecha.getTime())
    ? ''
    : `${dos(fecha.getDate())}/${dos(fecha.getMonth() + 1)}/${fecha.getFullYear()}`;
}

/** "dd/MM/yyyy HH:mm" of the local clock. */
export function formatFechaHora(value: Date | string): string {
  const fecha = leer(value);
  const dia = formatFecha(fecha);
  return dia && `${dia} ${dos(fecha.getHours())}:${dos(fecha.getMinutes())}`;
}

/** The local calendar day of a moment, "yyyy-MM-dd", as the server takes it. */
export const diaDe = (fecha: Date): string =>
  `${String(fecha.getFullYear()).padStart(4, '0')}-${dos(fecha.getMonth() + 1)}-${dos(fecha.getDate())}`;

export const hoyLocal = (): string => diaDe(new Date());
