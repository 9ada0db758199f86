import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DineroPipe } from '../../core/ui/formatos.pipes';
import { IconoComponent } from '../../core/ui/icono.component';
import type { ProductoVenta } from '../../inventory/data/campos-producto';

@Component({
  selector: 'app-producto-tarjeta',
  imports: [DineroPipe, IconoComponent, TranslatePipe],
  templateUrl: './producto-tarjeta.component.html',
  host: {
    class:
      'relative flex flex-col overflow-hidden rounded-lg border bg-papel transition-shadow duration-300 hover:shadow-md',
    '[class]': "cantidad() > 0 ? 'border-primario ring-1 ring-primario' : 'border-borde'",
    '[class.grayscale]': '!disponible()',
    '[class.shadow-lg]': 'resaltada()',
  },
})
export class ProductoTarjetaComponent {
  readonly producto = input.required<ProductoVenta>();
  /** How many the document holds. */
  readonly cantidad = input.required<number>();
  readonly precio = input.required<number>();
  readonly moneda = input.required<string>();
  /** VAT comes on top of the price. */
  readonly conIva = input(false);
  /** Shows the price in the product's own currency too. */
  readonly conPrecioPropio = input(false);
  readonly disponible = input.required<boolean>();
  readonly disabled = input(false);
  readonly resaltada = input(false);
  readonly paso = output<1 | -1>();
  readonly favorito = output();
}
