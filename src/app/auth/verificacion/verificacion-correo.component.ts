import { Component, afterNextRender, inject, input, output, signal } from '@angular/core';
import { FormField, email, form, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { AuthService } from '../../core/sesion/auth.service';
import { sesionGuardada } from '../../core/sesion/sesion-guardada';
import { CampoComponent } from '../../core/ui/campo.component';
import { EmailCodigoService } from '../data/email-codigo.service';
import { RegisterStepService } from '../data/register-step.service';
import { VerificacionComponent } from './verificacion.component';
import type { Canal } from './verificacion.component';

@Component({
  selector: 'app-verificacion-correo',
  imports: [CampoComponent, FormField, TranslatePipe, VerificacionComponent],
  template: `
    <app-verificacion
      [canal]="canal"
      [skipBloqueado]="skipBloqueado()"
      (verified)="verified.emit()"
      (skipped)="skipped.emit()"
    >
      <app-campo [etiqueta]="'REGISTER.EMAIL_LABEL' | translate">
        <input
          class="entrada"
          type="email"
          autocomplete="email"
          placeholder="Correo electrónico"
          [formField]="editControl"
        />
      </app-campo>
    </app-verificacion>
  `,
})
export class VerificacionCorreoComponent {
  readonly skipBloqueado = input(false);
  readonly verified = output();
  readonly skipped = output();

  readonly #estado = inject(RegisterStepService);
  readonly #auth = inject(AuthService);
  readonly #codigos = inject(EmailCodigoService);

  protected readonly editControl = form(signal(''), (correo) => {
    required(correo, { message: 'REGISTER.ERROR_EMAIL' });
    email(correo, { message: 'REGISTER.ERROR_EMAIL' });
  });

  protected readonly canal: Canal = {
    icono: 'mail_outline',
    tituloKey: 'REGISTER.VERIFY_EMAIL_TITLE',
    enviadoKey: 'REGISTER.VERIFY_EMAIL_DESCRIPTION',
    contacto: this.#estado.correo,
    verificado: this.#estado.correoVerificado,
    enviar: () => this.#codigos.sendCode(this.#estado.correo()),
    verificar: (code) => this.#codigos.verifyCode(this.#estado.correo(), code),
    editar: () => this.editControl().reset(this.#estado.correo()),
    guardar: () => {
      this.editControl().markAsTouched();
      if (this.editControl().invalid()) return null;
      const correo = this.editControl().value();
      return this.#auth
        .updateContactInfo(sesionGuardada()?.idUser ?? '', { correo })
        .pipe(tap(() => this.#estado.setEmailData(correo)));
    },
  };

  constructor() {
    // Nothing is left to do: the host goes on as after a check.
    afterNextRender(() => {
      if (this.#estado.correoVerificado()) this.verified.emit();
    });
  }
}
