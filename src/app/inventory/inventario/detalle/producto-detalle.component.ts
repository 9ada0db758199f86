/*
 * Shows the detail of one product as a page with tabs. It provides its own ProductoDetalleStore,
 * so the tab components that inject it share one instance, which lives as long as the page. The
 * tabs on offer are a fixed list filtered by permission. A choice of tab goes to the store, which
 * remembers it and lets the reading behind it start.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { CargandoComponent } from '../../../core/ui/cargando.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { PestanasComponent } from '../../../core/ui/pestanas.component';
import { CodigosProductoComponent } from '../codigos/codigos-producto.component';
import { LotesTabComponent } from '../lotes/lotes-tab.component';
import { ProductosStore } from '../productos/productos.store';
import { ClasificacionProductoComponent } from './clasificacion-producto.component';
import { ClientesProductoComponent } from './clientes-producto.component';
import { DatosProductoComponent } from './datos-producto.component';
import { DocumentosProductoComponent } from './documentos-producto.component';
import { MovimientosProductoComponent } from './movimientos-producto.component';
import { ProductoDetalleStore } from './producto-detalle.store';
import type { PestanaDetalle } from './producto-detalle.store';
import { ProveedoresProductoComponent } from './proveedores-producto.component';
import { VentasProductoComponent } from './ventas-producto.component';

/** In their order; what is published on an outside marketplace will have its tab before the lots. */
const PESTANAS: readonly { id: PestanaDetalle; titulo: string; icono: string; permiso?: string }[] = [
  { id: 'detalles', titulo: 'TAB_DETAILS', icono: 'info' },
  {
    id: 'movimientos',
    titulo: 'TAB_MOVEMENTS',
    icono: 'swap_horiz',
    permiso: 'inv.producto.movimientos.ver',
  },
  { id: 'ventas', titulo: 'TAB_SALES', icono: 'point_of_sale', permiso: 'inv.producto.ventas.ver' },
  { id: 'documentos', titulo: 'TAB_DOCUMENTS', icono: 'folder', permiso: 'inv.producto.documentos.ver' },
  {
    id: 'clasificacion',
    titulo: 'TAB_CLASSIFICATION',
    icono: 'query_stats',
    permiso: 'inv.producto.clasificacion.ver',
  },
  { id: 'clientes', titulo: 'TAB_CLIENTS', icono: 'people', permiso: 'inv.producto.clientes.ver' },
  {
    id: 'proveedores',
    titulo: 'TAB_SUPPLIERS',
    icono: 'local_shipping',
    permiso: 'inv.producto.proveedores.ver',
  },
  { id: 'lotes', titulo: 'TAB_LOTES', icono: 'layers', permiso: 'inv.producto.lotes.ver' },
];

/** One product in tabs, of which everybody sees those that he may. */
@Component({
  selector: 'app-producto-detalle',
  imports: [
    CargandoComponent,
    ClasificacionProductoComponent,
    ClientesProductoComponent,
    CodigosProductoComponent,
    DatosProductoComponent,
    DocumentosProductoComponent,
    LotesTabComponent,
    MovimientosProductoComponent,
    PageHeaderComponent,
    PestanasComponent,
    ProveedoresProductoComponent,
    TranslatePipe,
    VentasProductoComponent,
  ],
  providers: [ProductoDetalleStore],
  templateUrl: './producto-detalle.component.html',
})
export class ProductoDetalleComponent {
  /**
   * Created by the providers above, so each new detail begins on the first tab with nothing kept
   * from the product before.
   */
  protected readonly store = inject(ProductoDetalleStore);
  /**
   * Not provided here but further up; ProductoDetalleStore takes its product from the same store.
   */
  protected readonly productos = inject(ProductosStore);
  readonly #permisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);

  /**
   * The values are keyed by field name, so two spellings of the name are tried before the
   * translated default. ?? passes over null and undefined alone: an empty name stays an empty
   * title. String is needed because a value need not be a text; a number 500 would become '500'.
   */
  protected readonly titulo = computed(() => {
    const valores = this.store.valores();
    return String(
      valores['Nombre del producto'] ??
        valores['Nombre'] ??
        this.#textos.instant('INVENTARIO.DETAIL_DEFAULT_PRODUCT_NAME'),
    );
  });
  /**
   * An entry without permiso, such as 'detalles', is kept for everybody, so the list has at least
   * one tab. The order of PESTANAS is kept, and the title key is completed here: 'TAB_SALES' is
   * looked up as 'INVENTARIO.TAB_SALES'.
   */
  protected readonly pestanas = computed(() =>
    PESTANAS.filter(({ permiso }) => !permiso || this.#permisos.hasPermiso(permiso)).map(
      ({ id, titulo, icono }) => ({
        id,
        icono,
        titulo: this.#textos.instant(`INVENTARIO.${titulo}`) as string,
      }),
    ),
  );

  /**
   * Goes through setTab instead of setting the tab signal, because setTab also marks the tab as
   * opened, without which its reading would not start.
   */
  protected abrir(tab: string): void {
    // The cast holds as long as the ids come from pestanas, whose entries are typed
    // PestanaDetalle.
    this.store.setTab(tab as PestanaDetalle);
  }
}
