/*
 * Lists the tasks of one project with their progress, adds new ones and flips a task between
 * pending and completed. No copy of the tasks is kept here: list and progress are computed from
 * the `proyecto` input. What the server answers is written into the open project of the shared
 * store, and the screen follows when the changed project comes back in as the input.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { FormField, FormRoot, form, maxLength } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AvanceComponent } from '../../../core/ui/avance.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { PrioridadTarea, ProyectoDetalle, TareaProyecto } from '../../data/proyecto';
import { ProyectosService } from '../../data/proyectos.service';
import { ProyectosStore } from '../proyectos.store';

const PRIORIDADES = [
  { id: 'baja', texto: 'PROYECTOS.PRIORITY_LOW', tono: 'neutro' },
  { id: 'media', texto: 'PROYECTOS.PRIORITY_MEDIUM', tono: 'info' },
  { id: 'alta', texto: 'PROYECTOS.PRIORITY_HIGH', tono: 'naranja' },
  { id: 'urgente', texto: 'PROYECTOS.PRIORITY_URGENT', tono: 'peligro' },
] as const;
/**
 * The form starts from this value and goes back to it once a task was created, so it must not be
 * mutated.
 */
const NUEVA: { titulo: string; prioridad: PrioridadTarea } = { titulo: '', prioridad: 'media' };

/** What is to be done, and how much of it is. */
@Component({
  selector: 'app-tareas-proyecto',
  imports: [
    AvanceComponent,
    BotonDirective,
    EtiquetaComponent,
    FormField,
    FormRoot,
    IconoComponent,
    PermisoDirective,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './tareas-proyecto.component.html',
})
export class TareasProyectoComponent {
  readonly proyecto = input.required<ProyectoDetalle>();
  readonly #api = inject(ProyectosService);
  readonly #store = inject(ProyectosStore);
  protected readonly permisos = inject(MisPermisosService);
  protected readonly prioridades = PRIORIDADES;

  protected readonly tareas = computed(() => this.proyecto().tareas ?? []);
  protected readonly progreso = computed(() => {
    const total = this.tareas().length;
    const completadas = this.tareas().filter(({ estado }) => estado === 'completada').length;
    // Two completed tasks of three give 67. Without tasks the percentage is 0, as 0 / 0 would make
    // it NaN.
    return { total, completadas, pct: total ? Math.round((100 * completadas) / total) : 0 };
  });

  protected readonly showTareaForm = signal(false);
  protected readonly nueva = signal(NUEVA);
  protected readonly agregar = new Envio({
    // The title is trimmed only on its way out; the signal behind the form keeps what was typed.
    pide: ({ titulo, prioridad }: typeof NUEVA, clave) =>
      this.#api.createTarea(this.proyecto().id, { titulo: titulo.trim(), prioridad }, clave),
    hecho: ({ tarea }) => {
      // The new task is appended to the project as the store holds it when the answer comes, so
      // changes made while waiting are not lost.
      this.#store.actualizar(this.proyecto().id, ({ tareas }) => ({ tareas: [...tareas, tarea] }));
      this.nueva.set(NUEVA);
      this.showTareaForm.set(false);
    },
    fallo: 'PROYECTOS.ERROR_TASK',
  });
  protected readonly forma = form(this.nueva, (campos) => maxLength(campos.titulo, 300), {
    submission: this.agregar,
  });

  protected readonly completar = new Envio({
    // The new state follows from the task as passed in: "completada" goes back to "pendiente", any
    // other state becomes "completada".
    pide: ({ id, estado }: TareaProyecto) =>
      this.#api.updateTarea(id, { estado: estado === 'completada' ? 'pendiente' : 'completada' }),
    // The answered task takes the place of the one with its id, so the order of the list stays as
    // it was.
    hecho: ({ tarea }) =>
      this.#store.actualizar(this.proyecto().id, ({ tareas }) => ({
        tareas: tareas.map((una) => (una.id === tarea.id ? tarea : una)),
      })),
    cual: ({ id }) => id,
    fallo: 'PROYECTOS.ERROR_TASK',
    alerta: true,
  });

  protected prioridadDe(prioridad: string) {
    // A priority that is not in the table is shown by its own text in a neutral tone, so the
    // caller gets both fields for any string.
    return PRIORIDADES.find(({ id }) => id === prioridad) ?? { texto: prioridad, tono: 'neutro' as const };
  }
}
