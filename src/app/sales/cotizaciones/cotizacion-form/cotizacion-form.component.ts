import { Component, computed, effect, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SucursalContextService } from '../../../core/sucursal/sucursal-context.service';
import { anchoPropio } from '../../../core/ui/ancho';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { CotizacionesService } from '../../data/cotizaciones.service';
import { ConsultaDocumento } from '../../line-editor/consulta-documento';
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
    MarcoDocumentoComponent,
    PageHeaderComponent,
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
  readonly #ancho = anchoPropio();
  protected readonly store = inject(CotizacionesStore);
  protected readonly form = inject(CotizacionFormStore);
  protected readonly consulta = inject(ConsultaDocumento);
  protected readonly elige = computed(() => !this.#fija());
  protected readonly angosta = computed(() => this.#ancho() < 704);
  private readonly marco = viewChild.required(MarcoDocumentoComponent);

  constructor() {
    effect(() => {
      if (this.store.guardar.error()) this.marco().subir({ paneles: true });
    });
  }

  protected readonly fetchPage = (consulta: ConsultaGrid) =>
    this.#api.getProductosPaginado(consulta.sucursalId, consulta);
  protected readonly toggleFavorito = (id: string) => this.#api.toggleFavorito(id);
}
