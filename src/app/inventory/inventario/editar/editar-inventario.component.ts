/*
 * Edits the basic data of one inventory in a form, together with the fields shown online. Both
 * start from the inventory chosen in the store, and submitting sends them in one request through
 * an Envio. On success the result is written back into the store and the editor is closed. An
 * inventory that has just gone public is also set as funnelConfigTarget.
 */
import { Component, inject, signal } from '@angular/core';
import { FormField, form, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoFormaComponent } from '../../../core/ui/dialogo-forma.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { InterruptorComponent } from '../../../core/ui/interruptor.component';
import type { Inventario } from '../../data/inventario';
import { InventarioService } from '../../data/inventario.service';
import { InventarioStore } from '../inventario.store';
import { CamposEnLineaComponent } from './campos-en-linea.component';

type DatosInventario = Required<
  Pick<Inventario, 'nombre' | 'descripcion' | 'direccion' | 'moneda' | 'publicar_internet'>
>;

/** Name, place and currency of an inventory, and what of it is shown online. */
@Component({
  selector: 'app-editar-inventario',
  imports: [
    BotonDirective,
    CampoComponent,
    CamposEnLineaComponent,
    DialogoFormaComponent,
    FormField,
    IconoComponent,
    InterruptorComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './editar-inventario.component.html',
})
export class EditarInventarioComponent {
  readonly #api = inject(InventarioService);
  protected readonly store = inject(InventarioStore);
  /**
   * Read once, so it must be set before this component is created. It stays as it was before the
   * edit, which the save relies on for its comparisons.
   */
  protected readonly inventario = this.store.editingInv()!;

  readonly #datos = signal<DatosInventario>({
    nombre: this.inventario.nombre,
    descripcion: this.inventario.descripcion ?? '',
    direccion: this.inventario.direccion ?? '',
    moneda: this.inventario.moneda || 'MXN',
    publicar_internet: this.inventario.publicar_internet ?? false,
  });
  /**
   * Kept apart from the form's data, so the request and the store update each have to add it
   * themselves.
   */
  protected readonly enLinea = signal<ReadonlySet<string>>(
    new Set(this.inventario.campos.filter((campo) => campo.visible_online).map(({ id }) => id)),
  );

  protected readonly guardar = new Envio({
    pide: (datos: DatosInventario) => {
      const { id, descripcion, direccion } = this.inventario;
      // The spread comes first so that the trimmed texts below replace the raw ones. For a
      // description of spaces, '' is sent if there was one before and undefined if there was none.
      return this.#api.updateInventario(id, {
        ...datos,
        nombre: datos.nombre.trim(),
        // An empty text is sent only to wipe the former one.
        descripcion: datos.descripcion.trim() || (descripcion ? '' : undefined),
        direccion: datos.direccion.trim() || (direccion ? '' : undefined),
        campos_visibles_online: [...this.enLinea()],
      });
    },
    hecho: ({ inventario }) => {
      const { id, nombre, descripcion, direccion, moneda, publicar_internet } = inventario;
      // The fields are the former ones with their flag redone from the ticks; the answer is not
      // consulted for them.
      const campos = this.inventario.campos.map((campo) => ({
        ...campo,
        visible_online: this.enLinea().has(campo.id),
      }));
      const cambios = { nombre, descripcion, direccion, moneda, publicar_internet, campos };
      this.store.actualizarInventario(id, cambios);
      this.store.editingInv.set(null);
      // Just the step from not public to public counts: saving an inventory that was public
      // already sets no target. The former inventory is spread first, so the changes win.
      if (publicar_internet && !this.inventario.publicar_internet)
        this.store.funnelConfigTarget.set({ ...this.inventario, ...cambios });
    },
  });
  /**
   * The Envio itself serves as the submission options, so submitting the form is what runs
   * guardar.
   */
  protected readonly forma = form(this.#datos, (campos) => required(campos.nombre), {
    submission: this.guardar,
  });
}
