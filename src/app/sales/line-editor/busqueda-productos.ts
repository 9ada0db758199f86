import { computed, signal } from '@angular/core';
import { Subject, finalize, takeUntil } from 'rxjs';
import type { Observable } from 'rxjs';
import { conPaciencia } from '../../core/http/paciencia';
import { Vigencia } from '../../core/http/vigencia';
import { sinAcentos } from '../../core/ui/texto';
import type { ProductoVenta } from '../../inventory/data/campos-producto';
import type { ConsultaProductos, PaginaProductos } from '../data/productos-vendibles';

type Pide = (
  consulta: Required<Pick<ConsultaProductos, 'page' | 'q'>> & { inventarioId?: string },
) => Observable<PaginaProductos> | null;

/** A barcode, which names its product in whatever inventory it is. */
const CODIGO_DE_BARRAS = /^\d{8,14}$/;

/** Milliseconds without typing before the server is asked: short, so that products show within 200 ms of the key. */
const ESPERA = 100;

/** The page of products on show and the search that leads to it. `pide` gives null while there is nobody to ask. */
export class BusquedaProductos {
  readonly productos = signal<ProductoVenta[]>([]);
  readonly total = signal(0);
  readonly page = signal(0);
  readonly q = signal('');
  readonly inventarioId = signal('');
  readonly loading = signal(false);
  readonly error = signal(false);
  /** The text to which the products on show are the answer. */
  readonly #respondida = signal('');

  readonly pendiente = computed(() => this.q().trim() !== this.#respondida());
  /** While a typed text waits for its answer, those of the products at hand that match it. */
  readonly visibles = computed(() => {
    if (!this.pendiente()) return this.productos();
    const palabras = sinAcentos(this.q()).split(/\s+/);
    return this.productos().filter(({ nombre, sku, codigo_barras }) => {
      const donde = sinAcentos(`${nombre} ${sku ?? ''} ${codigo_barras ?? ''}`);
      return palabras.every((palabra) => donde.includes(palabra));
    });
  });

  readonly #vigencia = new Vigencia();
  readonly #olvido = new Subject<void>();
  #espera: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly pide: Pide) {}

  /** Begins anew; what was asked before is forgotten. */
  reset(): void {
    this.olvidar();
    this.q.set('');
    this.inventarioId.set('');
    this.irA(0);
  }

  olvidar(): void {
    clearTimeout(this.#espera);
    this.#olvido.next();
  }

  escribir(texto: string): void {
    this.q.set(texto);
    clearTimeout(this.#espera);
    this.#espera = setTimeout(() => this.irA(0), ESPERA);
  }

  filtrar(inventarioId: string): void {
    this.inventarioId.set(inventarioId);
    this.irA(0);
  }

  irA(page: number): void {
    this.page.set(page);
    this.cargar();
  }

  /** Searches for a whole code at once; gives its product even when a newer search is on show by then. */
  leer(codigo: string): Promise<ProductoVenta | undefined> {
    this.q.set(codigo);
    this.page.set(0);
    if (CODIGO_DE_BARRAS.test(codigo)) this.inventarioId.set('');
    const buscado = codigo.toLowerCase();
    const esEste = ({ sku, codigo_barras }: ProductoVenta) =>
      codigo_barras?.trim().toLowerCase() === buscado || sku?.trim().toLowerCase() === buscado;
    return new Promise((termina) => this.cargar((productos) => termina(productos.find(esEste))));
  }

  /** `alTerminar` gets the products that came: none after a failure, or when the question was forgotten. */
  cargar(alTerminar: (productos: ProductoVenta[]) => void = () => undefined): void {
    clearTimeout(this.#espera);
    const vigente = this.#vigencia.nueva();
    const q = this.q().trim();
    const mostrar = ({ productos, total }: PaginaProductos, error: boolean) => {
      if (!vigente()) return;
      this.productos.set(productos);
      this.total.set(total);
      this.#respondida.set(q);
      this.error.set(error);
      this.loading.set(false);
    };
    const nada = { productos: [], total: 0 };
    const respuesta = this.pide({ page: this.page(), q, inventarioId: this.inventarioId() || undefined });
    if (!respuesta) {
      mostrar(nada, false);
      return alTerminar([]);
    }
    this.loading.set(true);
    respuesta
      .pipe(
        conPaciencia(),
        takeUntil(this.#olvido),
        finalize(() => alTerminar([])),
      )
      .subscribe({
        next: (pagina) => {
          mostrar(pagina, false);
          alTerminar(pagina.productos);
        },
        error: () => mostrar(nada, true),
      });
  }
}
