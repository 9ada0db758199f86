import {
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import type { ElementRef, WritableSignal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, of, switchMap, timer } from 'rxjs';
import type { Observable } from 'rxjs';
import { factorConversion } from '../../core/referencias/tipo-cambio';
import type { TipoCambio } from '../../core/referencias/tipo-cambio';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { PaginadorComponent } from '../../core/ui/paginador.component';
import { pasajero } from '../../core/ui/pasajero';
import { redondearCentavos } from '../../core/ui/monto';
import type { ProductoVenta } from '../../inventory/data/campos-producto';
import type { ConsultaProductos, PaginaProductos } from '../data/productos-vendibles';
import { BusquedaProductos } from './busqueda-productos';
import { elegirProducto } from './elegir-producto';
import type { Negativa } from './elegir-producto';
import { LectorCodigosService } from './lector-codigos.service';
import type { LineaDocumento } from './linea-documento';
import { ProductoTarjetaComponent } from './producto-tarjeta.component';
import { sonarAgregado } from './sonido';

export type ConsultaGrid = ConsultaProductos & { sucursalId: string };

const AVISOS: Record<Negativa, string> = {
  deshabilitado: 'GRID.UNAVAILABLE_DISABLED',
  'sin-stock': 'GRID.STOCK_NONE',
  'solo-hay': 'GRID.STOCK_ONLY_N',
};

/** Finds products by page, search, inventory or barcode and puts them into the document's lines. */
@Component({
  selector: 'app-producto-grid',
  imports: [BotonDirective, IconoComponent, PaginadorComponent, ProductoTarjetaComponent, TranslatePipe],
  templateUrl: './producto-grid.component.html',
  host: { class: '@container block' },
})
export class ProductoGridComponent {
  readonly sucursalId = input<string | null>();
  readonly fetchPage = input<(consulta: ConsultaGrid) => Observable<PaginaProductos>>();
  /** The document's lines, which belong to the host. */
  readonly lineasSignal = input.required<WritableSignal<LineaDocumento[]>>();
  readonly toggleFavorito = input<(productoId: string) => Observable<{ es_favorito: boolean }>>();
  readonly inventarios = input<readonly { id: string; nombre: string }[]>([]);
  readonly moneda = input('MXN');
  readonly tasas = input<readonly TipoCambio[]>([]);
  readonly convertirMoneda = input(true);
  /** Off: every new line takes `ivaPctDefault`. */
  readonly usarIvaProducto = input(true);
  readonly ivaPctDefault = input(16);
  readonly showDescuento = input(true);
  readonly limitarStock = input(true);
  readonly pageSize = input(24);
  readonly disabled = input(false);
  readonly searchPlaceholder = input('Buscar producto o servicio…');
  readonly showAddServicio = input(true);
  readonly addServiceLabel = input('Agregar servicio');
  readonly addServicio = output();

  protected readonly busqueda = new BusquedaProductos((consulta) => {
    const sucursalId = this.sucursalId();
    return (sucursalId && this.fetchPage()?.({ ...consulta, sucursalId, pageSize: this.pageSize() })) || null;
  });
  protected readonly totalPaginas = computed(() =>
    Math.max(1, Math.ceil(this.busqueda.total() / this.pageSize())),
  );
  /** An answer that comes at once replaces the cards without a flash of the spinner. */
  readonly #tarda = toSignal(
    toObservable(this.busqueda.loading).pipe(
      switchMap((cargando) => (cargando ? timer(150).pipe(map(() => true)) : of(false))),
    ),
    { initialValue: false },
  );
  protected readonly mostrarCarga = computed(() => {
    const { loading, pendiente, visibles } = this.busqueda;
    return this.#tarda() || ((loading() || pendiente()) && visibles().length === 0);
  });
  /** Of each product the quantity of its first line. */
  protected readonly cantidades = computed(() => {
    const cantidades = new Map<string, number>();
    for (const { inventario_id, cantidad } of this.lineasSignal()())
      if (inventario_id && !cantidades.has(inventario_id)) cantidades.set(inventario_id, cantidad);
    return cantidades;
  });
  protected readonly stockError = pasajero<{ clave: string; producto: ProductoVenta }>(3000);
  protected readonly recienAgregado = pasajero<string>(1200);

  private readonly campo = viewChild.required<ElementRef<HTMLInputElement>>('campo');
  readonly #destroyRef = inject(DestroyRef);
  readonly #lector = inject(LectorCodigosService);
  #tecleado = false;

  constructor() {
    effect(() => {
      this.sucursalId();
      untracked(() => this.reset());
    });
    this.#lector.codigos.pipe(takeUntilDestroyed()).subscribe((codigo) => this.leer(codigo));
    this.#destroyRef.onDestroy(() => this.busqueda.olvidar());
  }

  /** Back to the first page of all products. */
  reset(): void {
    this.busqueda.reset();
  }

  /** The same page again, with the stock of this moment. */
  actualizar(): void {
    this.busqueda.cargar();
  }

  /** Looks up a whole code and puts its product into the document. */
  leer(codigo: string): void {
    if (!codigo || this.disabled()) return;
    const entra = this.busqueda.leer(codigo);
    this.#lector.seguir(entra.then((producto) => !!producto && this.pickProductCard(producto, 1)));
  }

  /** Puts the keyboard into the search. */
  enfocar(): void {
    this.campo().nativeElement.focus({ preventScroll: true });
  }

  protected disponible(producto: ProductoVenta): boolean {
    return producto.activo && (!this.limitarStock() || producto.stock > 0);
  }

  protected ivaDe(producto: ProductoVenta): number {
    return this.usarIvaProducto() ? producto.iva_pct : this.ivaPctDefault();
  }

  protected convertirPrecio(precio: number, moneda: string): number {
    if (!this.convertirMoneda() || moneda === this.moneda()) return precio;
    const factor = factorConversion(this.tasas(), moneda, this.moneda());
    return factor === null ? precio : redondearCentavos(precio * factor);
  }

  protected escribir(texto: string): void {
    this.#tecleado = true;
    this.busqueda.escribir(texto);
  }

  /** Enter searches without waiting. The text stands selected, so that the next code takes its place. */
  protected buscarYa(): void {
    // Readers that end with CR LF press Enter twice.
    if (this.#tecleado) this.leer(this.busqueda.q().trim());
    this.#tecleado = false;
    this.campo().nativeElement.select();
  }

  /** False when the product cannot be had. */
  protected pickProductCard(producto: ProductoVenta, paso: 1 | -1): boolean {
    const lineas = this.lineasSignal();
    const resultado = elegirProducto(lineas(), producto, paso, {
      precio: this.convertirPrecio(producto.precio_venta, producto.moneda),
      iva_pct: this.ivaDe(producto),
      conDescuento: this.showDescuento(),
      limitarStock: this.limitarStock(),
    });
    if (typeof resultado === 'string') {
      this.stockError.mostrar({ clave: AVISOS[resultado], producto });
      return false;
    }
    lineas.set(resultado);
    if (paso > 0) {
      this.recienAgregado.mostrar(producto.id);
      // The line comes first: opening the sound card takes longer than a frame.
      setTimeout(sonarAgregado);
    }
    return true;
  }

  protected marcarFavorito({ id }: ProductoVenta): void {
    this.toggleFavorito()?.(id)
      .pipe(takeUntilDestroyed(this.#destroyRef))
      .subscribe({
        next: ({ es_favorito }) =>
          this.busqueda.productos.update((todos) =>
            todos.map((uno) => (uno.id === id ? { ...uno, es_favorito } : uno)),
          ),
        error: () => undefined,
      });
  }
}
