/*
 * Drives three requests on groups through the shared store and ties their outcome to two signals:
 * the selected role or group, bound both ways with the host, and the group whose name is being
 * edited. A new group is selected and opened for naming at once. After each render that follows a
 * change of either signal, the matching element is scrolled into view.
 */
import { Component, ElementRef, afterRenderEffect, inject, input, model, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Envio } from '../../core/http/envio';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { GruposPermisosService } from '../data/grupos-permisos.service';
import type { GrupoEditable } from '../data/grupos-permisos.service';
import { TOTAL_PERMISOS } from './modulos-visibles';

/** The roles and the company's groups in a row: chosen, made, renamed and deleted here. */
@Component({
  selector: 'app-fichas-grupo',
  imports: [IconoComponent, PermisoDirective, TranslatePipe],
  templateUrl: './fichas-grupo.component.html',
  styleUrl: './fichas-grupo.component.css',
})
export class FichasGrupoComponent {
  readonly #textos = inject(TranslateService);
  protected readonly store = inject(GruposPermisosService);
  protected readonly total = TOTAL_PERMISOS;

  readonly selected = model.required<string>();
  /** How many permissions a new collaborator starts with. */
  readonly deColaborador = input.required<number>();
  readonly editandoNombreId = signal<string | null>(null);

  protected readonly crear = new Envio({
    pide: (nombre: string) => this.store.createCatalogo(nombre),
    hecho: ({ id }) => {
      this.selected.set(id);
      this.editandoNombreId.set(id);
    },
    alerta: true,
  });
  protected readonly renombrar = new Envio({
    pide: ({ id, nombre, permisos }: GrupoEditable) => this.store.updateCatalogo(id, nombre, permisos),
    hecho: () => this.editandoNombreId.set(null),
    // A refused rename ends the editing as well, just as a successful one does.
    rechazo: () => this.editandoNombreId.set(null),
    alerta: true,
  });
  protected readonly eliminar = new Envio({
    pide: (id: string) => this.store.deleteCatalogo(id),
    // Deleting another group leaves the selection alone; deleting the selected one falls back to a
    // role, so the selection doesn't point to a group that is gone.
    hecho: (_, id) => this.selected() === id && this.selected.set('SECONDARY'),
    alerta: true,
  });

  constructor() {
    const raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      // These two bare reads are what makes the effect run again, since DOM queries aren't
      // tracked.
      this.selected();
      this.editandoNombreId();
      raiz
        .querySelector('.elegido, [aria-pressed=true], .nombre')
        ?.scrollIntoView({ block: 'nearest', inline: 'center' });
      raiz.querySelector<HTMLInputElement>('.nombre')?.select();
    });
  }

  crearGrupo(): void {
    this.crear.enviar(this.#nombreNuevo());
  }

  confirmEditNombre(grupo: GrupoEditable, escrito: string): void {
    // A confirmation that comes after the editing has ended, or for another group, is dropped.
    if (this.editandoNombreId() !== grupo.id) return;
    // A name of blanks only trims to nothing and becomes the default one; the permissions go along
    // unchanged.
    this.renombrar.enviar({ ...grupo, nombre: escrito.trim() || this.#nombreNuevo() });
  }

  #nombreNuevo(): string {
    return this.#textos.instant('CONFIGURACION.EDITOR.NUEVO_GRUPO') as string;
  }
}
