import type { lectorProductos } from '../../data/campos-producto.ts';
import type { ProductoInventario } from '../../data/inventario.ts';

export type DimensionAbc = 'categoria' | 'producto';
export type ClaseAbc = 'A' | 'B' | 'C';

/** Up to which cumulative share of the value a row belongs to A and to B. */
export interface CriterioAbc {
  id: string;
  nombre: string;
  limiteA: number;
  limiteB: number;
}

export const ABC_CRITERIO_DEFAULT: CriterioAbc = {
  id: 'default',
  nombre: 'Estándar (80/95)',
  limiteA: 80,
  limiteB: 95,
};

export const criterioValido = ({ nombre, limiteA, limiteB }: Record<keyof CriterioAbc, unknown>): boolean =>
  String(nombre).trim() !== '' &&
  Number(limiteA) > 0 &&
  Number(limiteB) > Number(limiteA) &&
  Number(limiteB) < 100;

interface Partida {
  label: string;
  skus: number;
  unidades: number;
  valorTotal: number;
}
export interface FilaAbc extends Partida {
  porcentaje: number;
  acumulado: number;
  clase: ClaseAbc;
}

/** Adding up shares leaves a trace of error: 80 % reached in four steps is still 80 %. */
const TOLERANCIA = 1e-9;

/** Most valuable first; the cumulative share that decides includes the row itself. */
export function buildAbcRows(partidas: readonly Partida[], { limiteA, limiteB }: CriterioAbc): FilaAbc[] {
  const total = partidas.reduce((suma, { valorTotal }) => suma + valorTotal, 0);
  let acumulado = 0;
  return [...partidas]
    .sort((a, b) => b.valorTotal - a.valorTotal)
    .map((partida) => {
      const porcentaje = total > 0 ? (partida.valorTotal / total) * 100 : 0;
      acumulado += porcentaje;
      const dentro = (limite: number) => acumulado <= limite + TOLERANCIA;
      return {
        ...partida,
        porcentaje,
        acumulado,
        clase: dentro(limiteA) ? 'A' : dentro(limiteB) ? 'B' : 'C',
      };
    });
}

/** The value of the stock by product, or by the first category of each. */
export function partidasDe(
  productos: readonly ProductoInventario[],
  leer: ReturnType<typeof lectorProductos>,
  dimension: DimensionAbc,
): Partida[] {
  const partida = ({ valores }: ProductoInventario, label: string): Partida => {
    const unidades = leer.stock(valores);
    return { label, skus: 1, unidades, valorTotal: leer.precio(valores) * unidades };
  };
  if (dimension === 'producto')
    return productos.map((producto) => partida(producto, leer.nombre(producto.valores) || '—'));
  if (!leer.categoria) return [];
  const grupos = new Map<string, Partida>();
  for (const producto of productos) {
    const label = leer.categorias(producto.valores)[0] ?? 'Sin categoría';
    const nueva = partida(producto, label);
    const grupo = grupos.get(label);
    if (!grupo) grupos.set(label, nueva);
    else {
      grupo.skus += 1;
      grupo.unidades += nueva.unidades;
      grupo.valorTotal += nueva.valorTotal;
    }
  }
  return [...grupos.values()];
}

export function totalesAbc(filas: readonly FilaAbc[]) {
  const suma = (clave: 'skus' | 'unidades' | 'valorTotal', entre = filas) =>
    entre.reduce((total, fila) => total + fila[clave], 0);
  const valorTotal = suma('valorTotal');
  const clase = (letra: ClaseAbc) => {
    const suyas = filas.filter((fila) => fila.clase === letra);
    return {
      letra,
      count: suyas.length,
      pct: valorTotal > 0 ? (suma('valorTotal', suyas) / valorTotal) * 100 : 0,
    };
  };
  return {
    valorTotal,
    skus: suma('skus'),
    unidades: suma('unidades'),
    clases: (['A', 'B', 'C'] as const).map(clase),
  };
}
