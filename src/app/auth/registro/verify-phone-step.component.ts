import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RegisterStepService } from '../data/register-step.service';
import { VerificacionTelefonoComponent } from '../verificacion/verificacion-telefono.component';
import { TarjetaRegistroComponent } from './tarjeta-registro.component';

@Component({
  selector: 'verify-phone-step',
  imports: [TarjetaRegistroComponent, TranslatePipe, VerificacionTelefonoComponent],
  template: `
    <app-tarjeta-registro
      [antetitulo]="'REGISTER.STEP_1_OF_2' | translate"
      [titulo]="'REGISTER.VERIFY_CONTACT_TITLE' | translate"
      [texto]="'REGISTER.VERIFY_PHONE_STEP_DESCRIPTION' | translate"
    >
      <app-verificacion-telefono
        [skipBloqueado]="estado.skipBloqueado()"
        (verified)="estado.goTo('verify_email')"
        (skipped)="estado.goTo('verify_email')"
      />
    </app-tarjeta-registro>
  `,
})
export class VerifyPhoneStepComponent {
  protected readonly estado = inject(RegisterStepService);
}
