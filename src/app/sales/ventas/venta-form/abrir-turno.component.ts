import { Component, inject, linkedSignal } from '@angular/core';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { TurnoStore } from '../turno.store';
import { VentaFormStore } from '../venta-form.store';
import { focoInicial } from '../../line-editor/foco-inicial';

/** Opens the cash shift right where the products would be. */
@Component({
  selector: 'app-abrir-turno',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DineroEntradaComponent,
    FormField,
    FormRoot,
    IconoComponent,
    TranslatePipe,
  ],
  template: `
    <form
      class="grid w-full max-w-sm gap-4 rounded-lg border border-borde bg-papel p-6 shadow-lg"
      [formRoot]="forma"
    >
      <div class="grid justify-items-center gap-1.5 text-center">
        <span
          class="grid size-14 place-items-center rounded-full bg-primario-suave text-3xl text-primario-fuerte"
        >
          <app-icono nombre="point_of_sale" />
        </span>
        <h2 class="mt-1 text-lg font-bold">{{ 'VENTAS.OPEN_SHIFT_TITLE' | translate }}</h2>
        <p class="text-sm text-tinta-suave">
          {{ 'VENTAS.OPEN_SHIFT_SUBTITLE' | translate: { sucursal: form.nombreSucursalActual() } }}
        </p>
      </div>
      <app-campo [etiqueta]="'CAJA.OPENING_AMOUNT' | translate">
        <app-dinero-entrada [formField]="forma.monto" />
      </app-campo>
      @if (apertura.error(); as error) {
        <app-aviso tono="peligro">{{ error }}</app-aviso>
      }
      <button type="submit" appBoton="primario" [ocupado]="apertura.ocupado()">
        {{ 'CAJA.BTN_OPEN' | translate }}
      </button>
      <p class="text-center text-sm text-tinta-suave">{{ 'VENTAS.OPEN_SHIFT_HINT' | translate }}</p>
    </form>
  `,
})
export class AbrirTurnoComponent {
  protected readonly apertura = inject(TurnoStore).apertura;
  protected readonly form = inject(VentaFormStore);
  protected readonly forma = form(
    linkedSignal(() => ({ sucursal_id: this.form.formSucursalId(), monto: null as number | null })),
    { submission: this.apertura },
  );

  constructor() {
    focoInicial('.entrada');
  }
}
