import { DecimalPipe, NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { importe } from '../../core/ui/importe.component';
import { MiniaturaComponent } from '../../core/ui/miniatura.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import type { TipoLinea } from './linea-documento';
import { truncar } from './truncar';

/** A line as a quote or an order stores it. */
export interface LineaDetalle {
  tipo: TipoLinea;
  nombre: string;
  descripcion?: string | null;
  unidad?: string | null;
  cantidad: number;
  precio_unitario: number;
  descuento_pct?: number;
  total_linea: number;
  cantidad_recibida?: number;
  imagen_url?: string | null;
}

/** What a document holds, to be read; the host says which columns it has. */
@Component({
  selector: 'app-lineas-detalle',
  imports: [DecimalPipe, EtiquetaComponent, MiniaturaComponent, NgTemplateOutlet, TABLA],
  templateUrl: './lineas-detalle.component.html',
})
export class LineasDetalleComponent<L extends LineaDetalle> {
  readonly titulo = input.required<string>();
  readonly lineas = input.required<readonly L[]>();
  readonly columnas = input.required<readonly Columna<L>[]>();
  /** How amounts are written. */
  readonly escribe = input<(monto: number) => string>(importe);
  protected readonly truncar = truncar;

  protected completa({ cantidad, cantidad_recibida = 0 }: L): boolean {
    return cantidad_recibida >= cantidad;
  }
}
