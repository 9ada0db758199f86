/*
 * Collects the id and secret of the company's marketplace app and offers to connect or disconnect
 * an account. Both values sit in one signal linked to the stored app, so a save, which puts the
 * new app in the store, starts the signal afresh with the stored id and an empty secret.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { sinGuardar } from '../../core/menu/sin-guardar';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { GuardarComponent } from '../configuracion/guardar.component';
import { preguntarYDesconectar } from './desconectar';
import { MercadoLibreStore } from './mercado-libre.store';

@Component({
  selector: 'app-mercado-libre-panel',
  imports: [
    AvisoComponent,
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
  templateUrl: './mercado-libre-panel.component.html',
})
export class MercadoLibrePanelComponent {
  protected readonly store = inject(MercadoLibreStore);
  /**
   * Without a stored app there is nothing else to show, so the form is open even when nobody asked
   * to edit.
   */
  protected readonly conFormulario = computed(
    () => !this.store.app.valor().configurado || this.store.editando(),
  );

  /** Begins with the stored id; the secret is never shown and gone once it was saved. */
  readonly #credenciales = linkedSignal(() => ({
    client_id: this.store.app.valor().client_id ?? '',
    client_secret: '',
  }));
  protected readonly forma = form(this.#credenciales, { submission: this.store.guardar });
  /**
   * Trims as the store does before sending, so a secret made of spaces counts as missing.
   */
  protected readonly completa = computed(() => {
    const { client_id, client_secret } = this.#credenciales();
    return !!client_id.trim() && !!client_secret.trim();
  });

  protected readonly preguntar = preguntarYDesconectar(
    'CONFIGURACION.INTEGRACIONES.ML_CONFIRM_DESCONECTAR',
    this.store.desconectar,
  );

  constructor() {
    // Only the secret is looked at; the id is filled in from the store and would otherwise look
    // like something typed.
    sinGuardar(() => this.#credenciales().client_secret !== '');
  }
}
