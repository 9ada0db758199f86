/*
 * Edits the set that belongs to the current selection. A press reads `conjunto`, works out a new
 * set with the shared functions and puts it back through `#poner`, either into a local signal for
 * new collaborators or into the store for a group. Sending a group to the server is the separate
 * step of `guardar`.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Envio } from '../../core/http/envio';
import { PERMISOS_SECUNDARIO } from '../../core/permisos/catalogo-permisos';
import type { ModuloPermisos } from '../../core/permisos/catalogo-permisos';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { pasajero } from '../../core/ui/pasajero';
import { GruposPermisosService } from '../data/grupos-permisos.service';
import type { GrupoEditable } from '../data/grupos-permisos.service';
import { FichasGrupoComponent } from './fichas-grupo.component';
import { applyToggle, cambiarModulo } from './conjunto';
import type { Conjunto } from './conjunto';
import { ModulosEditorComponent } from './modulos-editor.component';

/** What the roles hold, and the company's own groups, from which people get their permissions. */
@Component({
  selector: 'app-permisos-grupos',
  imports: [
    AvisoComponent,
    BotonDirective,
    FichasGrupoComponent,
    IconoComponent,
    ModulosEditorComponent,
    PageHeaderComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './permisos-grupos.component.html',
})
export class PermisosGruposComponent {
  readonly #store = inject(GruposPermisosService);
  readonly #misPermisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);

  /** "PRIMARY", "SECONDARY" or the id of a group. */
  readonly selected = signal('SECONDARY');
  /** A look at what new collaborators start with; nothing keeps it. */
  readonly secondarySet = signal<Conjunto>(PERMISOS_SECUNDARIO);
  protected readonly saved = pasajero<true>(2500);

  /**
   * Undefined for the two roles, and for a group that the store doesn't hold; the fields below
   * rely on this to tell groups from roles.
   */
  protected readonly grupo = computed(() => this.#store.grupos().find(({ id }) => id === this.selected()));
  /**
   * "PRIMARY" finds no group and so gives an empty set, which is why the switches can't be read as
   * what an administrator holds.
   */
  protected readonly conjunto = computed<Conjunto>(() =>
    this.selected() === 'SECONDARY' ? this.secondarySet() : (this.grupo()?.permisos ?? new Set()),
  );
  protected readonly titulo = computed(() => {
    // Any id other than the two roles misses the lookup, and the group's own name is used, or an
    // empty title while there is no such group.
    const clave = { PRIMARY: 'ADMINISTRADOR', SECONDARY: 'COLABORADOR' }[this.selected()];
    return clave
      ? (this.#textos.instant(`CONFIGURACION.EDITOR.${clave}`) as string)
      : (this.grupo()?.nombre ?? '');
  });
  protected readonly ayuda = computed(() => {
    const clave = { PRIMARY: 'AYUDA_ADMINISTRADOR', SECONDARY: 'AYUDA_COLABORADOR' }[this.selected()];
    return `CONFIGURACION.EDITOR.${clave ?? 'AYUDA_GRUPO'}`;
  });
  /** A group that somebody else will give holds nothing that one doesn't hold oneself. */
  protected readonly puedeDar = computed(() => {
    // Read outside the returned function, so that choosing between role and group yields a new
    // function and the switches are judged again. For a role everything may be tried out.
    const deGrupo = !!this.grupo();
    return (id: string) => !deGrupo || this.#misPermisos.hasPermiso(id);
  });

  protected readonly guardado = new Envio({
    // The request takes name and permissions together, so the name goes along even if only
    // switches were changed.
    pide: ({ id, nombre, permisos }: GrupoEditable) => this.#store.updateCatalogo(id, nombre, permisos),
    hecho: () => this.saved.mostrar(true),
    alerta: true,
  });

  constructor() {
    this.#store.fetchCatalogos();
  }

  /**
   * What is held now decides the direction. `puedeDar` matters only for switching on; anything can
   * be taken away.
   */
  togglePermiso(id: string): void {
    const actual = this.conjunto();
    this.#poner(applyToggle(actual, id, !actual.has(id), this.puedeDar()));
  }

  toggleModulo(modulo: ModuloPermisos): void {
    this.#poner(cambiarModulo(this.conjunto(), modulo, this.puedeDar()));
  }

  /**
   * With a role selected there is no group, and nothing is sent.
   */
  guardar(): void {
    const grupo = this.grupo();
    if (grupo) this.guardado.enviar(grupo);
  }

  /**
   * Splits on the same test as `conjunto`; the two have to change together, or a press would be
   * written to one place and read from another.
   */
  #poner(conjunto: Conjunto): void {
    if (this.selected() === 'SECONDARY') this.secondarySet.set(conjunto);
    else this.#store.ponerPermisos(this.selected(), conjunto);
  }
}
