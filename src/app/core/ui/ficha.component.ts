import { Component, input } from '@angular/core';

/** A name and its value in a `dl appFicha`; without content it says "—". */
@Component({
  selector: 'div[appDato]',
  template: `
    <dt>{{ appDato() }}</dt>
    <dd><ng-content>—</ng-content></dd>
  `,
  styles: `
    :host {
      min-width: 0;
    }
    dt {
      color: var(--color-tinta-suave);
      font-size: 0.8125rem;
      line-height: 1.125rem;
    }
    dd {
      min-height: 1.25rem;
      font-size: 0.875rem;
      font-weight: 500;
      line-height: 1.25rem;
      overflow-wrap: anywhere;
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class DatoComponent {
  readonly appDato = input.required<string>();
}

/**
 * The fields of a record: as many columns as fit, or as `franja` one strip with hairlines.
 *
 *     <dl appFicha>
 *       <div appDato="Cliente">{{ venta.nombre_cliente }}</div>
 *       <div appDato="Notas" class="col-span-full">{{ venta.notas }}</div>
 *     </dl>
 */
@Component({
  selector: 'dl[appFicha]',
  template: '<ng-content />',
  host: { '[attr.data-forma]': "appFicha() || 'rejilla'" },
  styles: `
    @layer components {
      :host {
        display: grid;
        grid-template-columns: repeat(auto-fill, minmax(min(100%, 8.5rem), 1fr));
        gap: 0.75rem 1.25rem;
      }
      :host([data-forma='franja']) {
        display: flex;
        flex-wrap: wrap;
        gap: 0.75rem 0;
        overflow: hidden;
      }
    }
    :host([data-forma='franja']) > ::ng-deep div {
      margin-left: -1px;
      padding-inline: 1rem;
      border-left: 1px solid var(--color-borde);
    }
  `,
})
export class FichaComponent {
  readonly appFicha = input<'' | 'rejilla' | 'franja'>('');
}
