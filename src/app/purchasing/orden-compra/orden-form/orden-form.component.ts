/*
 * Brings together the parts of the order editor and feeds the product grid. It provides
 * ConsultaDocumento and OrdenFormStore itself, so both steps work on the same form, which lives
 * exactly as long as this component. Product pages and favourites go through OrdenCompraService,
 * which inherits those calls from ProductosVendibles.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SucursalContextService } from '../../../core/sucursal/sucursal-context.service';
import { ClienteProyectoFacturacionComponent } from '../../../sales/line-editor/cliente-proyecto-facturacion.component';
import { ConsultaDocumento } from '../../../sales/line-editor/consulta-documento';
import { EncabezadoDocumentoComponent } from '../../../sales/line-editor/encabezado-documento.component';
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
    EncabezadoDocumentoComponent,
    MarcoDocumentoComponent,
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
  /**
   * The signal is kept, not its value, so that a later change of branch is noticed.
   */
  readonly #fija = inject(SucursalContextService).sucursalFija;
  protected readonly store = inject(OrdenCompraStore);
  protected readonly form = inject(OrdenFormStore);
  protected readonly consulta = inject(ConsultaDocumento);
  /**
   * The branch can be chosen only while none is fixed for the user's context.
   */
  protected readonly mostrarSelectorSucursalForm = computed(() => !this.#fija());

  /**
   * An arrow function, so that `this` still holds when it is passed on as a value. The branch is
   * given apart because the service takes it as its first argument.
   */
  protected readonly fetchPage = (consulta: ConsultaGrid) =>
    this.#api.getProductosPaginado(consulta.sucursalId, consulta);
  /**
   * The result goes back to whoever calls it; nothing is handled here.
   */
  protected readonly toggleFavorito = (id: string) => this.#api.toggleFavorito(id);
}
