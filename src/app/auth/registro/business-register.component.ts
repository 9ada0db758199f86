import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormField, form, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertService } from '../../core/avisos/alert.service';
import { EmpresaService } from '../../core/empresa/empresa.service';
import { estadoDe } from '../../core/http/error';
import { Comando } from '../../core/http/comando';
import { AuthService } from '../../core/sesion/auth.service';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { CampoComponent } from '../../core/ui/campo.component';
import { PAISES } from '../data/paises';
import { RegisterStepService } from '../data/register-step.service';
import { causaDe, revisar } from '../error-de';
import { BotonDeslizanteComponent } from './boton-deslizante.component';
import { TarjetaRegistroComponent } from './tarjeta-registro.component';

/** Kinds of business an owner names at sign-up; the modules step asks in detail. */
const GIROS_REGISTRO = [
  { id: 'retail', nombre: 'Retail / Tienda' },
  { id: 'restaurant', nombre: 'Restaurante / Café' },
  { id: 'services', nombre: 'Servicios' },
  { id: 'health', nombre: 'Salud / Farmacia' },
  { id: 'education', nombre: 'Educación' },
  { id: 'other', nombre: 'Otro' },
];

@Component({
  selector: 'business_register',
  imports: [
    AvisoComponent,
    BotonDeslizanteComponent,
    CampoComponent,
    FormField,
    TarjetaRegistroComponent,
    TranslatePipe,
  ],
  templateUrl: './business-register.component.html',
})
export class BusinessRegisterComponent {
  readonly #auth = inject(AuthService);
  readonly #empresas = inject(EmpresaService);
  readonly #estado = inject(RegisterStepService);
  readonly #alertas = inject(AlertService);
  readonly #vida = inject(DestroyRef);

  protected readonly GIROS_REGISTRO = GIROS_REGISTRO;
  protected readonly PAISES = PAISES;
  protected readonly comando = new Comando();
  protected readonly businessGroup = form(
    signal({ nombre_comercial: '', giro: '', pais: 'MX' }),
    (empresa) => {
      required(empresa.nombre_comercial, { message: 'REGISTER.ERROR_REQUIRED' });
      required(empresa.giro, { message: 'REGISTER.ERROR_REQUIRED' });
    },
  );

  protected saveBusiness(): void {
    if (!revisar(this.businessGroup())) {
      this.#alertas.setMessageAlert('Revisa los campos obligatorios de la empresa.', 'falla');
      return;
    }
    const datos = this.businessGroup().value();
    this.comando
      .correr(() => this.#empresas.createEmpresa({ ...datos, nombre: datos.nombre_comercial }))
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe({
        next: ({ empresa }) => {
          sessionStorage.setItem('onboarding_step', 'CREATE_SUCURSAL');
          this.#auth.updateOnboardingStep('CREATE_SUCURSAL').subscribe({ error: () => undefined });
          this.#estado.setEmpresaData(empresa.id);
          this.#estado.goTo('branch_register');
        },
        error: (error: unknown) =>
          this.#alertas.setMessageAlert(
            estadoDe(error) === 409
              ? 'El RFC o correo ya está registrado.'
              : `No se pudo guardar la empresa. ${causaDe(error)}`,
            'falla',
          ),
      });
  }
}
