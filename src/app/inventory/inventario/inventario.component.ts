/*
 * Puts together the inventory screen and provides the stores that its parts share. Because
 * InventarioStore is provided here, the list, the open inventory and the dialogs below work on one
 * instance, and its signals decide what is on show. A new instance of the screen gets new stores.
 */
import { Component, inject } from '@angular/core';
import { AnalisisStore } from './analisis/analisis.store';
import { EditarInventarioComponent } from './editar/editar-inventario.component';
import { ImagenAmpliadaComponent } from './imagen-ampliada.component';
import { ImportarExcelInventarioComponent } from './importar/importar-excel-inventario.component';
import { InventarioStore } from './inventario.store';
import { InventariosListaComponent } from './inventarios-lista/inventarios-lista.component';
import { NuevoInventarioComponent } from './nuevo/nuevo-inventario.component';
import { OpcionesCatalogoService } from './producto-forma/opciones-catalogo.service';
import { InventarioAbiertoComponent } from './productos/inventario-abierto.component';
import { CatalogoFunnelConfigComponent } from './venta-catalogo/catalogo-funnel-config.component';
import type { VentaCatalogo } from './venta-catalogo/catalogo-funnel-config.component';

/** A branch's inventories, and the products of the one that is open. */
@Component({
  selector: 'inventario-component',
  imports: [
    CatalogoFunnelConfigComponent,
    EditarInventarioComponent,
    ImagenAmpliadaComponent,
    ImportarExcelInventarioComponent,
    InventarioAbiertoComponent,
    InventariosListaComponent,
    NuevoInventarioComponent,
  ],
  providers: [AnalisisStore, InventarioStore, OpcionesCatalogoService],
  templateUrl: './inventario.component.html',
  host: { class: 'block' },
})
export class InventarioComponent {
  protected readonly store = inject(InventarioStore);

  /**
   * Sends nothing: it closes the setting of the sale and lays the new values over the copies in
   * the list, in viewingInv and in editingInv. The target is a separate copy that
   * actualizarInventario does not touch, so it is cleared here.
   */
  protected ventaGuardada(id: string, venta: VentaCatalogo): void {
    this.store.funnelConfigTarget.set(null);
    this.store.actualizarInventario(id, venta);
  }
}
