import { Component, Pipe, booleanAttribute, computed, input } from '@angular/core';
import type { PipeTransform } from '@angular/core';

const CIFRAS = new Intl.NumberFormat('es-MX', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** "8,214.36 MXN", for amounts that may be in any currency; "—" for none. */
export const importe = (monto: number | null | undefined, moneda = ''): string =>
  monto == null || !Number.isFinite(monto) ? '—' : `${CIFRAS.format(monto)} ${moneda}`.trim();

@Pipe({ name: 'importe' })
export class ImportePipe implements PipeTransform {
  transform(monto: number | null | undefined, moneda?: string): string {
    return importe(monto, moneda);
  }
}

const CON_SIGNO = new Intl.NumberFormat('es-MX', { minimumFractionDigits: 2, maximumFractionDigits: 3 });

/** "$8,214.36"; the currency's code stands elsewhere. */
export const importeConSigno = (monto: number | null | undefined): string =>
  monto == null || !Number.isFinite(monto) ? '—' : `$${CON_SIGNO.format(monto)}`;

/** The same with a small currency of constant width, so that the amounts of a column line up. */
@Component({
  selector: 'app-importe',
  template: `<span>{{ cifras() }}</span
    ><small>{{ moneda() }}</small>`,
  styles: `
    :host {
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }
    span {
      font-weight: 600;
    }
    small {
      margin-left: 0.25rem;
      display: inline-block;
      min-width: 2.25em;
      color: var(--color-tinta-suave);
      font-size: 0.75rem;
      font-weight: 400;
      text-align: start;
    }
  `,
})
export class ImporteComponent {
  readonly monto = input.required<number | null | undefined>();
  readonly moneda = input.required<string>();
  readonly conSigno = input(false, { transform: booleanAttribute });
  protected readonly cifras = computed(() => (this.conSigno() ? importeConSigno : importe)(this.monto()));
}
