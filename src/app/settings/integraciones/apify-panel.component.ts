/*
 * Takes a token for the company's own account and hands it to the store, which sends it and knows
 * whether the panel is being edited. The token lives only in this component's signal: the form
 * writes it there, the unsaved-changes check reads it there, and the end of editing empties it.
 * Disconnecting goes through a confirmation first.
 */
import { Component, effect, inject, signal } from '@angular/core';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { sinGuardar } from '../../core/menu/sin-guardar';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { GuardarComponent } from '../configuracion/guardar.component';
import { ApifyStore } from './apify.store';
import { preguntarYDesconectar } from './desconectar';

@Component({
  selector: 'app-apify-panel',
  imports: [
    BotonDirective,
    CampoComponent,
    CargandoComponent,
    EtiquetaComponent,
    FormField,
    FormRoot,
    GuardarComponent,
    PermisoDirective,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './apify-panel.component.html',
})
export class ApifyPanelComponent {
  protected readonly store = inject(ApifyStore);
  readonly #datos = signal({ token: '' });
  /**
   * Saving is the store's own request, so its success ends the editing there, and that in turn
   * clears the field here.
   */
  protected readonly forma = form(this.#datos, { submission: this.store.guardar });
  protected readonly preguntar = preguntarYDesconectar(
    'CONFIGURACION.INTEGRACIONES.APIFY_CONFIRM_DESCONECTAR',
    this.store.desconectar,
  );

  constructor() {
    // Compares the text as typed, so even a single space counts as unsaved.
    sinGuardar(() => this.#datos().token !== '');
    // Saved or given up, the token is kept nowhere.
    effect(() => {
      if (!this.store.editando()) this.#datos.set({ token: '' });
    });
  }
}
