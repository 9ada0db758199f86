import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import type { Tono } from '../../core/ui/etiqueta.component';
import { ETIQUETAS_ESTADO_VENTA } from '../data/venta';
import type { EstadoVenta } from '../data/venta';

const TONOS: Record<EstadoVenta, Tono> = {
  borrador: 'neutro',
  confirmada: 'info',
  pagada: 'exito',
  cancelada: 'peligro',
  devuelta: 'alerta',
  parcialmente_devuelta: 'alerta',
};

/** The badge that tells how far a sale got. */
@Component({
  selector: 'app-estado-venta',
  imports: [EtiquetaComponent, TranslatePipe],
  template: `<app-etiqueta [tono]="tono()">{{ texto() | translate }}</app-etiqueta>`,
})
export class EstadoVentaComponent {
  readonly estado = input.required<EstadoVenta>();
  protected readonly tono = computed(() => TONOS[this.estado()] ?? 'neutro');
  protected readonly texto = computed(() => ETIQUETAS_ESTADO_VENTA[this.estado()] ?? this.estado());
}
