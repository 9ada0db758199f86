import { computed, linkedSignal, signal } from '@angular/core';
import type { Signal, WritableSignal } from '@angular/core';
import { switchMap, tap, timer } from 'rxjs';
import type { Observable } from 'rxjs';
import { lectura } from '../http/lectura';
import type { Lectura } from '../http/lectura';
import type { Orden } from './orden';
import { ordenadas } from './orden';
import { sinAcentos } from './texto';

/**
 * What a list of records is asked for and what it shows; `app-barra-lista` and `app-tabla` take it whole. It lives in
 * the screen's store, so that search, filters, page and place are as one left them after a visit to a record.
 */
export interface Lista<T, F extends object = object> {
  readonly busqueda: WritableSignal<string>;
  /** One object, so that a form can be laid over it: `form(lista.filtros)`. */
  readonly filtros: WritableSignal<F>;
  readonly orden: WritableSignal<Orden | null>;
  readonly pagina: WritableSignal<number>;
  readonly porPagina: number;
  /** The rows of the page shown. */
  readonly filas: Signal<readonly T[]>;
  /** How many pass search and filters. */
  readonly total: Signal<number>;
  /** Whether "nothing" may only mean "nothing like that". */
  readonly filtrada: Signal<boolean>;
  readonly cargando: Signal<boolean>;
  readonly error: Signal<unknown>;
  /** Where one stood when a record was opened. */
  lugar: { alto: number; clave: unknown } | null;
  quitarFiltros(): void;
  recargar(): void;
}

/** The rows with `fila` as it is now; a new one comes first. */
export const poner = <T extends { id: string }>(filas: readonly T[], fila: T): T[] =>
  filas.some(({ id }) => id === fila.id)
    ? filas.map((una) => (una.id === fila.id ? fila : una))
    : [fila, ...filas];

interface Inicio<F> {
  /** The filters as they stand at first; "Quitar filtros" leads back here. */
  filtros?: F;
  orden?: Orden | null;
  porPagina?: number;
}

/** Search, filters, order and page. Whatever changes the question leads to its first page. */
function pregunta<F extends object>(
  { filtros: iniciales = {} as F, orden: primero = null, porPagina = 20 }: Inicio<F>,
  total: () => number,
  contexto: () => unknown = () => null,
) {
  const busqueda = signal('');
  const filtros = signal<F>(iniciales);
  const orden = signal<Orden | null>(primero);
  const buscado = computed(() => busqueda().trim());
  const hecha = computed(() => ({ b: buscado(), f: filtros(), o: orden(), c: contexto() }));
  const pagina = linkedSignal({
    source: () => ({ hecha: hecha(), ultima: Math.max(0, Math.ceil(total() / porPagina) - 1) }),
    // A list that got shorter shows its last page.
    computation: ({ hecha, ultima }, previa?: { source: { hecha: object }; value: number }): number =>
      previa?.source.hecha === hecha ? Math.min(previa.value, ultima) : 0,
  });
  const filtrada = computed(() => {
    const ahora = filtros();
    return buscado() !== '' || (Object.keys(ahora) as (keyof F)[]).some((k) => ahora[k] !== iniciales[k]);
  });
  const quitarFiltros = (): void => {
    busqueda.set('');
    filtros.set(iniciales);
  };
  return { busqueda, filtros, orden, pagina, porPagina, buscado, filtrada, quitarFiltros, lugar: null };
}

/**
 * A list that is whole in the browser:
 *
 *     readonly lista = listaLocal(this.clientes, {
 *       texto: (cliente) => [cliente.nombre, cliente.rfc],
 *       filtros: { activos: false },
 *       pasa: (cliente, { activos }) => !activos || cliente.activo,
 *     });
 */
