/*
 * Lets the user type or step a change to one product's stock and apply it. The pending change
 * lives in AjusteStore under the product's id, and the new stock and the button's state are
 * computed from it. Applying sends both the change and the expected stock; the answer then sets
 * the shown stock and clears the pending change.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { AlertService } from '../../../core/avisos/alert.service';
import { Envio } from '../../../core/http/envio';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import type { ProductoAjuste } from '../../data/inventario';
import { InventarioService } from '../../data/inventario.service';
import { AjusteStore } from './ajuste.store';

/** Fractions of a unit add up as one writes them. */
const sinPolvo = (cantidad: number): number => Math.round(cantidad * 1e6) / 1e6;

/** Raises or lowers one product's stock. What is sold meanwhile stays sold: the change is what is sent. */
@Component({
  selector: 'app-cambio-stock',
  imports: [BotonDirective, IconoComponent, NumeroEntradaComponent, TranslatePipe],
  host: { class: 'flex items-center gap-1' },
  template: `
    <button
      type="button"
      appBoton="icono"
      [attr.aria-label]="'TRASPASOS.ADJUSTMENT_LESS' | translate: nombre()"
      (click)="ajustarDelta(-1)"
    >
      <app-icono nombre="remove" />
    </button>
    <app-numero-entrada
      class="w-20"
      [decimales]="6"
      [min]="undefined"
      placeholder="0"
      [etiqueta]="'TRASPASOS.ADJUSTMENT_CHANGE' | translate: nombre()"
      [value]="store.deltaDe(fila().id)"
      (valueChange)="store.setDelta(fila().id, $event)"
    />
    <button
      type="button"
      appBoton="icono"
      [attr.aria-label]="'TRASPASOS.ADJUSTMENT_MORE' | translate: nombre()"
      (click)="ajustarDelta(1)"
    >
      <app-icono nombre="add" />
    </button>
    <button
      type="button"
      appBoton="secundario"
      class="ml-2"
      [disabled]="ajusteInvalido()"
      [ocupado]="aplicacion.ocupado()"
      (click)="aplicacion.enviar({ cambio: cambio(), stock: nuevoStock() })"
    >
      {{
        (aplicacion.ocupado() ? 'TRASPASOS.ADJUSTMENT_APPLYING' : 'TRASPASOS.ADJUSTMENT_APPLY') | translate
      }}
    </button>
  `,
})
export class CambioStockComponent {
  readonly fila = input.required<ProductoAjuste>();
  protected readonly store = inject(AjusteStore);
  readonly #api = inject(InventarioService);
  readonly #alerta = inject(AlertService);
  readonly #textos = inject(TranslateService);

  protected readonly nombre = computed(() => ({ name: this.fila().nombre }));
  /** What cannot be read counts as no change. */
  protected readonly cambio = computed(() => this.store.deltaDe(this.fila().id) || 0);
  /**
   * Starts from the stock of the last applied change, if there is one, and not from the loaded
   * row. With stock 10 and change -3 it gives 7.
   */
  protected readonly nuevoStock = computed(() => sinPolvo(this.store.stockDe(this.fila()) + this.cambio()));
  /**
   * Stock may reach 0 but not go below: with 5 in stock, -5 can be applied and -6 cannot.
   */
  protected readonly ajusteInvalido = computed(() => this.cambio() === 0 || this.nuevoStock() < 0);
  /**
   * Change and stock are fixed at the click, so typing during the request does not alter what is
   * sent. The row then takes the stock in the answer: if 7 was expected and the server says 5, it
   * shows 5. A stock that is not a number is noted as 0.
   */
  protected readonly aplicacion = new Envio({
    pide: ({ cambio, stock }: { cambio: number; stock: number }, clave) =>
      this.#api
        .updateProducto(this.store.ajusteInventarioId()!, this.fila().id, { Stock: stock }, cambio, clave)
        // Noted also when the row is gone by then: a change that waits there again would be applied twice.
        .pipe(
          tap(({ producto }) => this.store.aplicado(producto.id, Number(producto.valores['Stock']) || 0)),
        ),
    // Uses the change that was sent, because the pending one has been cleared by now. The sign
    // picks the message, and the quantity is shown without it.
    hecho: (_respuesta, { cambio }) => {
      const clave = cambio > 0 ? 'TRASPASOS.ADJUSTMENT_APPLIED_IN' : 'TRASPASOS.ADJUSTMENT_APPLIED_OUT';
      this.#alerta.setMessageAlert(
        this.#textos.instant(clave, { name: this.fila().nombre, qty: Math.abs(cambio) }),
      );
    },
    fallo: 'TRASPASOS.ADJUSTMENT_ERROR',
    alerta: true,
  });

  /**
   * An empty field counts as 0, so the first press of minus gives -1. Rounding keeps -0.9 plus 1
   * at 0.1 instead of 0.09999999999999998. Steps below the available stock are allowed here; they
   * just disable the apply button.
   */
  protected ajustarDelta(paso: number): void {
    this.store.setDelta(this.fila().id, sinPolvo(this.cambio() + paso));
  }
}
