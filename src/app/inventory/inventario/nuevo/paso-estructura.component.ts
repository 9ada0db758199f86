/*
 * Brings together the second step of the wizard: the fields, the form that adds one, the choice of
 * what is public and the preview. The fields and that choice live in the store shared with the
 * first step, so a change made in one part reaches the others through its signals. Kept here are
 * only the permission and whether a field is being added.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { CAMPOS_BASE_INVENTARIO, tipoCampoIcon } from '../../data/campos-inventario';
import { CamposEnLineaComponent } from '../editar/campos-en-linea.component';
import { AgregarCampoComponent } from './agregar-campo.component';
import { esBase } from './esquema-nuevo';
import { NuevoInventarioStore } from './nuevo-inventario.store';
import { VistaPreviaComponent } from './vista-previa.component';

/** Which fields the products have, and which of them the public sees. */
@Component({
  selector: 'app-paso-estructura',
  imports: [
    AgregarCampoComponent,
    BotonDirective,
    CamposEnLineaComponent,
    IconoComponent,
    SeccionComponent,
    TranslatePipe,
    VistaPreviaComponent,
  ],
  styleUrl: './paso-estructura.component.css',
  templateUrl: './paso-estructura.component.html',
  host: { class: 'grid items-start gap-4 @ancho:grid-cols-[minmax(0,26rem)_minmax(0,1fr)]' },
})
export class PasoEstructuraComponent {
  protected readonly store = inject(NuevoInventarioStore);
  readonly #permisos = inject(MisPermisosService);
  protected readonly puedeCampos = computed(() => this.#permisos.hasPermiso('inv.campos'));
  /**
   * Starts as false each time the step is entered, since the wizard creates this component anew.
   */
  protected readonly agregando = signal(false);
  protected readonly camposBase = CAMPOS_BASE_INVENTARIO;
  protected readonly tipoCampoIcon = tipoCampoIcon;
  /**
   * Adds the es_base mark that the drafts don't carry, on copies, so the store's own fields stay
   * as they are. It uses the same test as esquemaDe, so the mark here agrees with the one sent.
   */
  protected readonly conBase = computed(() =>
    this.store.allCampos().map((campo) => ({ ...campo, es_base: esBase(campo.id) })),
  );
}
