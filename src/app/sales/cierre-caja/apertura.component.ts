import { Component, inject } from '@angular/core';
import { FormField, FormRoot, form, maxLength } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../core/ui/dinero-entrada.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { CierreCajaStore } from './cierre-caja.store';
import { PasosComponent } from './pasos.component';

/** What a branch without an open shift shows. */
@Component({
  selector: 'app-caja-apertura',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DineroEntradaComponent,
    FormField,
    FormRoot,
    IconoComponent,
    SeccionComponent,
    PasosComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './apertura.component.html',
  host: { class: 'grid items-start gap-4 @ancho:grid-cols-[1fr_20rem]' },
})
export class AperturaComponent {
  protected readonly store = inject(CierreCajaStore);
  protected readonly forma = form(this.store.datosApertura, (campos) => maxLength(campos.notas, 1000), {
    submission: this.store.apertura,
  });
  protected readonly aperturaSteps = [
    { n: 1, texto: 'Cuenta el efectivo físico que hay en la caja antes de empezar a vender.' },
    { n: 2, texto: 'Ingresa ese monto como fondo inicial en el formulario.' },
    { n: 3, texto: 'Añade notas opcionales: turno, número de caja o cajero responsable.' },
    { n: 4, texto: 'Presiona "Abrir turno" y comienza a registrar ventas.' },
  ];
}
