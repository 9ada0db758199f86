import { Injectable, computed, inject, signal } from '@angular/core';
import { catchError, map, of } from 'rxjs';
import type { Observable } from 'rxjs';
import { mensajeDe } from '../../core/http/error';
import { Intento } from '../../core/http/intento';
import { lectura } from '../../core/http/lectura';
import { Comando } from '../../core/http/comando';
import { CajaService } from '../data/caja.service';
import { VentasStore } from './ventas.store';

/** The cash shift of the branch in which the form sells. Without one of today nothing is sold. */
@Injectable()
export class TurnoStore {
  readonly #api = inject(CajaService);
  readonly #ventas = inject(VentasStore);
  readonly #apertura = new Comando();
  readonly #intento = new Intento();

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

  readonly formMontoApertura = signal<number | null>(null);
  readonly abriendoTurno = this.#apertura.ocupado;
  readonly errorAbrirTurno = signal('');

  loadTurno(): void {
    this.#abierto.recargar();
  }

  abrirTurnoInline(): void {
    const sucursal_id = this.#ventas.formSucursalId();
    if (!sucursal_id) return;
    this.errorAbrirTurno.set('');
    const datos = { sucursal_id, monto_apertura: this.formMontoApertura() ?? 0 };
    this.#apertura
      .correr(() => this.#intento.enviar(datos, (clave) => this.#api.abrirTurno(datos, clave)))
      .subscribe({
        next: ({ turno }) => {
          if (this.#ventas.formSucursalId() === sucursal_id) this.#abierto.valor.set(turno);
          this.formMontoApertura.set(null);
          this.#ventas.loadSucursalesConCaja();
          this.#ventas.showSuccess('CAJA.OPEN_OK');
        },
        error: (error) => this.errorAbrirTurno.set(mensajeDe(error, 'CAJA.ERROR_OPEN')),
      });
  }

  limpiarApertura(): void {
    this.formMontoApertura.set(null);
    this.errorAbrirTurno.set('');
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
