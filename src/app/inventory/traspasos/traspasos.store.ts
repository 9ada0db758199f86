/*
 * Loads the inventories of all the user's branches into one flat list, each paired with its branch
 * name, and remembers the active tab. Branches come from the shared context when it already has
 * them and are loaded otherwise; then one request per branch runs in parallel.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { catchError, forkJoin, map, of, switchMap } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import { InventarioService } from '../data/inventario.service';
import type { OpcionInventarioTraspaso } from './traspaso-reglas';

export type VistaTraspasos = 'nuevo' | 'ajuste' | 'historial';

/** What the three tabs share: the inventories of the user's branches. */
@Injectable()
export class TraspasosStore {
  readonly #api = inject(InventarioService);
  readonly #contexto = inject(SucursalContextService);

  readonly vista = signal<VistaTraspasos>('nuevo');

  readonly #inventarios = lectura({
    de: () => true,
    pide: () => {
      // No branches is handled apart because `forkJoin` of an empty array completes without
      // emitting, which would leave the reading without a value. The flat list keeps the order of
      // the branches, whichever answers first.
      const conocidas = this.#contexto.sucursales();
      return (conocidas.length ? of(conocidas) : this.#contexto.cargarMisSucursales()).pipe(
        switchMap((sucursales) =>
          sucursales.length ? forkJoin(sucursales.map((sucursal) => this.#deSucursal(sucursal))) : of([]),
        ),
        map((porSucursal) => porSucursal.flat()),
      );
    },
    inicial: [] as OpcionInventarioTraspaso[],
  });
  readonly inventarios = computed(() => this.#inventarios.valor());
  readonly cargando = this.#inventarios.cargando;

  /**
   * Undefined for null, for an unknown id and while the list has not arrived.
   */
  opcion(id: string | null): OpcionInventarioTraspaso | undefined {
    return this.inventarios().find(({ inv }) => inv.id === id);
  }

  /** A branch that cannot be read leaves the others usable. */
  #deSucursal({ id, nombre }: { id: string; nombre: string }) {
    // The error is caught per branch, inside `forkJoin`: caught outside, one failure would discard
    // the results of every branch.
    return this.#api.getInventariosBySucursal(id).pipe(
      map(({ inventarios = [] }) => inventarios.map((inv) => ({ inv, sucursalNombre: nombre }))),
      catchError(() => of([] as OpcionInventarioTraspaso[])),
    );
  }
}
