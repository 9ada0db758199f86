import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormField, form, pattern, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { AuthService } from '../../core/sesion/auth.service';
import { sesionGuardada } from '../../core/sesion/sesion-guardada';
import { CampoComponent } from '../../core/ui/campo.component';
import { LADAS, TELEFONO_PATTERN } from '../data/ladas';
import { RegisterStepService } from '../data/register-step.service';
import { SmsCodigoService } from '../data/sms-codigo.service';
import { LadaSelectorComponent } from '../lada-selector/lada-selector.component';
import { VerificacionComponent } from './verificacion.component';
import type { Canal } from './verificacion.component';

@Component({
  selector: 'app-verificacion-telefono',
  imports: [CampoComponent, FormField, LadaSelectorComponent, TranslatePipe, VerificacionComponent],
  template: `
    <app-verificacion
      [canal]="canal"
      [skipBloqueado]="skipBloqueado()"
      (verified)="verified.emit()"
      (skipped)="skipped.emit()"
    >
      <div class="flex items-start gap-3">
        <app-lada-selector busca="Buscar país…" [(lada)]="ladaSeleccionada" />
        <app-campo class="grow" [etiqueta]="'REGISTER.PHONE_LABEL' | translate">
          <input
            class="entrada"
            type="tel"
            autocomplete="tel-national"
            placeholder="Teléfono"
            [formField]="editControl"
          />
        </app-campo>
      </div>
    </app-verificacion>
  `,
})
export class VerificacionTelefonoComponent {
  readonly skipBloqueado = input(false);
  readonly verified = output();
  readonly skipped = output();

  readonly #estado = inject(RegisterStepService);
  readonly #auth = inject(AuthService);
  readonly #codigos = inject(SmsCodigoService);

  protected readonly ladaSeleccionada = signal(
    LADAS.find(({ code }) => Number(code) === this.#estado.ladaCode()) ?? LADAS[0],
  );
  protected readonly editControl = form(signal(''), (telefono) => {
    required(telefono, { message: 'REGISTER.ERROR_PHONE' });
    pattern(telefono, TELEFONO_PATTERN, { message: 'REGISTER.ERROR_PHONE' });
  });

  protected readonly canal: Canal = {
    icono: 'smartphone',
    tituloKey: 'REGISTER.VERIFY_TITLE',
    enviadoKey: 'REGISTER.VERIFY_DESCRIPTION',
    contacto: computed(() => {
      const telefono = this.#estado.telefono();
      return telefono && `+${this.#estado.ladaCode()} ${telefono}`;
    }),
    verificado: this.#estado.telefonoVerificado,
    enviar: () => this.#codigos.sendCode(this.#estado.ladaCode(), this.#estado.telefono()),
    verificar: (code) => this.#codigos.verifyCode(this.#estado.ladaCode(), this.#estado.telefono(), code),
    editar: () => this.editControl().reset(this.#estado.telefono()),
    guardar: () => {
      this.editControl().markAsTouched();
      if (this.editControl().invalid()) return null;
      const telefono = this.editControl().value();
      const lada_code = Number(this.ladaSeleccionada().code);
      return this.#auth
        .updateContactInfo(sesionGuardada()?.idUser ?? '', { telefono, lada_code })
        .pipe(tap(() => this.#estado.setPhoneData(lada_code, telefono)));
    },
  };
}
