/*
 * Holds the purchase order page together and provides its two stores, so the child components
 * share one state that is created and dropped with the page. Another screen can leave an order id
 * in ReporteNavService, and the page then opens that order's detail.
 */
import { Component, effect, inject, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { EnviarDocumentoComponent } from '../../core/pdf/enviar-documento.component';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { AccionesOrdenStore } from './acciones-orden.store';
import { OrdenCompraStore } from './orden-compra.store';
import { OrdenDetalleComponent } from './orden-detalle.component';
import { OrdenFormComponent } from './orden-form/orden-form.component';
import { OrdenesListaComponent } from './ordenes-lista.component';
import { RecepcionComponent } from './recepcion.component';

/** Purchase orders: the list, the editor that writes one, and the detail that follows it until the goods are there. */
@Component({
  selector: 'app-orden-compra',
  imports: [
    AvisoComponent,
    EnviarDocumentoComponent,
    OrdenDetalleComponent,
    OrdenFormComponent,
    OrdenesListaComponent,
    RecepcionComponent,
    TranslatePipe,
  ],
  providers: [AccionesOrdenStore, OrdenCompraStore],
  templateUrl: './orden-compra.component.html',
  host: { class: 'block has-[.pantalla-completa]:h-full' },
})
export class OrdenCompraComponent {
  protected readonly store = inject(OrdenCompraStore);
  protected readonly acciones = inject(AccionesOrdenStore);

  constructor() {
    const { pendingOcId } = inject(ReporteNavService);
    // An effect also catches an id that is set while the page is already open.
    effect(() => {
      const id = pendingOcId();
      if (id === null) return;
      // Taking the id out makes it count once: the effect runs again, finds null and stops. Left
      // in, it would reopen the order at the next visit.
      pendingOcId.set(null);
      // Signals read while opening must not become dependencies of this effect.
      untracked(() => this.store.openDetail({ id }));
    });
  }
}
