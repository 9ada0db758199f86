import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EntradaNumerica } from './entrada-numerica';
import { dinero } from './formatos';

/**
 * An amount of money, from 0 on unless the form's `min` says otherwise:
 *
 *     <app-campo etiqueta="Precio"><app-dinero-entrada [formField]="forma.precio" [moneda]="moneda()" /></app-campo>
 */
@Component({
  selector: 'app-dinero-entrada',
  styleUrl: './entrada-numerica.css',
  imports: [TranslatePipe],
  templateUrl: './entrada-numerica.html',
})
export class DineroEntradaComponent extends EntradaNumerica {
  readonly moneda = input<string | null>('MXN');
  override readonly placeholder = input('0.00');

  protected readonly decimales = computed(() => 2);
  protected readonly ilegible = 'APP.UI.MONTO_ILEGIBLE';
  protected readonly antes = computed(() => '$');
  /** Pesos need no name. */
  protected readonly despues = computed(() => (this.moneda() ?? 'MXN').replace('MXN', ''));

  protected escrito(valor: number): string {
    return valor.toLocaleString('es-MX', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
  }
  protected override limite(valor: number): string {
    return dinero(valor, this.moneda());
  }
}
