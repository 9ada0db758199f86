/*
 * Shows a switch for each collaborator that decides whether customers can book him. The outer
 * component reads the list once and hands one record to each row; the row sends its own change and
 * keeps the result itself. One row's request or failure thus leaves the others alone.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { InterruptorComponent } from '../../core/ui/interruptor.component';
import type { ColaboradorReservable } from '../data/disponibilidad';
import { DisponibilidadService } from '../data/disponibilidad.service';

/** One person; the switch moves once the server agrees. */
@Component({
  selector: 'li[app-colaborador-reservable]',
  imports: [InterruptorComponent],
  template: `
    <app-interruptor
      alFinal
      [etiqueta]="colaborador().nombre_usuario"
      [checked]="reservable()"
      (pide)="marcar.enviar($event)"
    />
  `,
})
class ColaboradorReservableComponent {
  /**
   * A required input cannot be read while the fields are initialised; here it is read only inside
   * functions that run later.
   */
  readonly colaborador = input.required<ColaboradorReservable>();
  readonly #api = inject(DisponibilidadService);
  /**
   * Starts from the record and can be set by the row. A new record from the parent, as after a
   * reload, replaces what was set here.
   */
  protected readonly reservable = linkedSignal(() => this.colaborador().disponible_reserva_publica);
  protected readonly marcar = new Envio({
    pide: (si: boolean) => this.#api.setColaboradorReservable(this.colaborador().id_usuario, si),
    fallo: 'CONFIGURACION.DISPONIBILIDAD.PEOPLE_ERROR',
    alerta: true,
    // The answer is untyped, so the value that was sent is taken. After a failure this does not
    // run, and `reservable` keeps the state from before the click.
    hecho: (_respuesta, si) => this.reservable.set(si),
  });
}

/** Whom customers may book. */
@Component({
  selector: 'app-colaboradores-reservables',
  imports: [AvisoComponent, BotonDirective, ColaboradorReservableComponent, TranslatePipe],
  template: `
    <p class="text-tinta-suave">{{ 'CONFIGURACION.DISPONIBILIDAD.PEOPLE_TEXT' | translate }}</p>
    @if (colaboradores.error()) {
      <app-aviso class="mt-4" tono="peligro">
        {{ 'APP.UI.ERROR_CARGA' | translate }}
        <button accion type="button" appBoton="secundario" (click)="colaboradores.recargar()">
          {{ 'APP.UI.REINTENTAR' | translate }}
        </button>
      </app-aviso>
    }
    <ul class="mt-3 divide-y divide-borde">
      @for (colaborador of colaboradores.valor(); track colaborador.id_usuario) {
        <li app-colaborador-reservable class="py-1" [colaborador]="colaborador"></li>
      }
    </ul>
  `,
})
export class ColaboradoresReservablesComponent {
  readonly #api = inject(DisponibilidadService);
  /**
   * A row's change is not written back into this list; its records stay as they were read until
   * the next recargar.
   */
  protected readonly colaboradores = lectura<true, ColaboradorReservable[]>({
    de: () => true,
    pide: () => this.#api.getColaboradores().pipe(map(({ colaboradores }) => colaboradores)),
    inicial: [],
  });
}
