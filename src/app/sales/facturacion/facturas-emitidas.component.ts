import { Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FechaPipe } from '../../core/ui/formatos.pipes';
import { ImporteComponent } from '../../core/ui/importe.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import type { Factura } from '../data/factura';
import { EstadoFacturaComponent } from './estado-factura.component';
import { FacturaDetalleComponent } from './factura-detalle.component';
import { FacturasEmitidasStore } from './facturas-emitidas.store';

/** The company's electronic invoices. */
@Component({
  selector: 'app-facturas-emitidas',
  imports: [
    EstadoFacturaComponent,
    FacturaDetalleComponent,
    FechaPipe,
    ImporteComponent,
    PageHeaderComponent,
    TABLA,
    TranslatePipe,
  ],
  providers: [FacturasEmitidasStore],
  templateUrl: './facturas-emitidas.component.html',
})
export class FacturasEmitidasComponent {
  readonly #textos = inject(TranslateService);
  protected readonly store = inject(FacturasEmitidasStore);
  /** Those that the filter offers. */
  protected readonly estados = ['vigente', 'cancelada'];

  protected readonly columnas: Columna<Factura>[] = [
    { id: 'folio', titulo: this.#texto('FOLIO') },
    { id: 'uuid_fiscal', titulo: this.#texto('UUID'), flexible: true },
    { id: 'fecha_emision', titulo: this.#texto('FECHA') },
    { id: 'total', titulo: this.#texto('TOTAL'), alineacion: 'fin' },
    { id: 'estado', titulo: this.#texto('ESTADO') },
    { id: 'ver', titulo: this.#texto('ACCIONES'), alineacion: 'fin' },
  ];
  protected readonly vacio = {
    icono: 'request_page',
    titulo: this.#texto('EMPTY'),
    sinCoincidencias: this.#texto('SIN_COINCIDENCIAS'),
  };

  #texto(clave: string): string {
    return this.#textos.instant(`FACTURACION.${clave}`) as string;
  }
}
