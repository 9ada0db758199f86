import { Component, computed, effect, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SucursalContextService } from '../../../core/sucursal/sucursal-context.service';
import { anchoPropio } from '../../../core/ui/ancho';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { ClienteProyectoFacturacionComponent } from '../../../sales/line-editor/cliente-proyecto-facturacion.component';
import { ConsultaDocumento } from '../../../sales/line-editor/consulta-documento';
import { MarcoDocumentoComponent } from '../../../sales/line-editor/marco-documento.component';
import { PasoFinalComponent } from '../../../sales/line-editor/paso-final.component';
import { ProductoGridComponent } from '../../../sales/line-editor/producto-grid.component';
import type { ConsultaGrid } from '../../../sales/line-editor/producto-grid.component';
import { OrdenCompraService } from '../../data/orden-compra.service';
import { OrdenCompraStore } from '../orden-compra.store';
import { CuentaOrdenComponent } from './cuenta-orden.component';
import { OrdenFormStore } from './orden-form.store';

/** Writes an order in two steps: what is bought, then from whom. */
@Component({
  selector: 'app-orden-form',
  imports: [
    ClienteProyectoFacturacionComponent,
    CuentaOrdenComponent,
    MarcoDocumentoComponent,
    PageHeaderComponent,
    PasoFinalComponent,
    ProductoGridComponent,
    TranslatePipe,
  ],
  providers: [ConsultaDocumento, OrdenFormStore],
  templateUrl: './orden-form.component.html',
  host: { class: 'block h-full' },
})
export class OrdenFormComponent {
  readonly #api = inject(OrdenCompraService);
  readonly #fija = inject(SucursalContextService).sucursalFija;
  readonly #ancho = anchoPropio();
  protected readonly store = inject(OrdenCompraStore);
  protected readonly form = inject(OrdenFormStore);
  protected readonly consulta = inject(ConsultaDocumento);
  protected readonly mostrarSelectorSucursalForm = computed(() => !this.#fija());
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
