import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FormaPagoSat } from '../../core/referencias/catalogos-sat';
import { IconoComponent } from '../../core/ui/icono.component';
import { idUnico } from '../../core/ui/id';

const ICONOS: Record<string, string> = {
  '01': 'payments',
  '04': 'credit_card',
  '28': 'credit_card',
  '03': 'account_balance',
};
/** Offered first among the forms without a button of their own. */
const COMUNES = ['28', '03', '99'];

/** Chooses the SAT payment form; the host stores the choice and gives it back in `value`. */
@Component({
  selector: 'app-forma-pago-quick-picker',
  imports: [IconoComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './forma-pago-quick-picker.component.html',
  host: { class: 'block' },
})
export class FormaPagoQuickPickerComponent {
  readonly formasPago = input<readonly FormaPagoSat[]>([]);
  readonly value = input('');
  readonly quickClaves = input<readonly string[]>(['01', '04']);
  readonly required = input(true);
  readonly label = input<string>();
  readonly valueChange = output<string>();

  protected readonly id = idUnico('forma-pago');
  protected readonly abierto = signal(false);
  protected readonly rapidas = computed(() => this.#deClaves(this.quickClaves()));
  protected readonly formasAgrupadas = computed(() => {
    const rapidas = this.quickClaves();
    const comunes = this.#deClaves(COMUNES.filter((clave) => !rapidas.includes(clave)));
    const otras = this.formasPago().filter(
      (forma) => !rapidas.includes(forma.clave) && !comunes.includes(forma),
    );
    return { comunes, otras };
  });
  /** What the toggle reads when the choice is none of the buttons. */
  protected readonly otraElegida = computed(() => {
    const clave = this.value();
    if (!clave || this.quickClaves().includes(clave)) return null;
    return this.formasPago().find((forma) => forma.clave === clave)?.descripcion ?? clave;
  });

  protected icono(clave: string): string {
    return ICONOS[clave] ?? 'more_horiz';
  }

  protected elegir(clave: string): void {
    this.valueChange.emit(clave);
    this.abierto.set(false);
  }

  #deClaves(claves: readonly string[]): FormaPagoSat[] {
    return claves.flatMap((clave) => this.formasPago().find((forma) => forma.clave === clave) ?? []);
  }
}
