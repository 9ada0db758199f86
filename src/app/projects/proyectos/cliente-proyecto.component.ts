/*
 * Lets the user pick a customer from the store's list and hands the choice to the parent as an id
 * and a name. Nobody is chosen when both are empty strings, never null.
 */
import { Component, computed, inject, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EleccionComponent } from '../../core/ui/eleccion.component';
import { ProyectosStore } from './proyectos.store';

/** For whom the project is: one of the active customers, or nobody. */
@Component({
  selector: 'app-cliente-proyecto',
  imports: [EleccionComponent, TranslatePipe],
  template: `
    <app-eleccion
      icono="person"
      [etiqueta]="'PROYECTOS.CLIENT' | translate"
      [sinElegir]="'PROYECTOS.NO_CLIENT' | translate"
      [placeholder]="'PROYECTOS.SEARCH_CLIENT' | translate"
      [opciones]="opciones()"
      [elegidaId]="cliente().id"
      [elegidaNombre]="cliente().nombre"
      (elige)="cliente.set({ id: $event.id, nombre: $event.nombre })"
      (limpia)="cliente.set({ id: '', nombre: '' })"
    />
  `,
})
export class ClienteProyectoComponent {
  /**
   * Two-way: choosing or clearing sets a new object here, which the parent receives through its
   * binding.
   */
  readonly cliente = model.required<{ id: string; nombre: string }>();
  readonly #clientes = inject(ProyectosStore).clientes;
  /**
   * Worked out again when the store's customers change.
   */
  protected readonly opciones = computed(() =>
    this.#clientes().map(({ id, nombre, email }) => ({ id, nombre, detalle: email })),
  );
}
