import { Injectable, computed, inject, signal } from '@angular/core';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { sesionGuardada } from '../../../core/sesion/sesion-guardada';
import { hoyLocal } from '../../../core/ui/formatos';
import { listaLocal } from '../../../core/ui/lista';
import { VentasStore } from '../ventas.store';
import { cifrasDe, pasaVenta, ventasDelDia } from './lista-reglas';

/** The list of sales as the user left it, and today's figures. */
@Injectable()
export class VentasListaStore {
  readonly #ventas = inject(VentasStore);
  readonly #permisos = inject(MisPermisosService);
  readonly #usuario = sesionGuardada()?.idUser;

  readonly lista = listaLocal(this.#ventas.ventas, {
    texto: (venta) => [venta.folio, venta.nombre_cliente],
    filtros: { estado: '', sucursal: '' },
    pasa: pasaVenta,
    porPagina: 15,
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
    const elegida = sucursales.find(({ id }) => id === this.lista.filtros().sucursal) ?? sucursales[0];
    return elegida?.moneda || 'MXN';
  });

  setKpiScope(scope: 'propio' | 'todo'): void {
    if (scope === 'propio' || this.puedeVerTodo()) this.kpiScope.set(scope);
  }
}
