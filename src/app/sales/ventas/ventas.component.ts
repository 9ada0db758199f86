import { Component, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { IconoComponent } from '../../core/ui/icono.component';
import { LectorCodigosService } from '../line-editor/lector-codigos.service';
import { ConsultaStore } from './consulta.store';
import { CajaDialogosStore } from './dialogs/caja-dialogos.store';
import { TurnoStore } from './turno.store';
import { VentaDetalleComponent } from './venta-detalle/venta-detalle.component';
import { VentaFormComponent } from './venta-form/venta-form.component';
import { VentaFormStore } from './venta-form.store';
import { VentasListaComponent } from './ventas-lista/ventas-lista.component';
import { VentasStore } from './ventas.store';

/** The point of sale: the list of sales, the form that captures one, and the detail that follows it up. */
@Component({
  selector: 'ventas-component',
  imports: [IconoComponent, TranslatePipe, VentaDetalleComponent, VentaFormComponent, VentasListaComponent],
  providers: [CajaDialogosStore, ConsultaStore, TurnoStore, VentaFormStore, VentasStore],
  templateUrl: './ventas.component.html',
  host: { class: 'block' },
})
export class VentasComponent {
  protected readonly store = inject(VentasStore);
  protected readonly form = inject(VentaFormStore);
  protected readonly caja = inject(CajaDialogosStore);

  constructor() {
    this.#seguirNavegacion(inject(ReporteNavService));
    // A barcode reader types into whatever has the focus: while nobody wants its codes, they press nothing.
    inject(LectorCodigosService).codigos.pipe(takeUntilDestroyed()).subscribe();
  }

  /** Other modules lead to one sale, or straight to the form. */
  #seguirNavegacion(nav: ReporteNavService): void {
    effect(() => {
      const id = nav.pendingVentaId();
      if (id === null) return;
      nav.pendingVentaId.set(null);
      untracked(() => this.store.openDetail({ id }));
    });
    effect(() => {
      const accion = nav.pendingVentasAccion();
      if (accion === null || this.store.cargandoSucursalesConCaja()) return;
      nav.pendingVentasAccion.set(null);
      if (accion === 'cobrar') untracked(() => this.form.openCreate());
    });
  }
}
