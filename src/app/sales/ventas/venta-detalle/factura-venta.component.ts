import { Component, inject } from '@angular/core';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { CancelarFacturaComponent } from './cancelar-factura.component';
import { FacturaVentaStore } from './factura-venta.store';

/** The card of the sale's invoice. */
@Component({
  selector: 'app-factura-venta',
  imports: [CancelarFacturaComponent, EtiquetaComponent, IconoComponent],
  template: `
    @let factura = facturacion.factura();
    <div class="flex flex-wrap items-center justify-between gap-2">
      <h2 class="font-semibold">Factura (CFDI)</h2>
      @if (factura?.estado === 'vigente') {
        <app-etiqueta tono="exito"><app-icono nombre="verified" />Vigente</app-etiqueta>
      } @else if (factura?.estado === 'cancelada') {
        <app-etiqueta><app-icono nombre="cancel" />Cancelada</app-etiqueta>
      } @else if (!facturacion.cargando()) {
        <span class="text-sm text-tinta-suave">Aún no emitida</span>
      }
    </div>
    @if (factura) {
      <p class="mt-2 text-sm wrap-anywhere text-tinta-suave">
        Folio {{ factura.folio }}
        @if (factura.uuid_fiscal; as uuid) {
          · UUID {{ uuid }}
        }
      </p>
      @if (facturacion.showCancelarFactura()) {
        <app-cancelar-factura class="mt-4 block border-t border-borde pt-4" [factura]="factura" />
      }
    }
  `,
})
export class FacturaVentaComponent {
  protected readonly facturacion = inject(FacturaVentaStore);
}
