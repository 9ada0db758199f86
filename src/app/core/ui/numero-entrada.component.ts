import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EntradaNumerica } from './entrada-numerica';

/**
 * A quantity, percentage or other number, from 0 on unless the form's `min` says otherwise; `max` limits it above:
 *
 *     <app-campo etiqueta="IVA"><app-numero-entrada [formField]="forma.iva" unidad="%" /></app-campo>
 */
@Component({
  selector: 'app-numero-entrada',
  styleUrl: './entrada-numerica.css',
  imports: [TranslatePipe],
  templateUrl: './entrada-numerica.html',
})
export class NumeroEntradaComponent extends EntradaNumerica {
  /** How many there may be; 0 takes whole numbers only. */
  readonly decimales = input(2);
  /** Stands behind the number: "%", "kg". */
  readonly unidad = input('');

  protected readonly antes = computed(() => '');
  protected readonly despues = this.unidad;
  protected get ilegible(): string {
    return this.decimales() ? 'APP.UI.REGLA.numero' : 'APP.UI.REGLA.entero';
  }

  protected escrito(valor: number): string {
    return valor.toLocaleString('es-MX', { maximumFractionDigits: Math.max(this.decimales(), 0) });
  }
}
