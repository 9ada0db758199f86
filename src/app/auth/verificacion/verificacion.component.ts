import type { HttpErrorResponse } from '@angular/common/http';
import {
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import type { Signal, WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormField, form, maxLength, pattern, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { estadoDe } from '../../core/http/error';
import { Comando } from '../../core/http/comando';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import type { CodigoEnviado } from '../data/email-codigo.service';
import { causaDe } from '../error-de';

/** What tells verifying a phone from verifying an e-mail address. */
export interface Canal {
  icono: string;
  tituloKey: string;
  enviadoKey: string;
  contacto: Signal<string>;
  verificado: WritableSignal<boolean>;
  enviar(): Observable<CodigoEnviado>;
  verificar(code: string): Observable<unknown>;
  /** Fills the edit field, which the face projects, with the present contact. */
  editar(): void;
  /** The request that saves the edited contact, or null while the field holds none. */
  guardar(): Observable<unknown> | null;
}

export const RESEND_COOLDOWN_SECONDS = 30;

const ERRORES_DE_ENVIO: Record<number, string> = {
  400: 'ERRORS.ERROR_BAD_REQUEST',
  401: 'ERRORS.ERROR_NOT_AUTHORIZATION',
  429: 'ERRORS.ERROR_TO_MANY_REQUEST',
};

/** Proves that a contact is the user's own: sends a code to it and checks what was typed. */
@Component({
  selector: 'app-verificacion',
  imports: [BotonDirective, CampoComponent, EtiquetaComponent, FormField, IconoComponent, TranslatePipe],
  templateUrl: './verificacion.component.html',
})
export class VerificacionComponent {
  readonly canal = input.required<Canal>();
  readonly skipBloqueado = input(false);
  readonly verified = output();
  readonly skipped = output();

  readonly #alertas = inject(AlertService);

  protected readonly codeControl = form(signal(''), (codigo) => {
    required(codigo, { message: 'REGISTER.ERROR_CODE' });
    pattern(codigo, /^\d{4,6}$/, { message: 'REGISTER.ERROR_CODE' });
    maxLength(codigo, 6);
  });
  /** Without a contact there is nothing to verify yet: the first thing to do is to type it. */
  protected readonly isEditing = linkedSignal(() => !this.canal().contacto());
  readonly #guardado = new Comando();
  protected readonly isSaving = this.#guardado.ocupado;
  protected readonly isLoading = signal(false);
  readonly #envio = new Comando();
  protected readonly isLoadingResendCode = this.#envio.ocupado;
  protected readonly codigoEnviado = signal(false);
  protected readonly resendCooldown = signal(0);
  /** Sends left; -1 until the server has said a number. */
  protected readonly attempsLeft = signal(-1);
  protected readonly message_error = signal('');
  /** Checks left for the present code; -1 until one has failed. */
  protected readonly attempsLeftVerifyCode = signal(-1);
  protected readonly message_error_verify_code = signal('');
  readonly #vida = inject(DestroyRef);
  readonly #inyector = inject(Injector);
  readonly #raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #reloj: ReturnType<typeof setInterval> | undefined;

  constructor() {
    this.#vida.onDestroy(() => clearInterval(this.#reloj));
  }

  resendCode(): void {
    if (this.resendCooldown() > 0) return;
    const contacto = this.canal().contacto();
    this.#envio
      .correr(() => this.canal().enviar())
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe({
        next: ({ attemptsLeft = -1 }) => {
          this.attempsLeft.set(attemptsLeft);
          this.message_error.set('');
          // What was said about the last code is not true of the new one.
          this.attempsLeftVerifyCode.set(-1);
          this.message_error_verify_code.set('');
          this.#alertas.setMessageAlert(
            this.codigoEnviado() ? 'Código reenviado correctamente.' : 'Código enviado correctamente.',
          );
          if (contacto === this.canal().contacto()) this.codigoEnviado.set(true);
          this.#enfocar();
          this.#startResendCooldown();
        },
        error: (error: unknown) => {
          this.message_error.update((anterior) => ERRORES_DE_ENVIO[estadoDe(error)] ?? anterior);
          this.#alertas.setMessageAlert('No se pudo reenviar el código.', 'falla');
        },
      });
  }

  verifyCode(): void {
    if (this.isLoading()) return;
    if (this.codeControl().invalid()) {
      this.codeControl().markAsTouched();
      this.#alertas.setMessageAlert('Ingresa el código de verificación (4-6 dígitos).', 'falla');
      return;
    }
    const contacto = this.canal().contacto();
    this.isLoading.set(true);
    this.canal()
      .verificar(this.codeControl().value())
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe({
        next: () => {
          setTimeout(() => this.isLoading.set(false), 1000);
          // The contact may have been changed meanwhile; the code proved the old one.
          if (contacto !== this.canal().contacto()) return;
          this.canal().verificado.set(true);
          this.verified.emit();
        },
        error: (error: unknown) => {
          setTimeout(() => this.isLoading.set(false), 3000);
          this.#muestraRechazo(error);
        },
      });
  }

  toggleEdit(): void {
    this.canal().editar();
    this.isEditing.set(true);
    this.#enfocar();
  }

  cancelEdit(): void {
    this.isEditing.set(false);
    this.#enfocar();
  }

  saveEdit(): void {
    const guardar = this.canal().guardar();
    if (!guardar) return;
    this.#guardado
      .correr(() => guardar)
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe({
        next: () => {
          this.isEditing.set(false);
          this.codigoEnviado.set(false);
          this.codeControl().reset('');
          this.#enfocar();
        },
        error: (error: unknown) =>
          this.#alertas.setMessageAlert(
            estadoDe(error) === 409
              ? 'Ese valor ya está en uso. Usa otro.'
              : 'No se pudo guardar. Intenta de nuevo.',
            'falla',
          ),
      });
  }

  skip(): void {
    if (!this.skipBloqueado()) this.skipped.emit();
  }

  /** The pressed button is gone with its view: the keyboard goes on at what there is to type, or to press, now. */
  #enfocar(): void {
    afterNextRender(
      () => {
        const campo =
          this.#raiz.querySelector<HTMLElement>('form input') ?? this.#raiz.querySelector('button');
        campo?.focus();
      },
      { injector: this.#inyector },
    );
  }

  /** Only the server's refusal uses up an attempt; a lost connection or a failing server says nothing about the code. */
  #muestraRechazo(error: unknown): void {
    const estado = estadoDe(error);
    if (estado >= 400 && estado < 500) {
      const { attemptsLeft = 0 } = ((error as HttpErrorResponse).error ?? {}) as CodigoEnviado;
      this.attempsLeftVerifyCode.set(attemptsLeft);
      this.message_error_verify_code.set(attemptsLeft === 0 ? 'ERRORS.ERROR_TOO_MANY_REQUESTS_CODE' : '');
    }
    this.#alertas.setMessageAlert(
      estado === 400
        ? 'Código incorrecto o expirado. Inténtalo de nuevo.'
        : `Error al verificar el código. ${causaDe(error)}`,
      'falla',
    );
  }

  #startResendCooldown(): void {
    clearInterval(this.#reloj);
    this.resendCooldown.set(RESEND_COOLDOWN_SECONDS);
    this.#reloj = setInterval(() => {
      this.resendCooldown.update((segundos) => Math.max(0, segundos - 1));
      if (this.resendCooldown() === 0) clearInterval(this.#reloj);
    }, 1000);
  }
}
