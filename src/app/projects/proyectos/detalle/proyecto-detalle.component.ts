/*
 * Lays out one project's page and passes the same project to every card; the store decides whether
 * the data card or its editor stands on top. In a narrow space both column wrappers are "contents"
 * and have no box, so the four cards are ordered together: tasks, finances, log, files. With room
 * the wrappers become grids, tasks and log on the left, finances and files on the right. The
 * finances need a summary in the answer as well as the permission, and a right column without
 * cards is hidden.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import type { ProyectoDetalle } from '../../data/proyecto';
import { ProyectosStore } from '../proyectos.store';
import { ArchivosProyectoComponent } from './archivos-proyecto.component';
import { BitacoraProyectoComponent } from './bitacora-proyecto.component';
import { DatosProyectoComponent } from './datos-proyecto.component';
import { EditarProyectoComponent } from './editar-proyecto.component';
import { FinanzasProyectoComponent } from './finanzas-proyecto.component';
import { TareasProyectoComponent } from './tareas-proyecto.component';

/** One project. Its cards stand in two columns where there is room, else in the order in which they are needed. */
@Component({
  selector: 'app-proyecto-detalle',
  imports: [
    ArchivosProyectoComponent,
    BitacoraProyectoComponent,
    DatosProyectoComponent,
    EditarProyectoComponent,
    FinanzasProyectoComponent,
    PageHeaderComponent,
    PermisoDirective,
    TareasProyectoComponent,
    TranslatePipe,
  ],
  template: `
    <app-page-header [title]="'PROYECTOS.DETAIL_TITLE' | translate" (volver)="store.backToKanban()" />
    @if (store.editandoDetalle()) {
      <app-editar-proyecto [proyecto]="proyecto()" />
    } @else {
      <app-datos-proyecto [proyecto]="proyecto()" />
    }
    <div class="mt-4 flex flex-col gap-4 @ancho:flex-row @ancho:items-start">
      <div class="contents @ancho:grid @ancho:min-w-0 @ancho:flex-1 @ancho:gap-4">
        <app-tareas-proyecto class="order-1" [proyecto]="proyecto()" />
        <app-bitacora-proyecto class="order-3" [proyecto]="proyecto()" />
      </div>
      <div
        class="contents empty:hidden! @ancho:grid @ancho:w-[40%] @ancho:max-w-[29rem] @ancho:min-w-0 @ancho:gap-4"
      >
        @if (proyecto().resumen_financiero; as resumen) {
          <app-finanzas-proyecto
            *appPermiso="'proy.finanzas.ver'"
            class="order-2"
            [proyecto]="proyecto()"
            [resumen]="resumen"
          />
        }
        <app-archivos-proyecto *appPermiso="'proy.archivos.ver'" class="order-4" [proyecto]="proyecto()" />
      </div>
    </div>
  `,
})
export class ProyectoDetalleComponent {
  /**
   * Has to be a loaded project: the template reads it at once and has no state for waiting.
   */
  readonly proyecto = input.required<ProyectoDetalle>();
  /**
   * Protected, not private, because the template reads editandoDetalle and calls backToKanban on
   * it.
   */
  protected readonly store = inject(ProyectosStore);
}