export function listaLocal<T, F extends object = object>(
  origen: Pick<Lectura<readonly T[]>, 'cargando' | 'error' | 'recargar'> & { valor: Signal<readonly T[]> },
  opciones: Inicio<F> & {
    /** What the search looks into. */
    texto?: (fila: T) => readonly (string | null | undefined)[];
    pasa?: (fila: T, filtros: F) => boolean;
    /** What a column sorts by; the field named like it when absent. */
    valor?: (fila: T, columna: string) => unknown;
  } = {},
): Lista<T, F> & {
  /** The rows of all pages. */
  readonly todas: Signal<readonly T[]>;
} {
  const { texto = () => [], pasa = () => true, valor = (fila, id) => fila[id as keyof T] } = opciones;
  const { buscado, ...estado } = pregunta<F>(opciones, () => pasan().length);

  const enOrden = computed(() => ordenadas(origen.valor(), estado.orden(), valor));
  // Made once for all rows and only when somebody searches: folding accents is what costs.
  const textos = computed(
    () => new Map(origen.valor().map((fila) => [fila, sinAcentos(texto(fila).join('\n'))])),
  );
  const pasan: Signal<readonly T[]> = computed(() => {
    const busca = sinAcentos(buscado());
    const filtros = estado.filtros();
    return enOrden().filter((fila) => pasa(fila, filtros) && (!busca || textos().get(fila)!.includes(busca)));
  });
  const filas = computed(() => {
    const desde = estado.pagina() * estado.porPagina;
    return pasan().slice(desde, desde + estado.porPagina);
  });
  return {
    ...estado,
    filas,
    todas: pasan,
    total: computed(() => pasan().length),
    cargando: origen.cargando,
    error: origen.error,
    recargar: () => origen.recargar(),
  };
}

export interface PreguntaLista<F> {
  busqueda: string;
  filtros: F;
  orden: Orden | null;
  pagina: number;
  porPagina: number;
}

export interface PaginaDe<T> {
  filas: readonly T[];
  /** Of all pages. */
  total: number;
}

const PAUSA_AL_ESCRIBIR_MS = 250;

/**
 * A list that the server cuts into pages. The former rows stay until the next ones arrive:
 *
 *     readonly lista = listaServidor({
 *       de: () => this.inventarioId() || undefined,
 *       pide: ({ busqueda, pagina, porPagina }, id) => this.#api.getProductos(id, { busqueda, pagina, porPagina }),
 *     });
 *
 * `de` is what the list belongs to: another one starts afresh, undefined asks nothing.
 */
export function listaServidor<T, F extends object = object, C = true>(
  opciones: Inicio<F> & {
    de?: () => C | undefined;
    pide: (pregunta: PreguntaLista<F>, de: C) => Observable<PaginaDe<T>>;
  },
): Lista<T, F> {
  const de = opciones.de ?? (() => true as C);
  const total = signal(0);
  const { buscado, ...estado } = pregunta<F>(opciones, total, de);
  let anterior = '';

  const respuesta = lectura<{ pregunta: PreguntaLista<F>; de: C }, PaginaDe<T> | null>({
    de: () => {
      const dueno = de();
      if (dueno === undefined) return undefined;
      const { filtros, orden, pagina, porPagina } = estado;
      return {
        pregunta: {
          busqueda: buscado(),
          filtros: filtros(),
          orden: orden(),
          pagina: pagina(),
          porPagina,
        },
        de: dueno,
      };
    },
    pide: ({ pregunta, de }) => {
      const espera = pregunta.busqueda === anterior ? 0 : PAUSA_AL_ESCRIBIR_MS;
      anterior = pregunta.busqueda;
      const pide = opciones.pide(pregunta, de);
      return (espera ? timer(espera).pipe(switchMap(() => pide)) : pide).pipe(
        tap((pagina) => total.set(pagina.total)),
      );
    },
    inicial: null,
  });
  const mostrada = linkedSignal<
    { de: unknown; nueva: PaginaDe<T> | null; espera: boolean },
    PaginaDe<T> | null
  >({
    source: () => ({ de: de(), nueva: respuesta.valor(), espera: respuesta.cargando() }),
    computation: ({ de, nueva, espera }, previa) =>
      nueva ?? (espera && previa && previa.source.de === de ? previa.value : null),
  });
  return {
    ...estado,
    filas: computed(() => mostrada()?.filas ?? []),
    total: computed(() => mostrada()?.total ?? 0),
    cargando: respuesta.cargando,
    error: respuesta.error,
    recargar: respuesta.recargar,
  };
}
