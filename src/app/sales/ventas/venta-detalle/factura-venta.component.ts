import { Component, inject } from '@angular/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { ArchivosFacturaComponent } from '../../facturacion/archivos-factura.component';
import { CancelarFacturaComponent } from '../../facturacion/cancelar-factura.component';
import { FacturaVentaStore } from './factura-venta.store';
import { VentaDetalleStore } from './venta-detalle.store';

/** The sale's invoice and what can be done about it. */
@Component({
  selector: 'app-factura-venta',
  imports: [
    ArchivosFacturaComponent,
    BotonDirective,
    CancelarFacturaComponent,
    EtiquetaComponent,
    IconoComponent,
    PermisoDirective,
    SeccionComponent,
  ],
  templateUrl: './factura-venta.component.html',
  styles: `
    .pronto {
      display: flex;
      align-items: center;
      gap: 0.5rem;
      min-height: 2rem;
      color: var(--color-tinta-suave);
      font-size: 0.8125rem;
      text-align: start;
      cursor: not-allowed;
    }
  `,
})
export class FacturaVentaComponent {
  protected readonly detalle = inject(VentaDetalleStore);
  protected readonly facturacion = inject(FacturaVentaStore);
}
