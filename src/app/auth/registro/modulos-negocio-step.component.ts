import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of, switchMap, tap } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { EmpresaService } from '../../core/empresa/empresa.service';
import { Comando } from '../../core/http/comando';
import { GiroModulosPickerComponent } from '../../core/modulos-negocio/giro-modulos-picker.component';
import type { SeleccionModulos } from '../../core/modulos-negocio/seleccion-modulos';
import { AuthService } from '../../core/sesion/auth.service';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { RegisterStepService } from '../data/register-step.service';
import { causaDe } from '../error-de';
import { TarjetaRegistroComponent } from './tarjeta-registro.component';

/** An owner's last step: what the business does decides which modules the dashboard shows. */
@Component({
  selector: 'modulos-negocio-step',
  imports: [CargandoComponent, GiroModulosPickerComponent, TarjetaRegistroComponent, TranslatePipe],
  template: `
    <app-tarjeta-registro
      ancha
      [titulo]="'MODULOS_NEGOCIO.TITLE' | translate"
      [texto]="'MODULOS_NEGOCIO.DESCRIPTION' | translate"
    >
      @if (comando.ocupado()) {
        <app-cargando />
      } @else {
        <app-giro-modulos-picker
          [textoBoton]="'MODULOS_NEGOCIO.FINISH_BUTTON' | translate"
          (confirmado)="confirmar($event)"
        />
      }
    </app-tarjeta-registro>
  `,
})
export class ModulosNegocioStepComponent {
  readonly #auth = inject(AuthService);
  readonly #empresas = inject(EmpresaService);
  readonly #estado = inject(RegisterStepService);
  readonly #alertas = inject(AlertService);
  readonly #router = inject(Router);
  readonly #vida = inject(DestroyRef);
  protected readonly comando = new Comando();

  protected confirmar({ modulos, giro_id }: SeleccionModulos): void {
    this.comando
      .correr(() =>
        this.#empresas.updateEmpresa(this.#estado.id_empresa(), { modulos_activos: modulos, giro_id }).pipe(
          tap(() => sessionStorage.setItem('onboarding_step', 'COMPLETED')),
          switchMap(() => this.#auth.updateOnboardingStep('COMPLETED').pipe(catchError(() => of(null)))),
          switchMap(() => this.#router.navigate(['/dashboard'])),
        ),
      )
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe({
        error: (error: unknown) =>
          this.#alertas.setMessageAlert(`No se pudieron guardar los módulos. ${causaDe(error)}`, 'falla'),
      });
  }
}
