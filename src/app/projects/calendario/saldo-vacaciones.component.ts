/*
 * Reads the holiday balance of one user and shows what is due, used and left, or a warning in
 * place of the figures when the hire date is missing. The id goes in through the input, the
 * service fetches the balance, and the template draws from the resulting signal. As long as that
 * signal holds null, nothing is drawn.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { CalendarioService } from '../data/calendario.service';
import type { SaldoVacaciones } from '../data/evento';

/** How many days of holiday somebody has left; nothing where that cannot be read. */
@Component({
  selector: 'app-saldo-vacaciones',
  host: { class: 'contents' },
  imports: [AvisoComponent, TranslatePipe],
  template: `
    @if (saldo(); as saldo) {
      @if (saldo.sin_fecha_ingreso) {
        <app-aviso tono="alerta" icono="warning_amber">
          {{ 'CALENDARIO.VACATION_NO_HIRE_DATE' | translate }}
        </app-aviso>
      } @else {
        <dl class="grid gap-1 rounded-md bg-fondo px-4 py-3 text-sm tabular-nums *:flex *:justify-between">
          <div>
            <dt>{{ 'CALENDARIO.BALANCE_ENTITLED' | translate }}</dt>
            <dd>{{ 'CALENDARIO.BALANCE_DAYS_COUNT' | translate: { count: saldo.dias_corresponden } }}</dd>
          </div>
          <div>
            <dt>{{ 'CALENDARIO.BALANCE_USED' | translate }}</dt>
            <dd>{{ 'CALENDARIO.BALANCE_DAYS_COUNT' | translate: { count: saldo.dias_usados } }}</dd>
          </div>
          <div class="font-bold text-primario-fuerte">
            <dt>{{ 'CALENDARIO.BALANCE_AVAILABLE' | translate }}</dt>
            <dd>{{ 'CALENDARIO.BALANCE_DAYS_COUNT' | translate: { count: saldo.saldo_disponible } }}</dd>
          </div>
        </dl>
      }
    }
  `,
})
export class SaldoVacacionesComponent {
  readonly usuarioId = input.required<string>();
  readonly #api = inject(CalendarioService);
  protected readonly saldo = lectura<string, SaldoVacaciones | null>({
    // An empty id, as in a form where nobody is chosen yet, is passed on as undefined and not as a
    // user to look up.
    de: () => this.usuarioId() || undefined,
    // Takes the balance out of its response envelope, so that the template reads its fields
    // directly and null can stand for no balance.
    pide: (id) => this.#api.getSaldoVacaciones(id).pipe(map(({ saldo }) => saldo)),
    inicial: null,
  }).valor;
}
