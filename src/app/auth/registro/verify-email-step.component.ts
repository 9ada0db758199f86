import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, forkJoin, of, timer } from 'rxjs';
import { AuthService } from '../../core/sesion/auth.service';
import { RegisterStepService } from '../data/register-step.service';
import { VerificacionCorreoComponent } from '../verificacion/verificacion-correo.component';
import { TarjetaRegistroComponent } from './tarjeta-registro.component';

/** Long enough to see that the address is verified. */
const PAUSA_ANTES_DEL_PANEL = 1500;

/** Ends a collaborator's sign-up; an owner goes on to found the company. */
@Component({
  selector: 'verify-email-step',
  imports: [TarjetaRegistroComponent, TranslatePipe, VerificacionCorreoComponent],
  template: `
    <app-tarjeta-registro
      [antetitulo]="'REGISTER.STEP_2_OF_2' | translate"
      [titulo]="'REGISTER.VERIFY_CONTACT_TITLE' | translate"
      [texto]="'REGISTER.VERIFY_EMAIL_STEP_DESCRIPTION' | translate"
    >
      <app-verificacion-correo
        [skipBloqueado]="estado.skipBloqueado()"
        (verified)="finalizar()"
        (skipped)="finalizar()"
      />
    </app-tarjeta-registro>
  `,
})
export class VerifyEmailStepComponent {
  protected readonly estado = inject(RegisterStepService);
  readonly #auth = inject(AuthService);
  readonly #router = inject(Router);
  readonly #vida = inject(DestroyRef);
  #terminado = false;

  protected finalizar(): void {
    if (this.#terminado) return;
    this.#terminado = true;
    const secundario = this.estado.isSecondaryOnboarding();
    const paso = secundario ? 'COMPLETED' : 'CREATE_EMPRESA';
    sessionStorage.setItem('onboarding_step', paso);
    const registrado = this.#auth.updateOnboardingStep(paso).pipe(catchError(() => of(null)));
    if (!secundario) {
      registrado.subscribe();
      this.estado.goTo('business_register');
      return;
    }
    // The dashboard asks the server for the step, so the server must know it first.
    forkJoin([registrado, timer(PAUSA_ANTES_DEL_PANEL)])
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe(() => {
        this.estado.reset();
        void this.#router.navigate(['/dashboard']);
      });
  }
}
