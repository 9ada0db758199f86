import { Component, inject, input, output, signal } from '@angular/core';
import { FormField, FormRoot, form, validate } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { Envio } from '../../core/http/envio';
import { AuthService } from '../../core/sesion/auth.service';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import type { Perfil } from './perfil';

const VACIAS = { nueva: '', repetida: '' };

/** Changes the password; the profile travels along as it stands on the screen. */
@Component({
  selector: 'app-cambio-password',
  imports: [
    BotonDirective,
    CampoComponent,
    FormField,
    FormRoot,
    IconoComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  template: `
    <app-seccion
      [titulo]="'CUENTA.SECURITY_TITLE' | translate"
      [nota]="'CUENTA.SECURITY_SUBTITLE' | translate"
    >
      @if (!abierto()) {
        <div class="flex flex-wrap items-center justify-between gap-4 pt-2">
          <div>
            <p class="text-sm font-semibold">{{ 'CUENTA.CURRENT_PASSWORD' | translate }}</p>
            <p class="tracking-widest text-tinta-suave" aria-hidden="true">••••••••</p>
          </div>
          <button type="button" appBoton="secundario" [disabled]="!perfil()" (click)="abierto.set(true)">
            {{ 'CUENTA.CHANGE_PASSWORD_BUTTON' | translate }}
          </button>
        </div>
      } @else {
        <form class="grid gap-4 pt-2" [formRoot]="forma">
          <!-- Tells a password manager whose password it is. -->
          <input hidden autocomplete="username" [value]="perfil()?.nombre_usuario" />
          <app-campo [etiqueta]="'CUENTA.NEW_PASSWORD_LABEL' | translate">
            <div class="relative">
              <input
                class="entrada pr-11"
                autocomplete="new-password"
                [type]="visible() ? 'text' : 'password'"
                [placeholder]="'CUENTA.NEW_PASSWORD_PLACEHOLDER' | translate"
                [formField]="forma.nueva"
              />
              <button
                type="button"
                class="absolute inset-y-0 right-0 w-11 text-tinta-suave hover:text-tinta"
                [attr.aria-label]="'LOGIN.SHOW_PASSWORD' | translate"
                [attr.aria-pressed]="visible()"
                (click)="visible.set(!visible())"
              >
                <app-icono [nombre]="visible() ? 'visibility_off' : 'visibility'" />
              </button>
            </div>
          </app-campo>
          <app-campo
            [etiqueta]="'CUENTA.CONFIRM_PASSWORD_LABEL' | translate"
            [error]="
              forma.repetida().value() && forma.repetida().invalid()
                ? ('CUENTA.PASSWORDS_MISMATCH' | translate)
                : null
            "
          >
            <input
              class="entrada"
              autocomplete="new-password"
              [type]="visible() ? 'text' : 'password'"
              [placeholder]="'CUENTA.CONFIRM_PASSWORD_PLACEHOLDER' | translate"
              [formField]="forma.repetida"
            />
          </app-campo>
          @if (guardar.error(); as texto) {
            <p class="text-sm font-medium text-peligro" role="alert">{{ texto }}</p>
          }
          <div class="flex flex-wrap justify-end gap-2.5">
            <button type="button" appBoton="secundario" [disabled]="guardar.ocupado()" (click)="cerrar()">
              {{ 'CUENTA.CANCEL_BUTTON' | translate }}
            </button>
            <button type="submit" appBoton [disabled]="!perfil()" [ocupado]="guardar.ocupado()">
              {{
                'CUENTA.' + (guardar.ocupado() ? 'UPDATING_PASSWORD' : 'UPDATE_PASSWORD_BUTTON') | translate
              }}
            </button>
          </div>
        </form>
      }
    </app-seccion>
  `,
})
export class CambioPasswordComponent {
  readonly id = input.required<string>();
  /** Null until it was read: what is not known must not be overwritten. */
  readonly perfil = input.required<Perfil | null>();
  /** With the profile that was stored along with it. */
  readonly cambiada = output<Perfil>();

  readonly #auth = inject(AuthService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  protected readonly abierto = signal(false);
  protected readonly visible = signal(false);

  protected readonly guardar = new Envio({
    pide: ({ nueva }: typeof VACIAS) => {
      const perfil = this.perfil()!;
      const { nombre_usuario, zona_horaria, correo, telefono } = perfil;
      return this.#auth
        .updateUser(nombre_usuario, zona_horaria, correo, nueva, telefono, this.id())
        .pipe(map(() => perfil));
    },
    fallo: 'ALERTS.CUENTA.PASSWORD_ERROR',
    hecho: (perfil) => {
      this.cerrar();
      this.cambiada.emit(perfil);
      this.#alertas.setMessageAlert(this.#textos.instant('ALERTS.CUENTA.PASSWORD_UPDATED') as string);
    },
  });
  protected readonly forma = form(
    signal(VACIAS),
    (campos) => {
      validate(campos.nueva, ({ value }) =>
        value().length < 6 ? { kind: 'minLength', message: 'ALERTS.CUENTA.PASSWORD_MIN' } : undefined,
      );
      validate(campos.repetida, ({ value, valueOf }) =>
        value() === valueOf(campos.nueva)
          ? undefined
          : { kind: 'distinta', message: 'ALERTS.CUENTA.PASSWORD_MISMATCH' },
      );
    },
    { submission: this.guardar },
  );

  protected cerrar(): void {
    this.abierto.set(false);
    this.forma().reset(VACIAS);
    this.guardar.olvidar();
  }
}
