import { Injectable, computed, effect, inject, linkedSignal, signal } from '@angular/core';
import { ReplaySubject, map } from 'rxjs';
import type { Observable } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { CatalogosService } from '../../core/referencias/catalogos.service';
import { misSucursales } from '../../core/sucursal/mis-sucursales';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import type { Sucursal } from '../../core/sucursal/sucursal';
import type { Inventario, ProductoInventario } from '../data/inventario';
import { InventarioService } from '../data/inventario.service';

const ADELANTO_MS = 5000;
const CLAVE_SUCURSAL = 'active_sucursal_id';
const MONEDAS_INICIALES = [
  { codigo: 'MXN', nombre: 'Peso mexicano' },
  { codigo: 'USD', nombre: 'Dólar estadounidense' },
  { codigo: 'EUR', nombre: 'Euro' },
];

/** What all views of the screen share: the branch and its inventories, and which of them is open for what. */
@Injectable()
export class InventarioStore {
  readonly #api = inject(InventarioService);
  readonly #contexto = inject(SucursalContextService);
  readonly #catalogos = inject(CatalogosService);

  readonly #sucursales = misSucursales();
  readonly sucursales = this.#sucursales.valor;
  readonly loadingSucursales = this.#sucursales.cargando;

  /** The branch whose inventories are listed: the one shown last, if it is still one of the user's. */
  readonly activaId = linkedSignal<Sucursal[], string>({
    source: this.sucursales,
    computation: (sucursales, previa) => {
      const preferidas = [previa?.value, this.#contexto.sucursalFija(), localStorage.getItem(CLAVE_SUCURSAL)];
      return (
        preferidas.find((id) => id && sucursales.some((una) => una.id === id)) ?? sucursales[0]?.id ?? ''
      );
    },
  });
  readonly sucursalActiva = computed(() => this.sucursales().find(({ id }) => id === this.activaId()));
  readonly inventarios = lectura({
    de: () => this.activaId() || undefined,
    pide: (id) => this.#api.getInventariosBySucursal(id).pipe(map((r) => r.inventarios ?? [])),
    inicial: [],
  });

  /** The inventory whose products are shown. */
  readonly viewingInv = signal<Inventario | null>(null);
  readonly showForm = signal(false);
  readonly mostrarImportarExcel = signal(false);
  readonly editingInv = signal<Inventario | null>(null);
  /** The inventory whose way of selling online is being set. */
  readonly funnelConfigTarget = signal<Inventario | null>(null);
  /** Address of the picture shown over everything. */
  readonly imagenAmpliada = signal('');

  readonly monedas = lectura({
    de: () => true,
    pide: () => this.#catalogos.getMonedas().pipe(map((r) => r.monedas)),
    inicial: MONEDAS_INICIALES,
  }).valor;
  readonly unidadesMedida = lectura({
    de: () => true,
    pide: () => this.#catalogos.getUnidadesMedida().pipe(map((r) => r.unidades)),
    inicial: [],
  }).valor;

  #adelantados: {
    id: string;
    productos: Observable<{ productos?: ProductoInventario[] }>;
    hasta: number;
  } | null = null;

  constructor() {
    effect(() => {
      if (this.activaId()) localStorage.setItem(CLAVE_SUCURSAL, this.activaId());
    });
  }

  /** Asks for an inventory's products while its button is pointed at: a large one is there when it opens. */
  adelantarProductos(id: string): void {
    if (this.#adelantados?.id === id && this.#adelantados.hasta > Date.now()) return;
    const productos = new ReplaySubject<{ productos?: ProductoInventario[] }>(1);
    this.#api.getProductos(id).subscribe(productos);
    this.#adelantados = { id, productos, hasta: Date.now() + ADELANTO_MS };
  }

  /** Those asked for a moment ago, once; else a new answer. */
  pedirProductos(id: string): Observable<{ productos?: ProductoInventario[] }> {
    const previos = this.#adelantados;
    this.#adelantados = null;
    return previos?.id === id && previos.hasta > Date.now() ? previos.productos : this.#api.getProductos(id);
  }

  setActiva(id: string): void {
    this.viewingInv.set(null);
    if (id === this.activaId()) this.inventarios.recargar();
    else this.activaId.set(id);
  }

  abrirImportarExcel(): void {
    this.showForm.set(false);
    this.mostrarImportarExcel.set(true);
  }

  #productos: { id: string; lista: ProductoInventario[] } | null = null;

  recordarProductos(id: string, lista: ProductoInventario[]): void {
    this.#productos = { id, lista };
  }

  /** What the inventory held when it was last left, if that was the latest one. */
  productosPrevios(id: string): ProductoInventario[] {
    return this.#productos?.id === id ? this.#productos.lista : [];
  }

  /** Shows a new inventory at once; one that is published is asked how it sells. */
  creado(inventario: Inventario): void {
    if (inventario.sucursal_id === this.activaId())
      this.inventarios.valor.update((lista) => [inventario, ...lista]);
    this.showForm.set(false);
    this.viewingInv.set(inventario);
    if (inventario.publicar_internet) this.funnelConfigTarget.set(inventario);
  }

  /** Lays changes over every copy of an inventory that is on show. */
  actualizarInventario(id: string, cambios: Partial<Inventario>): void {
    const con = (uno: Inventario) => (uno.id === id ? { ...uno, ...cambios } : uno);
    this.inventarios.valor.update((lista) => lista.map(con));
    for (const abierto of [this.viewingInv, this.editingInv]) abierto.update((uno) => uno && con(uno));
  }
}
