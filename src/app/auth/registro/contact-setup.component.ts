import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormField, email, form, pattern, required } from '@angular/forms/signals';
import { AlertService } from '../../core/avisos/alert.service';
import { estadoDe } from '../../core/http/error';
import { Comando } from '../../core/http/comando';
import { AuthService } from '../../core/sesion/auth.service';
import { sesionGuardada } from '../../core/sesion/sesion-guardada';
import { CampoComponent } from '../../core/ui/campo.component';
import { LADAS, TELEFONO_PATTERN } from '../data/ladas';
import { RegisterStepService } from '../data/register-step.service';
import { revisar } from '../error-de';
import { LadaSelectorComponent } from '../lada-selector/lada-selector.component';
import { BotonDeslizanteComponent } from './boton-deslizante.component';
import { TarjetaRegistroComponent } from './tarjeta-registro.component';

/** An invited collaborator's first step: where they can be reached. */
@Component({
  selector: 'contact-setup',
  imports: [
    BotonDeslizanteComponent,
    CampoComponent,
    FormField,
    LadaSelectorComponent,
    TarjetaRegistroComponent,
  ],
  template: `
    <app-tarjeta-registro
      titulo="Configura tu contacto"
      texto="Tu cuenta ya fue activada. Agrega tu correo y teléfono para verificar tu identidad."
      [marca]="false"
    >
      <form novalidate (submit)="$event.preventDefault(); continuar()">
        <div class="grid gap-4">
          <app-campo etiqueta="Correo electrónico">
            <input
              class="entrada"
              type="email"
              autocomplete="email"
              placeholder="luis@minegocio.mx"
              [formField]="form.correo"
            />
          </app-campo>
          <div class="flex items-start gap-3">
            <app-lada-selector etiqueta="País" busca="Buscar..." [(lada)]="ladaSeleccionada" />
            <app-campo class="min-w-0 grow" etiqueta="Teléfono">
              <input
                class="entrada"
                type="tel"
                autocomplete="tel-national"
                placeholder="5512345678"
                [formField]="form.telefono"
              />
            </app-campo>
          </div>
        </div>
        <button appDeslizante class="mt-6" reverso="Guardando…" [ocupado]="comando.ocupado()">
          Continuar
        </button>
      </form>
    </app-tarjeta-registro>
  `,
})
export class ContactSetupComponent {
  readonly #auth = inject(AuthService);
  readonly #estado = inject(RegisterStepService);
  readonly #alertas = inject(AlertService);
  readonly #vida = inject(DestroyRef);

  protected readonly comando = new Comando();
  protected readonly ladaSeleccionada = signal(LADAS[0]);
  protected readonly form = form(signal({ correo: '', telefono: '' }), (contacto) => {
    required(contacto.correo, { message: 'Correo inválido' });
    email(contacto.correo, { message: 'Correo inválido' });
    required(contacto.telefono, { message: 'Solo dígitos, 7–15 caracteres' });
    pattern(contacto.telefono, TELEFONO_PATTERN, { message: 'Solo dígitos, 7–15 caracteres' });
  });

  protected continuar(): void {
    if (!revisar(this.form())) return;
    const contacto = { ...this.form().value(), lada_code: Number(this.ladaSeleccionada().code) };
    this.comando
      .correr(() => this.#auth.updateContactInfo(sesionGuardada()?.idUser ?? '', contacto))
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe({
        next: () => {
          this.#estado.setPhoneData(contacto.lada_code, contacto.telefono);
          this.#estado.setEmailData(contacto.correo);
          this.#estado.goTo('verify_phone');
        },
        error: (error: unknown) =>
          this.#alertas.setMessageAlert(
            estadoDe(error) === 409
              ? 'El correo o teléfono ya está en uso. Usa otros datos.'
              : 'No se pudieron guardar los datos. Intenta de nuevo.',
            'falla',
          ),
      });
  }
}
