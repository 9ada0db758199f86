/*
 * Switches between the board, the form and the detail according to `viewMode` of the store, which
 * the views change themselves. The detail sits in a loop over a single project tracked by its id:
 * new data for the same project update it in place, while another id builds it anew.
 */
import { Component, inject } from '@angular/core';
import { AvisoBreveComponent } from '../../core/ui/aviso-breve.component';
import { ProyectoDetalleComponent } from './detalle/proyecto-detalle.component';
import { ProyectoFormaComponent } from './proyecto-forma.component';
import { ProyectosStore } from './proyectos.store';
import { TableroComponent } from './tablero/tablero.component';

/** What is being done for whom: the board of stages, the form for a new project, and the detail of one. */
@Component({
  selector: 'app-proyectos',
  imports: [AvisoBreveComponent, ProyectoDetalleComponent, ProyectoFormaComponent, TableroComponent],
  providers: [ProyectosStore],
  host: { class: 'block has-[.pantalla-completa]:h-full' },
  template: `
    <app-aviso-breve [exito]="store.successMsg()" />
    @switch (store.viewMode()) {
      @case ('kanban') {
        <app-tablero class="pantalla-completa" />
      }
      @case ('form') {
        <app-proyecto-forma />
      }
      @case ('detail') {
        <!-- Another project is another detail: nothing half typed carries over. -->
        @for (proyecto of [store.detalle()]; track proyecto?.id) {
          @if (proyecto) {
            <app-proyecto-detalle [proyecto]="proyecto" />
          }
        }
      }
    }
  `,
})
export class ProyectosComponent {
  /**
   * Provided by this component, so the views below share this very instance, and its state starts
   * afresh when the page is opened again.
   */
  protected readonly store = inject(ProyectosStore);
}
