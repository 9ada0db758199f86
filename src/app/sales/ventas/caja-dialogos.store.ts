import { Injectable, inject, signal } from '@angular/core';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import type { TurnoCaja } from '../data/turno-caja';
import { TurnoStore } from './turno.store';
import { VentaFormStore } from './venta-form.store';
import { VentasStore } from './ventas.store';

/** Which dialog of the cash shift is open, and what follows when it has done its work. */
@Injectable()
export class CajaDialogosStore {
  readonly #ventas = inject(VentasStore);
  readonly #turno = inject(TurnoStore);
  readonly #form = inject(VentaFormStore);
  readonly #sucursalFija = inject(SucursalContextService).sucursalFija;

  readonly modalAperturaOpen = signal(false);
  readonly modalAperturaSucursalId = signal('');
  /** The shift to close; its dialog is open while there is one. */
  readonly turnoObjetivoCierre = signal<TurnoCaja | null>(null);

  abrirModalApertura(sucursalId = this.#sucursalFija() ?? this.#ventas.sucursales()[0]?.id ?? ''): void {
    this.modalAperturaSucursalId.set(sucursalId);
    this.modalAperturaOpen.set(true);
  }

  abrirModalCerrarTurno(turno: TurnoCaja): void {
    this.modalAperturaOpen.set(false);
    this.turnoObjetivoCierre.set(turno);
  }

  abierto(sucursalId: string): void {
    this.modalAperturaOpen.set(false);
    this.#ventas.loadSucursalesConCaja();
    this.#form.irANuevaVentaEnSucursal(sucursalId);
    this.#ventas.showSuccess('CAJA.OPEN_OK');
  }

  cerrado(turno: TurnoCaja): void {
    this.turnoObjetivoCierre.update((abierto) => (abierto?.id === turno.id ? null : abierto));
    this.#ventas.loadSucursalesConCaja();
    this.#turno.loadTurno();
    this.#ventas.showSuccess('VENTAS.CLOSE_SHIFT_OK');
    // Whoever closes yesterday's shift from the list is about to open today's.
    if (!turno.es_de_hoy && this.#ventas.viewMode() === 'list') this.abrirModalApertura(turno.sucursal_id);
  }
}
