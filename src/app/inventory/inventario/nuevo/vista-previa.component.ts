/*
 * Feeds the preview table from the draft in the store, so it follows each change to the fields,
 * the branch or the public selection. The cells hold sample texts, not products.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../../../core/ui/icono.component';
import { tipoCampoIcon } from '../../data/campos-inventario';
import { esBase } from './esquema-nuevo';
import { NuevoInventarioStore } from './nuevo-inventario.store';
import { previewCellValue } from './vista-previa';

/** How the product table of the new inventory will look. */
@Component({
  selector: 'app-vista-previa',
  imports: [IconoComponent, TranslatePipe],
  templateUrl: './vista-previa.component.html',
  host: { class: 'block min-w-0 rounded-lg border border-borde bg-papel shadow-sm' },
})
export class VistaPreviaComponent {
  protected readonly store = inject(NuevoInventarioStore);
  /**
   * Row positions, as many as there are samples for each name or type.
   */
  protected readonly mockRows = [0, 1, 2, 3, 4];
  protected readonly tipoCampoIcon = tipoCampoIcon;
  protected readonly esBase = esBase;
  protected readonly previewCellValue = previewCellValue;

  protected readonly publica = computed(() => this.store.datos().publicar_internet);
  protected readonly sucursal = computed(() => {
    const { sucursal_id } = this.store.datos();
    // Undefined while no branch is chosen or the list doesn't hold it yet.
    return this.store.inventarios.sucursales().find(({ id }) => id === sucursal_id)?.nombre;
  });
  /**
   * Counts fields, not ids in the set: a removed field may leave its id behind, so five marked
   * fields less one count as four.
   */
  protected readonly enLinea = computed(
    () => this.store.allCampos().filter(({ id }) => this.store.camposEnLinea().has(id)).length,
  );
}
