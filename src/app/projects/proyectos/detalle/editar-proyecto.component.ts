/*
 * Edits a project's main data in a form that starts as a copy of the project. The copy is made
 * anew only when another project's id comes in, so refreshed data of the same project doesn't
 * overwrite what is typed. Saving turns empty texts into null, sends the fields together with the
 * chosen customer, then closes the editor and has the store refresh the project.
 */
import { Component, computed, inject, input, linkedSignal, untracked } from '@angular/core';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { FechaPickerComponent } from '../../../core/ui/fecha-picker.component';
import { PieFormaComponent } from '../../../core/ui/pie-forma.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { ProyectoDetalle } from '../../data/proyecto';
import { ProyectosService } from '../../data/proyectos.service';
import { ClienteProyectoComponent } from '../cliente-proyecto.component';
import { ProyectosStore } from '../proyectos.store';
import { reglasProyecto } from '../reglas-forma';

/** Only the calendar day of a stored date counts. */
const diaDe = (fecha: string | null): string => fecha?.slice(0, 10) ?? '';

/**
 * Text fields can't hold null, so it becomes "" here and guardar turns it back. The price is
 * widened to allow null, which an emptied amount may give.
 */
const camposDe = (uno: ProyectoDetalle) => ({
  nombre: uno.nombre,
  descripcion: uno.descripcion ?? '',
  precio_total: uno.precio_total as number | null,
  fecha_inicio: diaDe(uno.fecha_inicio),
  fecha_fin: diaDe(uno.fecha_fin),
});

/** Changes what a project is, in the place where it is read. */
@Component({
  selector: 'app-editar-proyecto',
  imports: [
    CampoComponent,
    ClienteProyectoComponent,
    DineroEntradaComponent,
    FechaPickerComponent,
    FormField,
    FormRoot,
    PieFormaComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './editar-proyecto.component.html',
})
export class EditarProyectoComponent {
  readonly proyecto = input.required<ProyectoDetalle>();
  readonly #api = inject(ProyectosService);
  protected readonly store = inject(ProyectosStore);

  /**
   * A computed passes on only a changed value: a new project object with the same id doesn't wake
   * the signals that depend on it.
   */
  readonly #id = computed(() => this.proyecto().id);
  /**
   * Kept apart from the form's data, so guardar has to add it by hand.
   */
  protected readonly cliente = this.#alAbrir((uno) => ({
    id: uno.cliente_id ?? '',
    nombre: uno.nombre_cliente ?? '',
  }));
  protected readonly guardar = new Envio({
    pide: ({ nombre, descripcion, fecha_fin, ...datos }: ReturnType<typeof camposDe>, clave) => {
      // The form has no fields for these two, so they are sent back as the project now holds them.
      const { id, responsable_id, sucursal_id } = this.proyecto();
      const cambios = {
        ...datos,
        nombre: nombre.trim(),
        descripcion: descripcion.trim() || null,
        fecha_fin: fecha_fin || null,
        cliente_id: this.cliente().id || null,
        responsable_id,
        sucursal_id,
      };
      return this.store.cambio(this.#api.updateProyecto(id, cambios, clave));
    },
    hecho: () => {
      this.store.editandoDetalle.set(false);
      this.store.refrescar(this.proyecto().id);
    },
    fallo: 'PROYECTOS.ERROR_SAVE',
  });
  /**
   * Has to stand above forma, as guardar does, because fields are initialised in order.
   */
  protected readonly datos = this.#alAbrir(camposDe);
  protected readonly forma = form(this.datos, reglasProyecto, { submission: this.guardar });

  /** A task done or a comment meanwhile changes the project, but nothing that is being typed. */
  #alAbrir<T>(leer: (proyecto: ProyectoDetalle) => T) {
    return linkedSignal({
      source: this.#id,
      // Without untracked the whole project would be a dependency too, and any update of it would
      // reset the form.
      computation: () => leer(untracked(this.proyecto)),
    });
  }
}
