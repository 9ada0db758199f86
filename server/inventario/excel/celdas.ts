import type { CampoInventario } from '../../../src/app/inventory/data/inventario.ts';
import { UNIDADES } from '../../catalogos/catalogos.datos.ts';
import { esDia } from '../../fechas.ts';
import { plegar } from '../../texto.ts';

/** What a text in a cell stands for; undefined when it is none of that kind. */
const SI = new Set(['si', 'x', 'true', 'verdadero', 'yes', '1']);
const NO = new Set(['no', 'false', 'falso', '0']);

export function leerBooleano(valor: unknown): boolean | undefined {
  const texto = plegar(String(valor)).trim();
  return SI.has(texto) ? true : NO.has(texto) ? false : undefined;
}

/** "03/04/2026" is 3 April. */
export function leerFecha(valor: unknown): string | undefined {
  const texto = String(valor).trim();
  const partes = /^(\d{1,2})[/.-](\d{1,2})[/.-](\d{4}|\d{2})$/.exec(texto);
  const [, dia = '', mes = '', ano = ''] = partes ?? [];
  const fecha = partes ? `${ano.padStart(4, '20')}-${mes.padStart(2, '0')}-${dia.padStart(2, '0')}` : texto;
  return esDia(fecha) ? fecha : undefined;
}

/** "$ 1,250.50", "1.250,50", "12,5", "15 MXN". */
export function leerNumero(valor: unknown): number | undefined {
  if (typeof valor === 'number') return valor;
  let texto = String(valor).replace(/[\s$]|MXN|USD/gi, '');
  // The last mark is the decimal one; a lone comma before three digits groups thousands.
  if (/^-?\d{1,3}(\.\d{3})*,\d+$/.test(texto) && !/^-?\d{1,3},\d{3}$/.test(texto))
    texto = texto.replaceAll('.', '').replace(',', '.');
  else if (/^-?\d{1,3}(,\d{3})+(\.\d+)?$/.test(texto)) texto = texto.replaceAll(',', '');
  return /^-?(\d+\.?\d*|\.\d+)$/.test(texto) ? Number(texto) : undefined;
}

/** The unit of our own list that a shop writes as "PZA", "piezas" or "kgs". */
export function leerUnidad(valor: unknown): string | undefined {
  const texto = plegar(String(valor)).replaceAll('.', '').trim();
  const formas = [texto, texto.replace(/s$/, ''), texto.replace(/es$/, '')];
  return UNIDADES.find(({ nombre, abreviatura, codigo }) =>
    [nombre, abreviatura, codigo].some((suya) => suya && formas.includes(plegar(suya))),
  )?.nombre;
}

/** Our own export puts an apostrophe before texts that a spreadsheet would run as a formula. */
const texto = (valor: unknown) => String(valor).replace(/^'(?=[=+\-@\t\r])/, '');

const SEGUN_TIPO: Record<string, [(valor: unknown) => unknown, string]> = {
  numero: [leerNumero, 'un número'],
  moneda: [leerNumero, 'un importe'],
  fecha: [leerFecha, 'una fecha'],
  booleano: [leerBooleano, 'Sí ni No'],
};

/** The value of a cell for a field, or the reason why it has none. */
export function valorDeCelda(
  { nombre, tipo }: Pick<CampoInventario, 'nombre' | 'tipo'>,
  celda: unknown,
): { valor: unknown } | { motivo: string } {
  if (celda === null || celda === undefined || celda === '') return { valor: null };
  if (/categor/i.test(nombre)) {
    const nombres = texto(celda)
      .split(',')
      .map((uno) => uno.trim())
      .filter(Boolean);
    return { valor: [...new Set(nombres)] };
  }
  if (/unidad de medida/i.test(nombre)) return { valor: leerUnidad(celda) ?? texto(celda) };
  const [leer, queEs] = SEGUN_TIPO[tipo] ?? [texto, ''];
  const valor = leer(celda);
  return valor === undefined ? { motivo: `"${nombre}": «${String(celda)}» no es ${queEs}.` } : { valor };
}
