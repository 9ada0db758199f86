const formatos = new Map<string, Intl.DateTimeFormat>();

/** An unknown zone counts as Mexico City's. */
function formatoDe(zona: string): Intl.DateTimeFormat {
  let formato = formatos.get(zona);
  if (!formato) {
    try {
      formato = new Intl.DateTimeFormat('sv-SE', { timeZone: zona, dateStyle: 'short', timeStyle: 'medium' });
    } catch {
      formato = formatoDe('America/Mexico_City');
    }
    formatos.set(zona, formato);
  }
  return formato;
}

/** What calendar and clock show at an instant in that zone: "yyyy-MM-ddTHH:mm:ss". */
export const horaLocal = (instante: Date | string | number, zona = ''): string =>
  formatoDe(zona).format(new Date(instante)).replace(' ', 'T').padStart(19, '0');

/** The calendar day ("yyyy-MM-dd") of an instant for somebody in that zone. */
export const diaLocal = (instante: Date | string, zona = ''): string =>
  horaLocal(instante, zona).slice(0, 10);

/** "dd/mm/yyyy", as documents print a day, or an instant in that zone. */
export const fechaImpresa = (fecha: string, zona = ''): string =>
  (fecha.length === 10 ? fecha : diaLocal(fecha, zona)).split('-').reverse().join('/');

/** The instant at which clocks in that zone show a local time ("yyyy-MM-ddTHH:mm"). */
export function instanteDe(local: string, zona = ''): Date {
  const utc = Date.parse(`${local}Z`);
  const desfase = (instante: number) => Date.parse(`${horaLocal(instante, zona)}Z`) - instante;
  return new Date(utc - desfase(utc - desfase(utc)));
}

/** The instant at which a calendar day begins in that zone. */
export const inicioDelDia = (dia: string, zona = ''): Date => instanteDe(`${dia}T00:00`, zona);

export const sumarDias = (dia: string, dias: number): string =>
  new Date(Date.parse(`${dia}T00:00:00Z`) + dias * 86_400_000).toISOString().slice(0, 10);

/** Whether it is a day of the calendar, written "yyyy-MM-dd": "2026-02-31" is none. */
export const esDia = (texto: string): boolean => {
  if (!/^\d{4}-\d{2}-\d{2}$/.test(texto)) return false;
  const instante = Date.parse(`${texto}T00:00:00Z`);
  return !Number.isNaN(instante) && new Date(instante).toISOString().startsWith(texto);
};

/** A date field sends "0002" and "0020" on the way to the year 2026; clocks of other times know no such days. */
const acotar = (dia: string): string => (dia < '1900' ? '1900-01-01' : dia > '9998' ? '9998-01-01' : dia);

/** Bounds of `created_at`, both included, for the days of a filter; an empty side stays open. */
export const entreDias = (inicio?: string, fin?: string, zona = ''): [string | null, string | null] => [
  inicio ? inicioDelDia(acotar(inicio), zona).toISOString() : null,
  fin ? new Date(inicioDelDia(sumarDias(acotar(fin), 1), zona).getTime() - 1).toISOString() : null,
];
