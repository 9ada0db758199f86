import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { leerMonto } from '../../core/ui/monto';

/**
 * A price or a percentage of a line. Emits null for an emptied field and NaN for a text that cannot be read: the
 * document then shows no total and cannot be saved, instead of taking another amount for the one meant.
 */
@Component({
  selector: 'app-linea-numero',
  imports: [TranslatePipe],
  host: { class: 'block' },
  template: `
    <input
      #campo
      type="text"
      inputmode="decimal"
      autocomplete="off"
      class="entrada text-right tabular-nums"
      [attr.aria-invalid]="ilegible() || null"
      [title]="ilegible() ? ('APP.UI.MONTO_ILEGIBLE' | translate) : ''"
      [disabled]="disabled()"
      [value]="texto()"
      (focus)="campo.select()"
      (input)="escribir(campo.value)"
    />
  `,
})
export class LineaNumeroComponent {
  readonly valor = input.required<number | null>();
  readonly max = input(Infinity);
  readonly disabled = input(false);
  readonly cambio = output<number | null>();

  /** The typed text for as long as it stands for the value. */
  protected readonly texto = linkedSignal<number | null, string>({
    source: this.valor,
    computation: (valor, previo) =>
      previo && Object.is(this.#leer(previo.value), valor) ? previo.value : String(valor ?? ''),
  });
  protected readonly ilegible = computed(() => Number.isNaN(this.#leer(this.texto())));

  protected escribir(texto: string): void {
    this.texto.set(texto);
    this.cambio.emit(this.#leer(texto));
  }

  #leer(texto: string): number | null {
    const numero = leerMonto(texto);
    return numero === undefined || (numero !== null && (numero < 0 || numero > this.max())) ? NaN : numero;
  }
}
