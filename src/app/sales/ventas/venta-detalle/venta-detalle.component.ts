import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { DatoComponent, FichaComponent } from '../../../core/ui/ficha.component';
import { DineroPipe, FechaHoraPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { InicialesComponent } from '../../../core/ui/iniciales.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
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
    DatoComponent,
    DevolucionComponent,
    DineroPipe,
    EstadoVentaComponent,
    EtiquetaComponent,
    FacturaVentaComponent,
    FechaHoraPipe,
    FechaPipe,
    FichaComponent,
    IconoComponent,
    InicialesComponent,
    LineasVentaComponent,
    PageHeaderComponent,
    SeccionComponent,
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

  protected tonoSaldo(saldo: number): string {
    if (saldo <= 0) return 'text-exito';
    return this.detalle.vencida() ? 'text-peligro' : 'text-alerta';
  }
}
