import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../../../core/ui/icono.component';
import { VentasStore } from '../ventas.store';
import { VentasListaStore } from './ventas-lista.store';

/** Search, state and branch; on phones also the states one looks for most, a tap away. */
@Component({
  selector: 'app-filtros-ventas',
  imports: [IconoComponent, TranslatePipe],
  templateUrl: './filtros-ventas.component.html',
})
export class FiltrosVentasComponent {
  protected readonly ventas = inject(VentasStore);
  protected readonly lista = inject(VentasListaStore);

  protected readonly rapidos = [
    { id: '', texto: 'VENTAS.FILTER_ALL' },
    { id: 'confirmada', texto: 'VENTAS.STATE_CONFIRMED' },
    { id: 'borrador', texto: 'VENTAS.STATE_DRAFT' },
  ];
  protected readonly estados = [
    { id: '', texto: 'VENTAS.FILTER_ALL' },
    { id: 'borrador', texto: 'VENTAS.STATE_DRAFT' },
    { id: 'confirmada', texto: 'VENTAS.STATE_CONFIRMED' },
    { id: 'pagada', texto: 'VENTAS.STATE_PAID' },
    { id: 'cancelada', texto: 'VENTAS.STATE_CANCELLED' },
    { id: 'devuelta', texto: 'VENTAS.STATE_RETURNED' },
  ];
}
