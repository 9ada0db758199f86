import { Component } from '@angular/core';

/**
 * A record in two lines, on phones and in short lists: what it is and how much, then details and state. Parts that are
 * not given leave no gap.
 *
 *     <app-renglon>
 *       <app-miniatura inicio [url]="producto.imagen" />
 *       <span titulo>{{ venta.cliente }}</span> <span valor>{{ venta.total | dinero }}</span>
 *       <span detalle>{{ venta.folio }}</span>  <app-estado-venta final [estado]="venta.estado" />
 *       <button accion type="button" appBoton="icono" aria-label="Quitar">…</button>
 *     </app-renglon>
 */
@Component({
  selector: 'app-renglon',
  template: `
    <ng-content select="[inicio]" />
    <div class="partes">
      <p class="titulo"><ng-content select="[titulo]" /></p>
      <p class="valor"><ng-content select="[valor]" /></p>
      <p class="detalle"><ng-content select="[detalle]" /></p>
      <p class="final"><ng-content select="[final]" /></p>
    </div>
    <ng-content select="[accion]" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 0.75rem;
    }
    .partes {
      display: grid;
      flex: 1;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      column-gap: 0.75rem;
      min-width: 0;
      line-height: 1.25rem;
    }
    .titulo,
    .detalle {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    .titulo,
    .valor {
      font-size: 0.875rem;
      font-weight: 600;
    }
    .valor,
    .final {
      justify-self: end;
    }
    .valor,
    .detalle {
      font-variant-numeric: tabular-nums;
    }
    .detalle,
    .final {
      color: var(--color-tinta-suave);
      font-size: 0.8125rem;
    }
  `,
})
export class RenglonComponent {}
