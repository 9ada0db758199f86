import { esUnidadEntera } from '../../../core/referencias/catalogos.ts';
import type { UnidadMedida } from '../../../core/referencias/catalogos.ts';
import { categoriasDe, valorDe } from '../../data/campos-producto.ts';
import type { CampoInventario, ProductoInventario } from '../../data/inventario.ts';

/** How a field is filled in: by its name where the system reads it by name, else by its type. */
export type Editor =
  'imagen' | 'unidad' | 'categorias' | 'opcion' | 'texto' | 'numero' | 'moneda' | 'fecha' | 'booleano';

/**
 * What is being typed into one field; which part counts depends on its editor. Fields stand in a list, by position: they
 * may be called anything, "__proto__" included.
 */
export interface Entrada {
  texto: string;
  numero: number | null;
  si: boolean;
  nombres: readonly string[];
}

export function editorDe({ nombre, tipo, catalogo_codigo }: CampoInventario): Editor {
  if (/imagen/i.test(nombre)) return 'imagen';
  if (/unidad de medida/i.test(nombre)) return 'unidad';
  if (/categor/i.test(nombre)) return 'categorias';
  if (tipo === 'lista') return catalogo_codigo ? 'opcion' : 'texto';
  return tipo;
}

export const esStock = ({ nombre }: CampoInventario): boolean => nombre === 'Stock';

const numero = (valor: unknown): number | null =>
  valor == null || valor === '' || Number.isNaN(Number(valor)) ? null : Number(valor);

/** A field linked to a catalogue is edited by the id of its record. */
export function entradaDe(campo: CampoInventario, producto?: ProductoInventario): Entrada {
  const valor = producto && valorDe(producto.valores, campo.nombre);
  const id = producto?.valores_ids && valorDe(producto.valores_ids, campo.nombre);
  return {
    texto: String((editorDe(campo) === 'opcion' ? id : valor) ?? ''),
    numero: numero(valor),
    si: !!valor,
    nombres: categoriasDe(valor),
  };
}

/** The part of an entry that its field uses. */
export function parteDe(campo: CampoInventario): keyof Entrada {
  const editor = editorDe(campo);
  if (editor === 'categorias') return 'nombres';
  if (editor === 'booleano') return 'si';
  return editor === 'numero' || editor === 'moneda' ? 'numero' : 'texto';
}

const valorEnviado = (campo: CampoInventario, entrada: Entrada): unknown => entrada[parteDe(campo)];

/** No and 0 are values; blanks are none. */
export function estaVacia(campo: CampoInventario, entrada: Entrada): boolean {
  const valor = valorEnviado(campo, entrada);
  return valor === null || (Array.isArray(valor) ? !valor.length : String(valor).trim() === '');
}

/**
 * What was changed, by field name. Whatever the user left alone isn't sent: pieces sold while the form was open stay
 * sold, and what somebody else has corrected meanwhile stays corrected.
 */
export const valoresCambiados = (
  campos: readonly CampoInventario[],
  antes: readonly Entrada[],
  ahora: readonly Entrada[],
): Record<string, unknown> =>
  Object.fromEntries(
    campos.flatMap((campo, i) => {
      const [previo, valor] = [valorEnviado(campo, antes[i]), valorEnviado(campo, ahora[i])];
      return JSON.stringify(previo) === JSON.stringify(valor) ? [] : [[campo.nombre, valor]];
    }),
  );

/** Pieces have no halves: the stock rounded, or null when it may stay as it is. */
export function stockRedondeado(
  campos: readonly CampoInventario[],
  entradas: readonly Entrada[],
  unidades: readonly UnidadMedida[],
): number | null {
  const stock = entradas[campos.findIndex(esStock)]?.numero ?? null;
  return stock !== null && !Number.isInteger(stock) && cuentaPorEntero(campos, entradas, unidades)
    ? Math.round(stock)
    : null;
}

export const cuentaPorEntero = (
  campos: readonly CampoInventario[],
  entradas: readonly Entrada[],
  unidades: readonly UnidadMedida[],
): boolean =>
  esUnidadEntera(unidades, entradas[campos.findIndex(({ nombre }) => nombre === 'Unidad de medida')]?.texto);

const CORTOS: readonly Editor[] = ['numero', 'moneda', 'fecha', 'booleano'];

/** Short fields that follow one another share a line: where in it each stands. */
export function lugarEnLinea(campos: readonly CampoInventario[]): ('inicio' | 'fin' | null)[] {
  const lugares = campos.map((): 'inicio' | 'fin' | null => null);
  for (let i = 0; i < campos.length - 1; i++) {
    if (![campos[i], campos[i + 1]].every((campo) => CORTOS.includes(editorDe(campo)))) continue;
    lugares[i] = 'inicio';
    lugares[++i] = 'fin';
  }
  return lugares;
}
