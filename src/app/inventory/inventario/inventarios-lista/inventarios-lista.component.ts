/*
 * Lists the inventories of the active branch and lets the user delete one after a confirmation.
 * The inventories themselves are held by InventarioStore, so a deletion changes the shared list
 * and whatever else reads it. Control runs from deleteInventario through the question to the
 * request, and the list changes only once that request has succeeded.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { Envio } from '../../../core/http/envio';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EsqueletoComponent } from '../../../core/ui/esqueleto.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { VacioComponent } from '../../../core/ui/vacio.component';
import type { Inventario } from '../../data/inventario';
import { InventarioService } from '../../data/inventario.service';
import { InventarioStore } from '../inventario.store';
import { InventarioTarjetaComponent } from './inventario-tarjeta.component';
import { PestanasSucursalComponent } from './pestanas-sucursal.component';

/** A branch's inventories as cards. */
@Component({
  selector: 'app-inventarios-lista',
  imports: [
    AvisoComponent,
    BotonDirective,
    EsqueletoComponent,
    IconoComponent,
    InventarioTarjetaComponent,
    PageHeaderComponent,
    PermisoDirective,
    PestanasSucursalComponent,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './inventarios-lista.component.html',
})
export class InventariosListaComponent {
  protected readonly store = inject(InventarioStore);
  readonly #api = inject(InventarioService);
  readonly #confirm = inject(ConfirmService);

  /**
   * The second argument of hecho is the id that was sent, so the right inventory is taken out even
   * though the answer itself is not used.
   */
  readonly #borrar = new Envio({
    pide: (id: string) => this.#api.deleteInventario(id),
    // Filters the latest list rather than one remembered from before the request, so inventories
    // added meanwhile stay. No new reading of the list is needed.
    hecho: (_, id) =>
      this.store.inventarios.valor.update((lista) => lista.filter((inventario) => inventario.id !== id)),
    fallo: 'No se pudo eliminar el inventario',
    alerta: true,
  });

  protected async deleteInventario({ id, nombre }: Inventario): Promise<void> {
    const message = `¿Eliminar el inventario "${nombre}"? Esta acción no se puede deshacer.`;
    // Waits for the user's answer; unless it is truthy, nothing is sent and the list stays as it
    // is.
    if (await this.#confirm.ask({ message, danger: true })) this.#borrar.enviar(id);
  }
}
