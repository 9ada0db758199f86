import { Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormField, email, form, minLength, pattern, required, validate } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EMPTY, catchError, of, switchMap, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { Comando } from '../../core/http/comando';
import { AuthService } from '../../core/sesion/auth.service';
import type { RespuestaLogin } from '../../core/sesion/usuario';
import { ZonaHorariaService } from '../../core/sucursal/zona-horaria.service';
import { CampoComponent } from '../../core/ui/campo.component';
import { LADAS_REGISTRO, TELEFONO_PATTERN } from '../data/ladas';
import { PASSWORD_MIN, passwordCharsetValidator } from '../data/password';
import { RegisterStepService } from '../data/register-step.service';
import { revisar } from '../error-de';
import { LadaSelectorComponent } from '../lada-selector/lada-selector.component';
import { TerminosModalComponent } from '../terminos-modal/terminos-modal.component';
import { VerPasswordComponent } from '../../core/ui/ver-password.component';
import { BotonDeslizanteComponent } from './boton-deslizante.component';
import { errorDeRegistro } from './error-registro';
import { TarjetaRegistroComponent } from './tarjeta-registro.component';

const OBLIGATORIO = { message: 'REGISTER.ERROR_REQUIRED' };

/** The owner's account. One press creates it, signs the owner in and goes on to verify the phone. */
@Component({
  selector: 'user_register',
  imports: [
    BotonDeslizanteComponent,
    CampoComponent,
    FormField,
    LadaSelectorComponent,
    RouterLink,
    TarjetaRegistroComponent,
    TerminosModalComponent,
    TranslatePipe,
    VerPasswordComponent,
  ],
  templateUrl: './user-register.component.html',
})
export class UserRegisterComponent {
  readonly #auth = inject(AuthService);
  readonly #estado = inject(RegisterStepService);
  readonly #alertas = inject(AlertService);
  readonly #traducciones = inject(TranslateService);
  readonly #vida = inject(DestroyRef);

  protected readonly terminos = viewChild.required(TerminosModalComponent);
  protected readonly comando = new Comando();
  protected readonly LADAS = LADAS_REGISTRO;
  protected readonly ladaSeleccionada = signal(LADAS_REGISTRO[0]);

  protected readonly registerGroup = form(
    signal({
      nombre_usuario: '',
      zona_horaria: '',
      password: '',
      password2: '',
      correo: '',
      telefono: '',
    }),
    (cuenta) => {
      required(cuenta.nombre_usuario, OBLIGATORIO);
      required(cuenta.zona_horaria, OBLIGATORIO);
      required(cuenta.password, OBLIGATORIO);
      required(cuenta.password2, OBLIGATORIO);
      required(cuenta.correo, OBLIGATORIO);
      required(cuenta.telefono, OBLIGATORIO);
      minLength(cuenta.password, PASSWORD_MIN, { message: 'REGISTER.ERROR_PASSWORD_MIN' });
      validate(cuenta.password, (contexto) => {
        const error = passwordCharsetValidator(contexto);
        return error && { ...error, message: 'VALIDATION.PASSWORD_INVALID' };
      });
      email(cuenta.correo, { message: 'REGISTER.ERROR_EMAIL' });
      pattern(cuenta.telefono, TELEFONO_PATTERN, { message: 'REGISTER.ERROR_PHONE' });
    },
  );

  protected readonly passwords = [
    { campo: this.registerGroup.password, clave: 'REGISTER.PASSWORD' },
    { campo: this.registerGroup.password2, clave: 'REGISTER.CONFIRM_PASSWORD' },
  ];

  protected readonly zonas_horarias = toSignal(
    inject(ZonaHorariaService)
      .getZonaHoraria()
      .pipe(
        tap((zonas) => {
          const propuesta =
            this.#estado.zona_horaria() ||
            sessionStorage.getItem('zona_horaria') ||
            Intl.DateTimeFormat().resolvedOptions().timeZone;
          if (zonas.some(({ nombre }) => nombre === propuesta))
            this.registerGroup.zona_horaria().value.set(propuesta);
        }),
        catchError(() => of([])),
      ),
    { initialValue: [] },
  );

  protected register(): void {
    revisar(this.registerGroup());
    const falta = this.#falta();
    if (falta) {
      this.#alertas.setMessageAlert(falta, 'falla');
      return;
    }
    const { nombre_usuario, correo, password, telefono, zona_horaria } = this.registerGroup().value();
    const lada_code = Number(this.ladaSeleccionada().code);
    this.comando
      .correr(() =>
        this.#auth
          .registerPrimaryUser(nombre_usuario, correo, password, telefono, zona_horaria, lada_code, true)
          .pipe(
            catchError((error: unknown) =>
              this.#avisa(errorDeRegistro(error, (clave) => String(this.#traducciones.instant(clave)))),
            ),
            switchMap(() => this.#loginAfterRegister(nombre_usuario, password)),
          ),
      )
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe(({ token, user, onboarding_step = 'VERIFY_CONTACT' }) => {
        this.#auth.storeSession({ token, user, onboarding_step }, false);
        this.#estado.setPhoneData(lada_code, telefono);
        this.#estado.setEmailData(correo);
        this.#estado.setZonaHoraria(zona_horaria);
        this.#estado.goTo('verify_phone');
      });
  }

  #loginAfterRegister(nombre_usuario: string, password: string): Observable<RespuestaLogin> {
    return this.#auth
      .login({ nombre_usuario, password })
      .pipe(
        catchError(() => this.#avisa('Registro exitoso, pero no se pudo iniciar sesión automáticamente.')),
      );
  }

  /** The first thing that keeps the form from being sent. */
  #falta(): string {
    const cuenta = this.registerGroup;
    if (cuenta.correo().invalid()) return 'Correo electrónico no válido.';
    if (cuenta.password().invalid()) return 'La contraseña debe tener al menos 6 caracteres.';
    if (cuenta.telefono().invalid()) return 'Teléfono inválido (solo dígitos, 7–15 caracteres).';
    if (cuenta().invalid()) return 'Llena todos los campos correctamente.';
    return cuenta.password().value() === cuenta.password2().value() ? '' : 'Las contraseñas no coinciden.';
  }

  #avisa(texto: string): Observable<never> {
    this.#alertas.setMessageAlert(texto, 'falla');
    return EMPTY;
  }
}
