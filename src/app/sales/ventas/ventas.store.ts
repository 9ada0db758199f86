import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { map } from 'rxjs';
import { Apertura } from '../../core/http/apertura';
import { lectura } from '../../core/http/lectura';
import { misSucursales } from '../../core/sucursal/mis-sucursales';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import { pasajero } from '../../core/ui/pasajero';
import { CajaService } from '../data/caja.service';
import type { VentaConLineas } from '../data/venta';
import { VentasService } from '../data/ventas.service';

const AVISO_MS = 4000;

/** What the list, the sale form and the detail share: which of them shows, the branches, the open sale, the notices. */
@Injectable()
export class VentasStore {
  readonly #api = inject(VentasService);
  readonly #caja = inject(CajaService);
  readonly #contexto = inject(SucursalContextService);
  readonly #apertura = new Apertura('VENTAS.ERROR_OPEN');

  readonly viewMode = signal<'list' | 'form' | 'detail'>('list');

  /** Every sale, newest first. */
  readonly ventas = lectura({
    de: () => true,
    pide: () => this.#api.getVentas().pipe(map((r) => r.ventas)),
    inicial: [],
  });
  /** The sale of the detail; after a quick sale, the one just made, for its receipt. */
  readonly ventaDetalle = signal<VentaConLineas | null>(null);
  /** Id of the sale that is being fetched for the detail. */
  readonly abriendoVenta = this.#apertura.abriendo;
  readonly showTicket = signal(false);

  readonly #sucursales = misSucursales();
  readonly sucursales = this.#sucursales.valor;
  readonly #conCaja = lectura({
    de: () => true,
    pide: () => this.#caja.getSucursalesConCajaAbierta().pipe(map((r) => r.sucursales)),
    inicial: [],
  });
  readonly cargandoSucursalesConCaja = computed(
    () => this.#sucursales.cargando() || this.#conCaja.cargando(),
  );
  /** Those with an open cash shift: only there can anything be sold. */
  readonly sucursalesParaVenta = computed(() => {
    const abiertas = new Set(this.#conCaja.valor().map(({ id }) => id));
    return this.sucursales().filter(({ id }) => abiertas.has(id));
  });
  /** The branch of the sale being captured. A form without one takes the user's own, or the first that can sell. */
  readonly formSucursalId = linkedSignal<string, string>({
    source: () => (this.viewMode() === 'form' ? this.#preseleccion() : ''),
    computation: (preseleccion, previa) => previa?.value || preseleccion,
  });
  readonly #preseleccion = computed(() => {
    const fija = this.#contexto.sucursalFija();
    return this.sucursalesParaVenta().find(({ id }) => !fija || id === fija)?.id ?? '';
  });

  /** Text key of the green notice, gone after 4 seconds. */
  readonly successMsg = pasajero<string>(AVISO_MS);
  readonly blockedMsg = pasajero<string>(AVISO_MS);
  /** Text key or server message at the top of the form and of the detail. */
  readonly errorMsg = signal('');

  showSuccess(clave: string): void {
    this.successMsg.mostrar(clave);
  }

  loadVentas(): void {
    this.ventas.recargar();
  }

  loadSucursalesConCaja(): void {
    this.#conCaja.recargar();
  }

  backToList(): void {
    this.mostrar('list');
    this.ventaDetalle.set(null);
    this.errorMsg.set('');
    this.loadVentas();
    this.loadSucursalesConCaja();
  }

  /** Changes the view; a sale still on its way to the detail no longer comes up. */
  mostrar(vista: 'list' | 'form' | 'detail'): void {
    this.#apertura.olvidar();
    this.viewMode.set(vista);
  }

  openDetail({ id }: { id: string }): void {
    this.#apertura.abrir(id, this.#api.getOneVenta(id), ({ venta }) => {
      this.errorMsg.set('');
      this.ventaDetalle.set(venta);
      this.mostrar('detail');
    });
  }

  /** Lays a changed sale over the one shown, unless another one is shown by now. */
  actualizarDetalle(cambios: Partial<VentaConLineas> & { id: string }): void {
    this.ventaDetalle.update((venta) => (venta?.id === cambios.id ? { ...venta, ...cambios } : venta));
  }

  abrirTicket(): void {
    this.showTicket.set(true);
  }

  cerrarTicket(): void {
    this.showTicket.set(false);
  }
}
