import { Component, booleanAttribute, computed, input, linkedSignal, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dinero } from './formatos';
import { leerMonto } from './monto';

/** An amount typed as text. Its value is null or an amount from `min` on: what cannot be read is never kept. */
@Component({
  selector: 'app-dinero-entrada',
  styleUrl: './dinero-entrada.component.css',
  imports: [TranslatePipe],
  template: `
    <span class="marco">
      <span class="signo" aria-hidden="true">$</span>
      <input
        class="entrada"
        [class.con-moneda]="ajena()"
        type="text"
        inputmode="decimal"
        autocomplete="off"
        [attr.aria-label]="etiqueta() || null"
        [attr.aria-invalid]="fallo() ? 'true' : null"
        [disabled]="disabled()"
        [placeholder]="placeholder()"
        [value]="texto()"
        (input)="escribir($any($event.target).value)"
        (focus)="$any($event.target).select()"
        (blur)="terminar()"
      />
      @if (ajena()) {
        <span class="moneda">{{ moneda() }}</span>
      }
    </span>
    @if (tocado() && fallo(); as clave) {
      <p class="error" role="alert">{{ clave | translate: { min: minimo() } }}</p>
    }
  `,
})
export class DineroEntradaComponent {
  readonly valor = model<number | null>(null);
  readonly moneda = input<string | null>('MXN');
  readonly min = input<number | null>(0);
  readonly placeholder = input('0.00');
  /** Names the field where no `app-campo` stands around it. */
  readonly etiqueta = input('');
  readonly disabled = input(false, { transform: booleanAttribute });

  /** What the field shows: the typed text while it stands for the value, else the value written out. */
  protected readonly texto = linkedSignal<number | null, string>({
    source: this.valor,
    computation: (valor, previo) =>
      previo && this.#revisar(previo.value).monto === valor ? previo.value : this.#escrito(valor),
  });
  protected readonly tocado = linkedSignal({ source: this.valor, computation: () => false });
  /** Pesos need no name. */
  protected readonly ajena = computed(() => (this.moneda() ?? 'MXN') !== 'MXN');
  protected readonly minimo = computed(() => dinero(this.min(), this.moneda()));
  protected readonly fallo = computed(() => this.#revisar(this.texto()).fallo);

  protected escribir(texto: string): void {
    this.texto.set(texto);
    this.valor.set(this.#revisar(texto).monto);
  }

  protected terminar(): void {
    this.tocado.set(true);
    if (!this.fallo()) this.texto.set(this.#escrito(this.valor()));
  }

  /** What a text is worth, or the key of the sentence that says why it is worth nothing. */
  #revisar(texto: string): { monto: number | null; fallo: string | null } {
    const monto = leerMonto(texto);
    const min = this.min();
    if (monto === undefined) return { monto: null, fallo: 'APP.UI.MONTO_ILEGIBLE' };
    if (monto !== null && min !== null && monto < min) return { monto: null, fallo: 'APP.UI.MONTO_MINIMO' };
    return { monto, fallo: null };
  }

  #escrito(valor: number | null): string {
    return valor == null
      ? ''
      : valor.toLocaleString('es-MX', {
          minimumFractionDigits: 2,
          maximumFractionDigits: 2,
        });
  }
}
