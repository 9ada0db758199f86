import type { ElementRef } from '@angular/core';
import { Component, Injector, afterNextRender, effect, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { DineroPipe, FechaHoraPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { plazoPagoLabel } from '../../data/plazo-pago';
import { ConsultaStore } from '../consulta.store';
import { AbonoComponent } from '../dialogs/abono.component';
import { DevolucionComponent } from '../dialogs/devolucion.component';
import { EstadoVentaComponent } from '../estado-venta.component';
import { VentasStore } from '../ventas.store';
import { AccionesVentaComponent } from './acciones-venta.component';
import { FacturaVentaComponent } from './factura-venta.component';
import { FacturaVentaStore } from './factura-venta.store';
import { LineasVentaComponent } from './lineas-venta.component';
import { VentaDetalleStore } from './venta-detalle.store';

/** One sale and what can be done with it. */
@Component({
  selector: 'app-venta-detalle',
  imports: [
    AbonoComponent,
    AccionesVentaComponent,
    AvisoComponent,
    BotonDirective,
    DevolucionComponent,
    DineroPipe,
    EstadoVentaComponent,
    EtiquetaComponent,
    FacturaVentaComponent,
    FechaHoraPipe,
    FechaPipe,
    IconoComponent,
    LineasVentaComponent,
    TranslatePipe,
  ],
  providers: [FacturaVentaStore, VentaDetalleStore],
  templateUrl: './venta-detalle.component.html',
})
export class VentaDetalleComponent {
  protected readonly store = inject(VentasStore);
  protected readonly detalle = inject(VentaDetalleStore);
  protected readonly consulta = inject(ConsultaStore);
  protected readonly plazoPagoLabel = plazoPagoLabel;
  private readonly titulo = viewChild.required<ElementRef<HTMLElement>>('titulo');

  constructor() {
    const injector = inject(Injector);
    // What was pressed is gone in the next state: the keyboard goes on from the top instead of from nowhere.
    effect(() => {
      this.detalle.acciones();
      afterNextRender(() => document.activeElement === document.body && this.titulo().nativeElement.focus(), {
        injector,
      });
    });
  }

  protected tonoSaldo(saldo: number): string {
    if (saldo <= 0) return 'text-exito';
    return this.detalle.vencida() ? 'text-peligro' : 'text-alerta';
  }
}
