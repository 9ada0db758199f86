import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { ESTADOS_COTIZACION } from '../data/cotizacion';
import type { EstadoCotizacion } from '../data/cotizacion';
import { tonoCotizacion } from '../data/tono-cotizacion';

/** The badge that tells how far a quote got. */
@Component({
  selector: 'app-estado-cotizacion',
  imports: [EtiquetaComponent, TranslatePipe],
  template: `<app-etiqueta punto [tono]="tono()">{{ texto() | translate }}</app-etiqueta>`,
})
export class EstadoCotizacionComponent {
  readonly estado = input.required<EstadoCotizacion>();
  protected readonly tono = computed(() => tonoCotizacion(this.estado()));
  protected readonly texto = computed(() => {
    const estado = this.estado();
    const conocido = estado === 'cancelada' || ESTADOS_COTIZACION.includes(estado);
    return conocido ? `COTIZACIONES.ESTADO.${estado}` : estado;
  });
}
