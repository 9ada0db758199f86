import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { sesionGuardada } from '../../../core/sesion/sesion-guardada';
import { hoyLocal } from '../../../core/ui/formatos';
import { VentasStore } from '../ventas.store';
import { cifrasDe, filtrarVentas, ventasDelDia } from './lista-reglas';

export const PAGE_SIZE = 15;

/** What the user looks for in the list of sales; it outlives a visit to a sale. */
@Injectable()
export class VentasListaStore {
  readonly #ventas = inject(VentasStore);
  readonly #permisos = inject(MisPermisosService);
  readonly #usuario = sesionGuardada()?.idUser;

  readonly filtroEstado = signal('');
  readonly filtroSucursal = signal('');
  readonly search = signal('');
  readonly #filtros = computed(() => ({
    estado: this.filtroEstado(),
    sucursal: this.filtroSucursal(),
    search: this.search(),
  }));

  readonly ventasFiltradas = computed(() => filtrarVentas(this.#ventas.ventas.valor(), this.#filtros()));
  /** Any change of a filter leads back to the first page; a list that got shorter, to its last one. */
  readonly pagina = linkedSignal({
    source: () => ({
      filtros: this.#filtros(),
      ultima: Math.max(0, Math.ceil(this.ventasFiltradas().length / PAGE_SIZE) - 1),
    }),
    computation: ({ filtros, ultima }, previa?: { source: { filtros: object }; value: number }): number =>
      previa?.source.filtros === filtros ? Math.min(previa.value, ultima) : 0,
  });
  readonly ventasPaginadas = computed(() => {
    const desde = this.pagina() * PAGE_SIZE;
    return this.ventasFiltradas().slice(desde, desde + PAGE_SIZE);
  });

  readonly kpiScope = signal<'propio' | 'todo'>('propio');
  readonly puedeVerTodo = computed(() => this.#permisos.hasPermiso('rep.ver_todo'));
  readonly #ventasHoy = computed(() => ventasDelDia(this.#ventas.ventas.valor(), hoyLocal()));
  readonly cifras = computed(() => {
    const todas = this.kpiScope() === 'todo';
    return cifrasDe(this.#ventasHoy().filter((venta) => todas || venta.id_usuario_creador === this.#usuario));
  });
  readonly kpiMoneda = computed(() => {
    const sucursales = this.#ventas.sucursales();
    const elegida = sucursales.find(({ id }) => id === this.filtroSucursal()) ?? sucursales[0];
    return elegida?.moneda || 'MXN';
  });

  setKpiScope(scope: 'propio' | 'todo'): void {
    if (scope === 'propio' || this.puedeVerTodo()) this.kpiScope.set(scope);
  }
}
