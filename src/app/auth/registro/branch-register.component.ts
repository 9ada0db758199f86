import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormField, form, maxLength, pattern, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertService } from '../../core/avisos/alert.service';
import { Comando } from '../../core/http/comando';
import { Intento } from '../../core/http/intento';
import { SucursalService } from '../../core/sucursal/sucursal.service';
import { CampoComponent } from '../../core/ui/campo.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { PAISES } from '../data/paises';
import { RegisterStepService } from '../data/register-step.service';
import { causaDe, revisar } from '../error-de';
import { BotonDeslizanteComponent } from './boton-deslizante.component';
import { nuevaSucursal } from './nueva-sucursal';
import type { DatosSucursal } from './nueva-sucursal';
import { TarjetaRegistroComponent } from './tarjeta-registro.component';

const MONEDAS = [
  { codigo: 'MXN', nombre: 'MXN – Peso mexicano' },
  { codigo: 'USD', nombre: 'USD – Dólar estadounidense' },
  { codigo: 'EUR', nombre: 'EUR – Euro' },
];

@Component({
  selector: 'branch_register',
  imports: [
    BotonDeslizanteComponent,
    CampoComponent,
    FormField,
    IconoComponent,
    TarjetaRegistroComponent,
    TranslatePipe,
  ],
  templateUrl: './branch-register.component.html',
})
export class BranchRegisterComponent {
  readonly #sucursales = inject(SucursalService);
  readonly #estado = inject(RegisterStepService);
  readonly #alertas = inject(AlertService);
  readonly #vida = inject(DestroyRef);

  protected readonly MONEDAS = MONEDAS;
  protected readonly PAISES = PAISES;
  protected readonly comando = new Comando();
  readonly #intento = new Intento();
  protected readonly mostrarDetalles = signal(false);
  protected readonly branchGroup = form(
    signal<DatosSucursal>({
      nombre: '',
      clave: '',
      moneda: 'MXN',
      calle: '',
      ciudad: '',
      estado: '',
      codigo_postal: '',
      pais: 'MX',
    }),
    (sucursal) => {
      required(sucursal.nombre, { message: 'REGISTER.ERROR_REQUIRED' });
      pattern(sucursal.codigo_postal, /^\d{5}$/, { message: 'Debe tener 5 dígitos' });
      maxLength(sucursal.codigo_postal, 5);
    },
  );

  protected readonly detalles = [
    { campo: this.branchGroup.clave, clave: 'BRANCH.KEY', clase: 'sm:col-span-2' },
    { campo: this.branchGroup.calle, clave: 'BRANCH.STREET', clase: 'sm:col-span-2' },
    { campo: this.branchGroup.ciudad, clave: 'BRANCH.CITY', clase: '' },
    { campo: this.branchGroup.estado, clave: 'BRANCH.STATE', clase: '' },
  ];

  protected saveBranch(): void {
    if (!revisar(this.branchGroup())) {
      this.#alertas.setMessageAlert('Revisa los campos obligatorios de la sucursal.', 'falla');
      return;
    }
    const datos = nuevaSucursal(
      this.branchGroup().value(),
      this.#estado.id_empresa(),
      this.#estado.zona_horaria(),
    );
    this.comando
      .correr(() => this.#intento.enviar(datos, (clave) => this.#sucursales.createSucursal(datos, clave)))
      .pipe(takeUntilDestroyed(this.#vida))
      .subscribe({
        next: () => this.#estado.goTo('modulos_negocio'),
        error: (error: unknown) =>
          this.#alertas.setMessageAlert(`No se pudo guardar la sucursal. ${causaDe(error)}`, 'falla'),
      });
  }
}
