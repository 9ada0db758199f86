import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import type { VentaConLineas } from '../../data/venta';

/** What was sold, and the sums as the server stored them. */
@Component({
  selector: 'app-lineas-venta',
  imports: [DineroPipe, TranslatePipe],
  templateUrl: './lineas-venta.component.html',
})
export class LineasVentaComponent {
  readonly venta = input.required<VentaConLineas>();
}
