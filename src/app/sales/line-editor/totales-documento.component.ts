import { Component, booleanAttribute, input } from '@angular/core';

export interface FilaTotales {
  rotulo: string;
  /** Ready to be shown. */
  importe: string;
}

/** What leads to a document's total, and the total. Content stands above them. */
@Component({
  selector: 'app-totales-documento',
  host: { '[class.compacto]': 'compacto()' },
  template: `
    <ng-content />
    <dl>
      @for (fila of filas(); track fila.rotulo) {
        <div>
          <dt>{{ fila.rotulo }}</dt>
          <dd>{{ fila.importe }}</dd>
        </div>
      }
      <div class="total">
        <dt>{{ rotulo() }}</dt>
        <dd>
          {{ total() }}
          @if (moneda()) {
            <small>{{ moneda() }}</small>
          }
        </dd>
      </div>
    </dl>
  `,
  styles: `
    :host {
      display: block;
      font-variant-numeric: tabular-nums;
    }
    dl {
      display: flex;
      flex-wrap: wrap;
      gap: 0.125rem 1rem;
    }
    div {
      display: flex;
      flex: 1 0 100%;
      align-items: baseline;
      justify-content: space-between;
      gap: 0.5rem;
    }
    dt {
      color: var(--color-tinta-suave);
    }
    .total {
      font-weight: 700;
    }
    .total dt {
      color: inherit;
      font-size: 1.125rem;
    }
    .total dd {
      font-size: 1.875rem;
      line-height: 1.2;
    }
    small {
      color: var(--color-tinta-suave);
      font-size: 0.875rem;
      font-weight: 500;
    }

    :host(.compacto) .total {
      display: block;
      line-height: 1.3;
    }
    :host(.compacto) dt {
      color: var(--color-tinta-suave);
      font-size: 0.8125rem;
      font-weight: 400;
    }
    :host(.compacto) dd {
      font-size: 1.25rem;
      white-space: nowrap;
    }

    /* Low screens: one line for what leads to the total. */
    @media (height < 50rem) {
      div:not(.total) {
        flex: 1 0 auto;
        font-size: 0.875rem;
      }
    }
  `,
})
export class TotalesDocumentoComponent {
  readonly filas = input.required<readonly FilaTotales[]>();
  readonly rotulo = input('Total');
  readonly total = input.required<string>();
  /** In two short lines, for a bar. */
  readonly compacto = input(false, { transform: booleanAttribute });
  /** Small behind the total, where its text doesn't name it. */
  readonly moneda = input('');
}
