import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { VentasStore } from '../ventas.store';

/** One sale and what can be done with it. */
@Component({
  selector: 'app-venta-detalle',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  template: `
    <button type="button" appBoton="texto" (click)="store.backToList()">
      <app-icono nombre="arrow_back" />
      {{ 'VENTAS.DETAIL_TITLE' | translate }}
    </button>
    @if (store.errorMsg(); as error) {
      <p role="alert">{{ error | translate }}</p>
    }
    <p>{{ store.ventaDetalle()?.folio }}</p>
  `,
})
export class VentaDetalleComponent {
  protected readonly store = inject(VentasStore);
}
