import { Component, computed, input } from '@angular/core';

/**
 * How far something got, or how much of a limit is used; `grave` is the part of it shown in red.
 *
 *     <app-avance etiqueta="Crédito usado" [valor]="saldo" [maximo]="limite" [grave]="vencido" />
 */
@Component({
  selector: 'app-avance',
  template: `
    <span [style.width.%]="partes().bien"></span><span class="grave" [style.width.%]="partes().grave"></span>
  `,
  host: {
    role: 'progressbar',
    '[attr.aria-label]': 'etiqueta()',
    'aria-valuemin': '0',
    '[attr.aria-valuemax]': 'maximo()',
    '[attr.aria-valuenow]': 'valor()',
  },
  styles: `
    @layer components {
      :host {
        display: flex;
        height: 0.375rem;
        overflow: hidden;
        border-radius: 1rem;
        background: color-mix(in oklab, var(--color-tinta), transparent 90%);
      }
    }
    span {
      background: var(--color-primario-fuerte);
      transition: width 0.3s;
    }
    .grave {
      background: var(--color-peligro);
    }
  `,
})
export class AvanceComponent {
  readonly etiqueta = input.required<string>();
  readonly valor = input.required<number>();
  readonly maximo = input(100);
  readonly grave = input(0);

  protected readonly partes = computed(() => {
    const parte = (n: number): number =>
      this.maximo() > 0 ? Math.min(100, Math.max(0, (n / this.maximo()) * 100)) : 0;
    const grave = parte(Math.min(this.grave(), this.valor()));
    return { grave, bien: parte(this.valor()) - grave };
  });
}
