import { Component, inject, input, output, signal } from '@angular/core';
import { FormField, form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoFormaComponent } from '../../../core/ui/dialogo-forma.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { FechaPipe } from '../../../core/ui/formatos.pipes';
import { CajaService } from '../../data/caja.service';
import type { TurnoCaja } from '../../data/turno-caja';

interface Conteo {
  monto: number | null;
  notas: string;
}

/** Closes a cash shift with the money counted in the drawer. */
@Component({
  selector: 'app-cerrar-turno',
  imports: [
    AvisoComponent,
    CampoComponent,
    DialogoFormaComponent,
    DineroEntradaComponent,
    FechaPipe,
    FormField,
    TranslatePipe,
  ],
  template: `
    <app-dialogo-forma
      tamano="sm"
      [titulo]="'CAJA.BTN_CLOSE' | translate"
      [accion]="'CAJA.BTN_CLOSE' | translate"
      [regreso]="'VENTAS.BACK' | translate"
      [campos]="forma"
      [envio]="envio"
      (cerrar)="cerrar.emit()"
    >
      <p class="text-tinta-suave">{{ 'VENTAS.CLOSE_SHIFT_MODAL_SUBTITLE' | translate }}</p>
      @if (!turno().es_de_hoy) {
        <app-aviso tono="alerta">
          Este turno de {{ turno().sucursal_nombre }} quedó abierto desde el
          {{ turno().fecha_apertura | fecha }}. Ciérralo para poder abrir una caja nueva.
        </app-aviso>
      }
      <app-campo [etiqueta]="'CAJA.CLOSING_AMOUNT' | translate">
        <app-dinero-entrada [formField]="forma.monto" />
      </app-campo>
      <app-campo [etiqueta]="'CAJA.NOTES' | translate">
        <textarea class="entrada" rows="2" [formField]="forma.notas"></textarea>
      </app-campo>
    </app-dialogo-forma>
  `,
})
export class CerrarTurnoComponent {
  readonly turno = input.required<TurnoCaja>();
  readonly cerrado = output<TurnoCaja>();
  readonly cerrar = output();

  readonly #api = inject(CajaService);
  protected readonly envio = new Envio({
    pide: ({ monto, notas }: Conteo, clave) => {
      const conteo = { monto_cierre: monto ?? 0, notas: notas.trim() || undefined };
      return this.#api.cerrarTurno(this.turno().id, conteo, clave);
    },
    hecho: () => this.cerrado.emit(this.turno()),
    fallo: 'CAJA.ERROR_CLOSE',
  });
  protected readonly forma = form(signal<Conteo>({ monto: null, notas: '' }), { submission: this.envio });
}
