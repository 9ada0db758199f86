import { Injectable, computed, inject } from '@angular/core';
import { catchError, map, of } from 'rxjs';
import type { Observable } from 'rxjs';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { CajaService } from '../data/caja.service';
import { VentasStore } from './ventas.store';

/** The cash shift of the branch in which the form sells. Without one of today nothing is sold. */
@Injectable()
export class TurnoStore {
  readonly #api = inject(CajaService);
  readonly #ventas = inject(VentasStore);

  /** Asked again each time the form opens: a colleague may have opened or closed the shift meanwhile. */
  readonly #abierto = lectura({
    de: () => (this.#ventas.viewMode() === 'form' && this.#ventas.formSucursalId()) || undefined,
    pide: (sucursalId) => this.#api.getTurnoActivo(sucursalId).pipe(map((r) => r.turno)),
    inicial: null,
  });
  readonly cargandoTurno = this.#abierto.cargando;
  readonly errorTurno = computed(() => !!this.#abierto.error());
  readonly turnoActivo = computed(() => {
    const turno = this.#abierto.valor();
    return turno?.es_de_hoy === false ? null : turno;
  });
  /** Left open on an earlier day; it blocks the branch until somebody closes it. */
  readonly turnoSucursalAnterior = computed(() => {
    const turno = this.#abierto.valor();
    return turno?.es_de_hoy === false ? turno : null;
  });

  readonly apertura = new Envio({
    pide: ({ sucursal_id, monto }: { sucursal_id: string; monto: number | null }, clave) =>
      this.#api.abrirTurno({ sucursal_id, monto_apertura: monto ?? 0 }, clave),
    hecho: ({ turno }, { sucursal_id }) => {
      if (this.#ventas.formSucursalId() === sucursal_id) this.#abierto.valor.set(turno);
      this.#ventas.loadSucursalesConCaja();
      this.#ventas.showSuccess('CAJA.OPEN_OK');
    },
    fallo: 'CAJA.ERROR_OPEN',
  });

  loadTurno(): void {
    this.#abierto.recargar();
  }

  /** The open shift against which a cash sale of a branch is confirmed; null when there is none. */
  turnoDe(sucursalId: string): Observable<string | null> {
    const turno = this.turnoActivo();
    if (turno?.sucursal_id === sucursalId) return of(turno.id);
    return this.#api.getTurnoActivo(sucursalId).pipe(
      map((r) => r.turno?.id ?? null),
      catchError(() => of(null)),
    );
  }
}
