import { Component, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { VentasStore } from '../ventas.store';

/** The sales with today's figures and filters. */
@Component({
  selector: 'app-ventas-lista',
  imports: [BotonDirective, IconoComponent, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header [title]="'VENTAS.TITLE' | translate" icon="point_of_sale">
      @if (store.cargandoSucursalesConCaja() || store.sucursalesParaVenta().length) {
        <button
          type="button"
          appBoton="primario"
          [disabled]="store.cargandoSucursalesConCaja()"
          (click)="nuevaVenta.emit()"
        >
          <app-icono nombre="add" />
          {{ 'VENTAS.NEW_SALE' | translate }}
        </button>
      } @else {
        <button type="button" appBoton="primario" (click)="abrirCaja.emit()">
          <app-icono nombre="point_of_sale" />
          {{ 'VENTAS.OPEN_SHIFT_BUTTON_LIST' | translate }}
        </button>
      }
    </app-page-header>
  `,
})
export class VentasListaComponent {
  readonly nuevaVenta = output();
  readonly abrirCaja = output();
  protected readonly store = inject(VentasStore);
}
