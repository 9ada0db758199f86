import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { FormField, FormRoot, form, maxLength } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { DineroEntradaComponent } from '../../core/ui/dinero-entrada.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { CierreCajaStore } from './cierre-caja.store';
import { ImportePipe } from './importe.pipe';

@Component({
  selector: 'app-caja-retiros',
  imports: [
    AvisoComponent,
    BotonDirective,
    DatePipe,
    DineroEntradaComponent,
    FormField,
    FormRoot,
    IconoComponent,
    ImportePipe,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './retiros.component.html',
  host: { class: 'block' },
})
export class RetirosComponent {
  protected readonly store = inject(CierreCajaStore);
  protected readonly forma = form(this.store.datosRetiro, (campos) => maxLength(campos.motivo, 1000), {
    submission: { action: () => this.store.retirar() },
  });
}
