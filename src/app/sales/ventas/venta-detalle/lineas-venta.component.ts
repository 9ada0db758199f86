import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { MiniaturaComponent } from '../../../core/ui/miniatura.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import type { LineaVenta, VentaConLineas } from '../../data/venta';

/** What was sold, and the sums as the server stored them. */
@Component({
  selector: 'app-lineas-venta',
  imports: [DineroPipe, MiniaturaComponent, NgTemplateOutlet, SeccionComponent, TABLA, TranslatePipe],
  templateUrl: './lineas-venta.component.html',
  styles: `
    .totales {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 0.25rem 2rem;
      max-width: 21rem;
      margin-left: auto;
      padding: 0.75rem 1rem 1rem;
      font-size: 0.875rem;
      font-variant-numeric: tabular-nums;
    }
    dd {
      text-align: end;
    }
    .total {
      font-size: 1.125rem;
      font-weight: 700;
    }
  `,
})
export class LineasVentaComponent {
  readonly venta = input.required<VentaConLineas>();
  protected readonly columnas: Columna<LineaVenta>[] = [
    { id: 'nombre', titulo: inject(TranslateService).instant('VENTAS.NAME'), flexible: true },
    { id: 'cantidad', titulo: 'Cant.', alineacion: 'fin' },
    { id: 'precio', titulo: 'Precio', alineacion: 'fin' },
    { id: 'total', titulo: 'Total', alineacion: 'fin' },
  ];

  protected imagenDe({ tipo, imagen_url }: LineaVenta): string | null | undefined {
    return tipo === 'producto' ? imagen_url : null;
  }
}
