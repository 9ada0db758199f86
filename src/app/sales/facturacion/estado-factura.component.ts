import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import type { Tono } from '../../core/ui/etiqueta.component';
import type { EstadoFactura } from '../data/factura';

const TONOS: Record<EstadoFactura, Tono> = { borrador: 'neutro', vigente: 'exito', cancelada: 'peligro' };

/** The badge of an invoice's state; one that is not known shows its own code. */
@Component({
  selector: 'app-estado-factura',
  imports: [EtiquetaComponent, TranslatePipe],
  template: `
    <app-etiqueta [tono]="tono() ?? 'neutro'">
      {{ tono() ? ('FACTURACION.ESTADOS.' + estado() | translate) : estado() }}
    </app-etiqueta>
  `,
})
export class EstadoFacturaComponent {
  readonly estado = input.required<EstadoFactura>();
  protected readonly tono = computed((): Tono | undefined => TONOS[this.estado()]);
}
