/*
 * Shows the lots of one product and leads the user from switching them on to sharing out the stock
 * that has none. The pair of inventory and product is the root: a change of it starts a new
 * reading and resets the choices made for the previous product. What was read and these choices
 * together decide the one view on show, and answers to later requests come in through recibir,
 * which replaces the state without another reading.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CargandoComponent } from '../../../core/ui/cargando.component';
import { CifraComponent, CifrasComponent } from '../../../core/ui/cifras.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { VacioComponent } from '../../../core/ui/vacio.component';
import type { ProductoInventario } from '../../data/inventario';
import type { EstadoLotes } from '../../data/lote';
import { LotesService } from '../../data/lotes.service';
import { AsignarLotesComponent } from './asignar-lotes.component';
import { LotesTablaComponent } from './lotes-tabla.component';

/**
 * Stands in until the first answer, so the computed values can read a state at any time.
 */
const SIN_LEER: EstadoLotes = { usa_lotes: false, stock: 0, legado: 0, lotes: [] };

/** A product's stock by lots with expiry dates, and the stock that belongs to none. */
@Component({
  selector: 'app-lotes-tab',
  imports: [
    AsignarLotesComponent,
    AvisoComponent,
    BotonDirective,
    CargandoComponent,
    CifraComponent,
    CifrasComponent,
    IconoComponent,
    LotesTablaComponent,
    PermisoDirective,
    SeccionComponent,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './lotes-tab.component.html',
})
export class LotesTabComponent {
  readonly #api = inject(LotesService);

  readonly producto = input.required<Pick<ProductoInventario, 'id'>>();
  readonly inventarioId = input.required<string>();

  /**
   * Compared by content, so a new product object with the same id keeps the old pair. Otherwise
   * each refresh of the product would read the lots again, close the assignment and make recibir
   * refuse answers that still apply.
   */
  protected readonly de = computed(() => [this.inventarioId(), this.producto().id] as const, {
    equal: (a, b) => a[0] === b[0] && a[1] === b[1],
  });
  protected readonly estado = lectura({
    de: () => this.de(),
    pide: (de) => this.#api.getLotes(...de),
    inicial: SIN_LEER,
  });

  protected readonly asignando = linkedSignal({ source: this.de, computation: () => false });
  /** The user leaves the stock that he found without a lot as it is. */
  protected readonly dejado = linkedSignal({ source: this.de, computation: () => false });
  /**
   * The order matters: loading comes first, since the initial state would otherwise pass for
   * 'inactivo'. Stock of 5 without any lot gives 'decidir'; one existing lot, or the choice to
   * leave the stock, gives 'activo'.
   */
  protected readonly pantalla = computed(() => {
    const { usa_lotes, legado, lotes } = this.estado.valor();
    if (this.estado.cargando()) return 'cargando';
    if (!usa_lotes) return 'inactivo';
    if (this.asignando()) return 'asignando';
    return !lotes.length && legado > 0 && !this.dejado() ? 'decidir' : 'activo';
  });

  /**
   * The stock that is in lots: 1.2 in all with 1 outside gives 0.2, not 0.19999999999999996.
   */
  protected readonly asignada = computed(() => {
    const { stock, legado } = this.estado.valor();
    return Number((stock - legado).toFixed(6));
  });

  protected readonly activacion = new Envio({
    // The pair is handed over with the request so that hecho gets the one it was sent for,
    // whatever is on show by then.
    pide: (de: readonly [string, string]) => this.#api.activar(...de),
    hecho: (estado, de) => this.recibir(estado, de),
    fallo: 'INVENTARIO.LOTES.ERR_ACTIVAR',
  });

  /** An answer about a product that is no longer shown is left aside. */
  protected recibir(estado: EstadoLotes, de = this.de()): void {
    // Compares identity, which works because the computed pair stays the same object until one of
    // its ids changes. A caller that gives no pair gets the current one and passes.
    if (de !== this.de()) return;
    // Lots count as in use after either answer, whatever the answer says about it, so the view
    // cannot fall back to 'inactivo'.
    this.estado.valor.set({ ...estado, usa_lotes: true });
    this.asignando.set(false);
  }
}
