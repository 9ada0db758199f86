import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { DialogoComponent } from '../../core/ui/dialogo.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { RegisterStepService } from '../data/register-step.service';
import { VerificacionCorreoComponent } from '../verificacion/verificacion-correo.component';
import { VerificacionTelefonoComponent } from '../verificacion/verificacion-telefono.component';

const CLAVE_CERRADO = 'banner_verificacion_dismissed';
/** Long enough to see the last mark turn green. */
const PAUSA_ANTES_DE_CERRAR = 1200;

/** Reminds a user of an unproved e-mail address or phone, and lets them prove both on the spot. */
@Component({
  selector: 'app-verificacion-pendiente-banner',
  imports: [
    BotonDirective,
    DialogoComponent,
    IconoComponent,
    TranslatePipe,
    VerificacionCorreoComponent,
    VerificacionTelefonoComponent,
  ],
  templateUrl: './verificacion-pendiente-banner.component.html',
})
export class VerificacionPendienteBannerComponent {
  readonly correo = input('');
  readonly telefono = input('');
  readonly ladaCode = input(52);
  readonly correoVerificado = input(false);
  readonly telefonoVerificado = input(false);
  readonly verificacionObligatoria = input(false);

  readonly #estado = inject(RegisterStepService);
  readonly #correoVerificadoDuranteSesion = signal(false);
  readonly #telefonoVerificadoDuranteSesion = signal(false);
  readonly #dismissed = signal(sessionStorage.getItem(CLAVE_CERRADO) === '1');
  protected readonly modalAbierto = signal(false);

  protected readonly correoEfectivamenteVerificado = computed(
    () => this.correoVerificado() || this.#correoVerificadoDuranteSesion(),
  );
  protected readonly telefonoEfectivamenteVerificado = computed(
    () => this.telefonoVerificado() || this.#telefonoVerificadoDuranteSesion(),
  );
  readonly #completo = computed(
    () => this.correoEfectivamenteVerificado() && this.telefonoEfectivamenteVerificado(),
  );
  protected readonly visible = computed(
    () => !this.#completo() && (this.verificacionObligatoria() || !this.#dismissed()),
  );
  protected readonly mensaje = computed(() => {
    if (this.correoEfectivamenteVerificado()) return 'REGISTER.BANNER_PHONE_PENDING';
    return this.telefonoEfectivamenteVerificado()
      ? 'REGISTER.BANNER_EMAIL_PENDING'
      : 'REGISTER.BANNER_BOTH_PENDING';
  });

  constructor() {
    // Handed over once: an address corrected in the dialog outlives the record that the host has read.
    effect(() => {
      this.#estado.setEmailData(this.correo());
      this.#estado.setPhoneData(this.ladaCode(), this.telefono());
    });
    effect(() => {
      if (this.verificacionObligatoria() && !this.#completo()) untracked(() => this.abrirModal());
    });
  }

  protected cerrar(): void {
    sessionStorage.setItem(CLAVE_CERRADO, '1');
    this.#dismissed.set(true);
  }

  protected abrirModal(): void {
    if (this.modalAbierto()) return;
    this.#estado.correoVerificado.set(this.correoEfectivamenteVerificado());
    this.#estado.telefonoVerificado.set(this.telefonoEfectivamenteVerificado());
    this.#estado.skipBloqueado.set(this.verificacionObligatoria());
    this.modalAbierto.set(true);
  }

  protected cerrarModal(): void {
    if (!this.verificacionObligatoria() || this.#completo()) this.modalAbierto.set(false);
  }

  protected onCorreoVerified(): void {
    this.#correoVerificadoDuranteSesion.set(true);
    this.#cerrarSiCompleto();
  }

  protected onTelefonoVerified(): void {
    this.#telefonoVerificadoDuranteSesion.set(true);
    this.#cerrarSiCompleto();
  }

  #cerrarSiCompleto(): void {
    if (this.#completo()) setTimeout(() => this.modalAbierto.set(false), PAUSA_ANTES_DE_CERRAR);
  }
}
