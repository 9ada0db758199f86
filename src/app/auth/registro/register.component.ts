import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { ONBOARDING_STEP_TO_WIZARD_STEP } from '../data/pasos';
import { RegisterStepService } from '../data/register-step.service';
import { BarraPasosComponent } from './barra-pasos.component';
import type { PasoConEtiqueta } from './barra-pasos.component';
import { BranchRegisterComponent } from './branch-register.component';
import { BusinessRegisterComponent } from './business-register.component';
import { ContactSetupComponent } from './contact-setup.component';
import { ModulosNegocioStepComponent } from './modulos-negocio-step.component';
import { ReanudarService } from './reanudar.service';
import { UserRegisterComponent } from './user-register.component';
import { VerifyEmailStepComponent } from './verify-email-step.component';
import { VerifyPhoneStepComponent } from './verify-phone-step.component';

const primarySteps: PasoConEtiqueta[] = [
  { paso: 'user_register', etiqueta: 'Cuenta' },
  { paso: 'verify_phone', etiqueta: 'Teléfono' },
  { paso: 'verify_email', etiqueta: 'Correo' },
  { paso: 'business_register', etiqueta: 'Empresa' },
  { paso: 'branch_register', etiqueta: 'Sucursal' },
  { paso: 'modulos_negocio', etiqueta: 'Módulos' },
];

const secondarySteps: PasoConEtiqueta[] = [
  { paso: 'contact_setup', etiqueta: 'Contacto' },
  { paso: 'verify_phone', etiqueta: 'Teléfono' },
  { paso: 'verify_email', etiqueta: 'Correo' },
];

/** Carries a new owner through sign-up, and anyone whose sign-up is unfinished through what is left of it. */
@Component({
  selector: 'app-register',
  imports: [
    BarraPasosComponent,
    BranchRegisterComponent,
    BusinessRegisterComponent,
    CargandoComponent,
    ContactSetupComponent,
    ModulosNegocioStepComponent,
    UserRegisterComponent,
    VerifyEmailStepComponent,
    VerifyPhoneStepComponent,
  ],
  templateUrl: './register.component.html',
})
export class RegisterComponent {
  protected readonly estado = inject(RegisterStepService);
  readonly #reanudar = inject(ReanudarService);

  protected readonly isLoadingResume = signal(false);
  protected readonly steps = computed(() =>
    this.estado.isSecondaryOnboarding() ? secondarySteps : primarySteps,
  );

  constructor() {
    const pendiente = sessionStorage.getItem('onboarding_step');
    const idUser = sessionStorage.getItem('idUser');
    const objetivo = ONBOARDING_STEP_TO_WIZARD_STEP.get(pendiente);
    if (!idUser || !objetivo) {
      this.estado.reset();
      return;
    }
    this.estado.isResuming.set(true);
    this.isLoadingResume.set(true);
    this.#reanudar
      .reanudar(idUser, objetivo)
      .pipe(
        takeUntilDestroyed(),
        finalize(() => this.isLoadingResume.set(false)),
      )
      .subscribe({ error: () => this.estado.reset() });
  }
}
