import {
  Component,
  Injector,
  afterNextRender,
  computed,
  effect,
  inject,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { VentasService } from '../../data/ventas.service';
import { MarcoDocumentoComponent } from '../../line-editor/marco-documento.component';
import { ProductoGridComponent } from '../../line-editor/producto-grid.component';
import type { ConsultaGrid } from '../../line-editor/producto-grid.component';
import { CobroStore } from '../cobro.store';
import { ConsultaStore } from '../consulta.store';
import { TurnoStore } from '../turno.store';
import { VentaFormStore } from '../venta-form.store';
import { VentasStore } from '../ventas.store';
import { AbrirTurnoComponent } from './abrir-turno.component';
import { ClienteVentaComponent } from './cliente-venta.component';
import { CuentaComponent } from './cuenta.component';
import { VentaCabeceraComponent } from './venta-cabecera.component';

/** Captures and collects a sale: products on one side, the customer's account on the other. */
@Component({
  selector: 'app-venta-form',
  imports: [
    AbrirTurnoComponent,
    AvisoComponent,
    BotonDirective,
    ClienteVentaComponent,
    CuentaComponent,
    DineroPipe,
    IconoComponent,
    MarcoDocumentoComponent,
    ProductoGridComponent,
    TranslatePipe,
    VentaCabeceraComponent,
  ],
  templateUrl: './venta-form.component.html',
  styleUrl: './venta-form.component.css',
  host: { class: 'block h-full' },
})
export class VentaFormComponent {
  readonly #api = inject(VentasService);
  readonly #injector = inject(Injector);
  protected readonly store = inject(VentasStore);
  protected readonly form = inject(VentaFormStore);
  protected readonly turno = inject(TurnoStore);
  protected readonly cobro = inject(CobroStore);
  protected readonly tasas = inject(ConsultaStore).tasasCambio;
  protected readonly marco = viewChild.required(MarcoDocumentoComponent);
  protected readonly grid = viewChild(ProductoGridComponent);

  protected readonly bloqueado = computed(
    () => !this.turno.turnoActivo() || this.turno.cargandoTurno() || this.form.saving(),
  );
  protected readonly sinTurno = computed(
    () =>
      !!this.form.formSucursalId() &&
      !this.turno.cargandoTurno() &&
      !this.turno.errorTurno() &&
      !this.turno.turnoActivo() &&
      !this.turno.turnoSucursalAnterior(),
  );

  constructor() {
    this.form.limpiada.pipe(takeUntilDestroyed()).subscribe(() => {
      this.grid()?.reset();
      this.#alPintar(() => {
        this.marco().subir({ paneles: true });
        this.#enfocarBusqueda();
      });
    });
    effect(() => {
      const error = this.store.errorMsg();
      if (error) this.marco().subir();
      // The cards then show which product a colleague has just sold.
      if (error === 'VENTAS.STOCK_ERROR') untracked(() => this.grid()?.actualizar());
    });
    // Whenever products can be picked and whatever had the keyboard is gone, it belongs in the search.
    effect(() => {
      this.cobro.ventaRapidaFolio();
      const tapado = this.cobro.confirmVentaOpen() || this.store.showTicket();
      if (tapado || this.bloqueado() || this.form.wizardStep() !== 1) return;
      this.#alPintar(() => document.activeElement === document.body && this.#enfocarBusqueda());
    });
    effect(() => {
      if (this.bloqueado() || !this.grid() || !this.cobro.codigosSiguiente().length) return;
      this.#alPintar(() => {
        for (const codigo of this.cobro.codigosSiguiente()) this.grid()?.leer(codigo);
        this.cobro.codigosSiguiente.set([]);
      });
    });
    // The line that tells the change must not push the amount and the button out of a phone's sight.
    const cambia = computed(() => this.form.cambioCalculado() !== null);
    effect(() => {
      if (cambia()) this.#alPintar(() => this.marco().seguirCuenta());
    });
  }

  irALaCuenta(): void {
    this.marco().irALaCuenta();
  }

  protected readonly fetchProductosPage = (consulta: ConsultaGrid) =>
    this.#api.getProductosPaginado(consulta.sucursalId, consulta);
  protected readonly toggleFavoritoProducto = (id: string) => this.#api.toggleFavorito(id);

  /** Not on touch screens, where the on-screen keyboard would cover the products. */
  #enfocarBusqueda(): void {
    if (!matchMedia('(pointer: coarse)').matches) this.grid()?.enfocar();
  }

  #alPintar(hacer: () => void): void {
    afterNextRender({ read: hacer }, { injector: this.#injector });
  }
}
