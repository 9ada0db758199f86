/*
 * Reads the user whose id session storage holds, turns the record into a Perfil that a signal form
 * edits, and sends that profile back through `guardar`. The form's submission is `guardar` itself,
 * so the request, its error text and the step after success are settled there. After a successful
 * save the sent profile becomes the saved state of the edit.
 */
import { Component, computed, inject } from '@angular/core';
import { FormField, FormRoot, form, maxLength, validate } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { Envio } from '../../core/http/envio';
import { estadoDe } from '../../core/http/error';
import { lectura } from '../../core/http/lectura';
import { AuthService } from '../../core/sesion/auth.service';
import type { Usuario } from '../../core/sesion/usuario';
import { ZonaHorariaService } from '../../core/sucursal/zona-horaria.service';
import { CampoComponent } from '../../core/ui/campo.component';
import { EsqueletoComponent } from '../../core/ui/esqueleto.component';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { InicialesComponent } from '../../core/ui/iniciales.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { edicion } from '../configuracion/edicion';
import { GuardarComponent } from '../configuracion/guardar.component';
import { SinLeerComponent } from '../configuracion/sin-leer.component';
import { CambioPasswordComponent } from './cambio-password.component';
import { perfilDe } from './perfil';
import type { Perfil } from './perfil';

/** The signed-in user's own data and password. */
@Component({
  selector: 'app-cuenta',
  imports: [
    CambioPasswordComponent,
    CampoComponent,
    EsqueletoComponent,
    EtiquetaComponent,
    FormField,
    FormRoot,
    GuardarComponent,
    InicialesComponent,
    SeccionComponent,
    SinLeerComponent,
    TranslatePipe,
  ],
  templateUrl: './cuenta.component.html',
  host: { class: 'grid grid-cols-1 gap-5' },
})
export class CuentaComponent {
  readonly #auth = inject(AuthService);
  readonly #zonas = inject(ZonaHorariaService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  /**
   * Read once, when the component is created. With nothing stored it is '', for which the read
   * below gets undefined as its source and the constructor goes to /login.
   */
  protected readonly id = sessionStorage.getItem('idUser') ?? '';

  protected readonly usuario = lectura<string, Usuario | null>({
    de: () => this.id || undefined,
    // The answer may hold the user under `user` or be the user itself; without `user` the whole
    // answer is taken as the record.
    pide: (id) =>
      this.#auth.getOneUser(id).pipe(map((respuesta) => respuesta.user ?? (respuesta as unknown as Usuario))),
    inicial: null,
  });
  protected readonly zonas = lectura({
    de: () => true,
    pide: () => this.#zonas.getZonaHoraria(),
    inicial: [],
  });
  /**
   * Any role but PRIMARY gives the SECONDARY key, also while no user has been read.
   */
  protected readonly roleLabel = computed(
    () => `CUENTA.ROLE_${this.usuario.valor()?.role === 'PRIMARY' ? 'PRIMARY' : 'SECONDARY'}`,
  );

  readonly #edicion = edicion(this.usuario, perfilDe);
  protected readonly perfil = this.#edicion.valores;
  protected readonly guardar = new Envio({
    // updateUser takes its values by position and in another order than Perfil lists them. They
    // are all strings, so the compiler would not notice two of them swapped.
    pide: ({ nombre_usuario, zona_horaria, correo, telefono }: Perfil) =>
      this.#auth.updateUser(nombre_usuario, zona_horaria, correo, '', telefono, this.id),
    // Status 409 gets its own text about a taken email or phone; any other failure gets the
    // general one.
    fallo: (_perfil, error) =>
      estadoDe(error) === 409 ? 'ALERTS.CUENTA.EMAIL_PHONE_TAKEN' : 'ALERTS.CUENTA.PROFILE_ERROR',
    hecho: (_respuesta, perfil) => {
      this.guardado(perfil);
      this.#alertas.setMessageAlert(this.#textos.instant('ALERTS.CUENTA.PROFILE_UPDATED') as string);
    },
  });
  /**
   * Stays below `perfil` and `guardar`: fields are initialised in order, and both are read here.
   */
  protected readonly forma = form(
    this.perfil,
    (campos) => {
      // The trim serves the test only: a name of three spaces is refused, while " Ana " passes and
      // is sent as typed.
      validate(campos.nombre_usuario, ({ value }) =>
        value().trim() ? undefined : { kind: 'required', message: 'ALERTS.CUENTA.NAME_REQUIRED' },
      );
      maxLength(campos.nombre_usuario, 254);
      maxLength(campos.correo, 254);
      maxLength(campos.telefono, 40);
    },
    { submission: this.guardar },
  );

  constructor() {
    if (!this.id) void inject(Router).navigate(['/login']);
  }

  protected guardado(perfil: Perfil): void {
    this.#edicion.guardados.set(perfil);
  }
}
