import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { montosLegibles } from '../dialogs/montos-legibles';
import { TurnoStore } from '../turno.store';
import { VentaFormStore } from '../venta-form.store';
import { focoInicial } from './foco-inicial';

/** Opens the cash shift right where the products would be. */
@Component({
  selector: 'app-abrir-turno',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DineroEntradaComponent,
    IconoComponent,
    TranslatePipe,
  ],
  template: `
    <form
      #formulario
      class="grid w-full max-w-sm gap-4 rounded-lg border border-borde bg-papel p-6 shadow-lg"
      (submit)="$event.preventDefault(); montosLegibles(formulario) && turno.abrirTurnoInline()"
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
        <app-dinero-entrada [(value)]="turno.formMontoApertura" />
      </app-campo>
      @if (turno.errorAbrirTurno(); as error) {
        <app-aviso tono="peligro">{{ error | translate }}</app-aviso>
      }
      <button type="submit" appBoton="primario" [ocupado]="turno.abriendoTurno()">
        {{ 'CAJA.BTN_OPEN' | translate }}
      </button>
      <p class="text-center text-sm text-tinta-suave">{{ 'VENTAS.OPEN_SHIFT_HINT' | translate }}</p>
    </form>
  `,
})
export class AbrirTurnoComponent {
  protected readonly montosLegibles = montosLegibles;
  protected readonly turno = inject(TurnoStore);
  protected readonly form = inject(VentaFormStore);

  constructor() {
    focoInicial('.entrada');
  }
}
