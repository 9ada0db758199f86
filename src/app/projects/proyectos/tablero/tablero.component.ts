/*
 * Lays the projects out in one column per stage and lets a card be dragged to another column. The
 * columns are computed from the store, so a move needs no change here: `onDrop` hands it to the
 * store, which regroups the projects. During a drag `draggingId` tells which card is under way and
 * `destino` which column is marked; both are cleared when it ends.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CargandoComponent } from '../../../core/ui/cargando.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import type { Proyecto } from '../../data/proyecto';
import { ProyectosStore } from '../proyectos.store';
import { visibleProyectos } from './columna';
import { TarjetaComponent } from './tarjeta.component';
import { SucursalesComponent } from '../../../core/sucursal/sucursales.component';

/** The projects in one column for each stage. A card is dragged to another one; on a touch screen its detail moves it. */
@Component({
  selector: 'app-tablero',
  imports: [
    SucursalesComponent,
    AvisoComponent,
    BotonDirective,
    CargandoComponent,
    IconoComponent,
    PageHeaderComponent,
    PermisoDirective,
    TarjetaComponent,
    TranslatePipe,
  ],
  templateUrl: './tablero.component.html',
  styleUrl: './tablero.component.css',
})
export class TableroComponent {
  protected readonly store = inject(ProyectosStore);
  readonly #permisos = inject(MisPermisosService);
  /** A finger scrolls the board. */
  protected readonly conPuntero = matchMedia('(pointer: fine)').matches;

  protected readonly draggingId = signal<string | null>(null);
  /** The column under the pointer. */
  protected readonly destino = signal<string | null>(null);
  /**
   * Dragging takes both a fine pointer, checked once when the board is created, and the permission
   * to move stages.
   */
  protected readonly arrastrable = computed(
    () => this.conPuntero && this.#permisos.hasPermiso('proy.mover_etapa'),
  );

  protected readonly columnas = computed(() =>
    this.store.etapas().map((etapa) => {
      // With seven projects and a maximum of five, a folded column shows five and counts two as
      // hidden; a folded final one shows none and counts seven.
      const proyectos = this.store.proyectosPorEtapa().get(etapa.id) ?? [];
      const expandida = this.store.etapasExpandidas().has(etapa.id);
      const visibles = visibleProyectos(proyectos, etapa, expandida, this.store.maxPorEtapa());
      return {
        etapa,
        visibles,
        expandida,
        total: proyectos.length,
        ocultos: proyectos.length - visibles.length,
      };
    }),
  );
  protected onDragStart(evento: DragEvent, { id, nombre }: Proyecto): void {
    // The transfer carries just the name. The id travels in `draggingId`, where `onDragOver` and
    // `onDrop` look for it.
    evento.dataTransfer?.setData('text/plain', nombre);
    this.draggingId.set(id);
  }

  protected onDragOver(evento: DragEvent, etapaId: string): void {
    // Without this the browser refuses the drop and `onDrop` does not run.
    evento.preventDefault();
    // Something dragged in from outside the board has no id here and marks no column.
    if (this.draggingId()) this.destino.set(etapaId);
  }

  protected onDragLeave(evento: DragEvent): void {
    const columna = evento.currentTarget as Element;
    // The event also fires when the pointer passes onto a child of the column; the mark then
    // stays, or it would flicker. Outside the window `relatedTarget` is null and the mark goes.
    if (!columna.contains(evento.relatedTarget as Node | null)) this.destino.set(null);
  }

  protected onDrop(evento: DragEvent, etapaId: string): void {
    evento.preventDefault();
    // The project has to be found before `onDragEnd` clears the id. A drop on the column where the
    // card already stands sends nothing, as the move is ignored further down.
    const proyecto = this.store.proyectos().find(({ id }) => id === this.draggingId());
    this.onDragEnd();
    if (proyecto) this.store.mover(proyecto, etapaId);
  }

  protected onDragEnd(): void {
    this.draggingId.set(null);
    this.destino.set(null);
  }
}
