import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SucursalContextService } from '../../../core/sucursal/sucursal-context.service';
import { CotizacionesService } from '../../data/cotizaciones.service';
import { ConsultaDocumento } from '../../line-editor/consulta-documento';
import { EncabezadoDocumentoComponent } from '../../line-editor/encabezado-documento.component';
import { MarcoDocumentoComponent } from '../../line-editor/marco-documento.component';
import { ProductoGridComponent } from '../../line-editor/producto-grid.component';
import type { ConsultaGrid } from '../../line-editor/producto-grid.component';
import { CotizacionesStore } from '../cotizaciones.store';
import { ClienteCotizacionComponent } from './cliente-cotizacion.component';
import { CotizacionFormStore } from './cotizacion-form.store';
import { CuentaCotizacionComponent } from './cuenta-cotizacion.component';

/** Writes a quote in two steps: what is offered, then to whom. */
@Component({
  selector: 'app-cotizacion-form',
  imports: [
    ClienteCotizacionComponent,
    CuentaCotizacionComponent,
    EncabezadoDocumentoComponent,
    MarcoDocumentoComponent,
    ProductoGridComponent,
    TranslatePipe,
  ],
  providers: [ConsultaDocumento, CotizacionFormStore],
  templateUrl: './cotizacion-form.component.html',
  host: { class: 'block h-full' },
})
export class CotizacionFormComponent {
  readonly #api = inject(CotizacionesService);
  readonly #fija = inject(SucursalContextService).sucursalFija;
  protected readonly store = inject(CotizacionesStore);
  protected readonly form = inject(CotizacionFormStore);
  protected readonly consulta = inject(ConsultaDocumento);
  protected readonly elige = computed(() => !this.#fija());

  protected readonly fetchPage = (consulta: ConsultaGrid) =>
    this.#api.getProductosPaginado(consulta.sucursalId, consulta);
  protected readonly toggleFavorito = (id: string) => this.#api.toggleFavorito(id);
}
