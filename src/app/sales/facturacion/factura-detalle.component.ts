import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { mensajeDe } from '../../core/http/error';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { DatoComponent, FichaComponent } from '../../core/ui/ficha.component';
import { FechaHoraPipe } from '../../core/ui/formatos.pipes';
import { IconoComponent } from '../../core/ui/icono.component';
import { importe } from '../../core/ui/importe.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import type { ConceptoFactura } from '../data/factura';
import { TotalesDocumentoComponent } from '../line-editor/totales-documento.component';
import { ArchivosFacturaComponent } from './archivos-factura.component';
import { CancelarFacturaComponent } from './cancelar-factura.component';
import { EstadoFacturaComponent } from './estado-factura.component';
import { FacturasEmitidasStore } from './facturas-emitidas.store';

/** One invoice: its data, what it is for, its files, and the way to cancel it. */
@Component({
  selector: 'app-factura-detalle',
  imports: [
    ArchivosFacturaComponent,
    AvisoComponent,
    BotonDirective,
    CancelarFacturaComponent,
    CargandoComponent,
    DatoComponent,
    EstadoFacturaComponent,
    FechaHoraPipe,
    FichaComponent,
    IconoComponent,
    PageHeaderComponent,
    PermisoDirective,
    SeccionComponent,
    TABLA,
    TotalesDocumentoComponent,
    TranslatePipe,
  ],
  templateUrl: './factura-detalle.component.html',
})
export class FacturaDetalleComponent {
  readonly #textos = inject(TranslateService);
  protected readonly store = inject(FacturasEmitidasStore);
  protected readonly importe = importe;

  protected readonly error = computed(() => {
    const error = this.store.detalle.error();
    return error ? mensajeDe(error, this.#texto('ERROR_ABRIR')) : '';
  });
  protected readonly filas = computed(() => {
    const factura = this.store.detalle.valor();
    if (!factura) return [];
    const descuento = Number(factura.descuento_total ?? 0);
    return [
      { rotulo: this.#texto('SUBTOTAL'), importe: importe(factura.subtotal) },
      ...(descuento ? [{ rotulo: this.#texto('DESCUENTO'), importe: `-${importe(descuento)}` }] : []),
      { rotulo: this.#texto('IVA'), importe: importe(factura.iva_total) },
    ];
  });
  protected readonly columnas: Columna<ConceptoFactura>[] = [
    { id: 'descripcion', titulo: this.#texto('DESCRIPCION'), flexible: true },
    { id: 'cantidad', titulo: this.#texto('CANTIDAD'), alineacion: 'fin' },
    {
      id: 'valor_unitario',
      titulo: this.#texto('PRECIO'),
      valor: ({ valor_unitario }) => importe(valor_unitario),
      alineacion: 'fin',
    },
    {
      id: 'importe',
      titulo: this.#texto('IMPORTE'),
      valor: (concepto) => importe(concepto.importe),
      alineacion: 'fin',
    },
  ];

  #texto(clave: string): string {
    return this.#textos.instant(`FACTURACION.${clave}`) as string;
  }
}
