import { Injectable, signal } from '@angular/core';
import type { PasoRegistro } from './pasos';

/** What one step of the sign-up wizard leaves for the next. Lives for one page load; the wizard rebuilds it. */
@Injectable({ providedIn: 'root' })
export class RegisterStepService {
  readonly step = signal<PasoRegistro>('user_register');
  /** A signed-in user is finishing an older sign-up. */
  readonly isResuming = signal(false);
  readonly isSecondaryOnboarding = signal(false);
  readonly ladaCode = signal(0);
  readonly telefono = signal('');
  readonly correo = signal('');
  readonly zona_horaria = signal('');
  readonly id_empresa = signal('');
  readonly correoVerificado = signal(false);
  readonly telefonoVerificado = signal(false);
  /** Verification is mandatory: nothing offers to skip it. */
  readonly skipBloqueado = signal(false);

  goTo(step: PasoRegistro): void {
    this.step.set(step);
  }

  resumeFrom(): void {
    this.isResuming.set(true);
  }

  reset(): void {
    this.step.set('user_register');
    this.isResuming.set(false);
    this.id_empresa.set('');
    this.limpiarContacto();
  }

  limpiarContacto(): void {
    this.isSecondaryOnboarding.set(false);
    this.setPhoneData(0, '');
    this.setEmailData('');
    this.setZonaHoraria('');
    this.correoVerificado.set(false);
    this.telefonoVerificado.set(false);
    this.skipBloqueado.set(false);
  }

  /** Another number has yet to be proven. */
  setPhoneData(ladaCode: number, telefono: string): void {
    if (telefono !== this.telefono() || ladaCode !== this.ladaCode()) this.telefonoVerificado.set(false);
    this.ladaCode.set(ladaCode);
    this.telefono.set(telefono);
  }

  /** Another address has yet to be proven. */
  setEmailData(correo: string): void {
    if (correo.toLowerCase() !== this.correo().toLowerCase()) this.correoVerificado.set(false);
    this.correo.set(correo);
  }

  setZonaHoraria(zona_horaria: string): void {
    this.zona_horaria.set(zona_horaria);
  }

  setEmpresaData(id_empresa: string): void {
    this.id_empresa.set(id_empresa);
  }
}
