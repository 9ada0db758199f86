import { Injectable, inject } from '@angular/core';
import { VentasStore } from './ventas.store';

/** The sale being captured. */
@Injectable()
export class VentaFormStore {
  readonly #ventas = inject(VentasStore);

  /** Opens an empty form, or says that no branch has an open shift. */
  openCreate(): void {
    if (this.#ventas.cargandoSucursalesConCaja()) return;
    if (!this.#ventas.sucursalesParaVenta().length) {
      return this.#ventas.blockedMsg.mostrar('VENTAS.SHIFT_NONE_BLOCK');
    }
    this.#ventas.mostrar('form');
  }
}
