/*
 * Edits the permissions of one user on a state borrowed from PermisosEnEdicionService, which also
 * does the saving. Presses and the loading of a role each work out a complete new set, held to
 * what the signed-in user may give, and pass it to the state's `cambiar`. The state outlives this
 * component, which on its way out only asks for the save to happen now.
 */
import { Component, DestroyRef, computed, inject, input, viewChild } from '@angular/core';
import type { ElementRef, OnInit } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AlertService } from '../../core/avisos/alert.service';
import { alcanza } from '../../core/permisos/alcance';
import { CATALOGO_PERMISOS, PERMISOS_SECUNDARIO } from '../../core/permisos/catalogo-permisos';
import type { ModuloPermisos } from '../../core/permisos/catalogo-permisos';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { InicialesComponent } from '../../core/ui/iniciales.component';
import { GruposPermisosService } from '../data/grupos-permisos.service';
import { alcanceDe } from '../data/usuario-gestion';
import { UsuariosService } from '../data/usuarios.service';
import { applyToggle, cambiarModulo } from './conjunto';
import type { Conjunto } from './conjunto';
import { ModulosEditorComponent } from './modulos-editor.component';
import { TOTAL_PERMISOS } from './modulos-visibles';
import { PermisosEnEdicionService } from './permisos-en-edicion.service';
import type { EdicionPermisos } from './permisos-en-edicion.service';

/** What one collaborator may do; each change saves itself. */
@Component({
  selector: 'app-permisos-usuario',
  imports: [AvisoComponent, IconoComponent, InicialesComponent, ModulosEditorComponent, TranslatePipe],
  templateUrl: './permisos-usuario.component.html',
  host: { class: 'block space-y-3' },
})
export class PermisosUsuarioComponent implements OnInit {
  readonly #usuarios = inject(UsuariosService);
  readonly #ediciones = inject(PermisosEnEdicionService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);

  readonly userId = input.required<string>();

  protected readonly store = inject(GruposPermisosService);
  protected readonly totalPermisos = TOTAL_PERMISOS;
  protected readonly rol = viewChild.required<ElementRef<HTMLSelectElement>>('rol');
  /**
   * Filled in `ngOnInit`, because a required input can't be read yet in the constructor; nothing
   * may use it earlier.
   */
  protected edicion!: EdicionPermisos;

  protected readonly usuario = computed(() => this.#usuarios.getUsuario(this.userId()));
  /** Who looks after people and holds more than oneself is changed only by his equals. */
  protected readonly ajeno = computed(() => {
    const usuario = this.usuario();
    return !!usuario && !alcanza(this.#usuarios.alcance(), alcanceDe(usuario));
  });
  /** Nobody gives what he doesn't hold; what the other one has already may stay or come back. */
  protected readonly puedeDar = computed(() => {
    const { role, permisos } = this.#usuarios.alcance();
    const suyos = this.usuario()?.permisos;
    const propios = new Set(permisos);
    return (id: string) => role === 'PRIMARY' || propios.has(id) || !!suyos?.has(id);
  });

  constructor() {
    this.store.fetchCatalogos();
    // What was switched a moment ago isn't lost with the panel.
    inject(DestroyRef).onDestroy(() => this.edicion.guardado.ya());
  }

  ngOnInit(): void {
    this.edicion = this.#ediciones.de(this.userId());
  }

  togglePermiso(id: string): void {
    const actual = this.edicion.conjunto();
    this.edicion.cambiar(applyToggle(actual, id, !actual.has(id), this.puedeDar()));
  }

  toggleModulo(modulo: ModuloPermisos): void {
    this.edicion.cambiar(cambiarModulo(this.edicion.conjunto(), modulo, this.puedeDar()));
  }

  /** Replaces the set by that of a role or group, as far as one may give it. */
  cargarRol(valor: string): void {
    const rol = this.#permisosDe(valor);
    // A select reports a change only when its value differs, so it is reset to let the same role
    // be loaded twice in a row.
    this.rol().nativeElement.value = '';
    if (!rol) return;
    // If 7 of a role's 10 permissions may be given, the set becomes those 7 and the notice of a
    // partial load appears. What the user had beyond them goes, as nothing is merged.
    const dados = [...rol].filter(this.puedeDar());
    this.edicion.cambiar(new Set(dados));
    if (dados.length < rol.size)
      this.#alertas.setMessageAlert(this.#textos.instant('CONFIGURACION.EDITOR.CARGA_PARCIAL') as string);
  }

  /**
   * Gives undefined for a value that is neither a role nor a known group, and `cargarRol` then
   * leaves the set as it is.
   */
  #permisosDe(valor: string): Conjunto | undefined {
    // Takes in the whole catalogue, hidden modules and permissions yet to come included.
    if (valor === 'PRIMARY')
      return new Set(CATALOGO_PERMISOS.flatMap(({ permisos }) => permisos.map(({ id }) => id)));
    if (valor === 'SECONDARY') return PERMISOS_SECUNDARIO;
    return this.store.grupos().find(({ id }) => id === valor)?.permisos;
  }
}
