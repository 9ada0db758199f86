/*
 * Holds which branches a user works in, as saved and as ticked on the screen. Setting `usuarioId`
 * starts the reading; `sucursalesUsuario` is a working copy of its result, toggled freely until
 * guardarSucursales sends it. A successful save becomes the new saved state, against which
 * `cambiadas` compares.
 */
import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { forkJoin, map } from 'rxjs';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { ajenos } from '../../core/permisos/alcance';
import { PermisosApiService } from '../../core/permisos/permisos-api.service';
import { SucursalService } from '../../core/sucursal/sucursal.service';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { pasajero } from '../../core/ui/pasajero';
import { UsuariosService } from '../data/usuarios.service';

/** In which branches a collaborator works. Nothing can be saved until it is known where he works now. */
@Injectable()
export class AccesoSucursalesStore {
  readonly #sucursales = inject(SucursalService);
  readonly #permisos = inject(PermisosApiService);
  readonly #usuarios = inject(UsuariosService);

  readonly usuarioId = signal<string | undefined>(undefined);
  readonly leidas = lectura<string, { todas: Sucursal[]; suyas: string[] } | null>({
    de: this.usuarioId,
    // forkJoin gives a result once both requests are done and fails if either does, so `leidas`
    // can't hold half of it.
    pide: (id) =>
      forkJoin([this.#sucursales.getAllSucursales(), this.#permisos.getUserSucursales(id)]).pipe(
        map(([{ sucursales: todas }, { sucursales: suyas }]) => ({ todas, suyas })),
      ),
    inicial: null,
  });
  readonly todasSucursales = computed(() => this.leidas.valor()?.todas ?? []);
  readonly sucursalesUsuario = linkedSignal<ReadonlySet<string>>(() => new Set(this.leidas.valor()?.suyas));
  /**
   * Saved {a, b} against ticked {b, c} differ in {a, c}, so there is a change; ticking a branch
   * and unticking it again leaves none.
   */
  readonly cambiadas = computed(
    () => new Set(this.leidas.valor()?.suyas).symmetricDifference(this.sucursalesUsuario()).size > 0,
  );
  readonly savedSucursales = pasajero<true>(2500);

  readonly guardado = new Envio({
    pide: ({ id, sucursales }: { id: string; sucursales: string[] }) =>
      this.#usuarios.updateSucursales(id, sucursales),
    hecho: (_, { id, sucursales }) => {
      // An answer for a user no longer on the screen must not overwrite the present one's
      // branches.
      if (id !== this.usuarioId()) return;
      this.leidas.valor.update((leidas) => leidas && { ...leidas, suyas: sucursales });
      this.savedSucursales.mostrar(true);
    },
    alerta: true,
  });

  /** Nobody gives a branch in which he doesn't work; one that the other has may stay or go. */
  ajena(id: string): boolean {
    // Looks at the saved branches, not the ticked ones, so one just unticked can be ticked again.
    const dada = this.leidas.valor()?.suyas.includes(id);
    return !dada && ajenos(this.#usuarios.alcance(), 'sucursales', [id]).length > 0;
  }

  toggleSucursal(id: string): void {
    this.sucursalesUsuario.update((antes) => antes.symmetricDifference(new Set([id])));
  }

  guardarSucursales(): void {
    const id = this.usuarioId();
    // Before the reading is in, the working copy is an empty set, and sending it would ask for no
    // branches.
    if (id && this.leidas.valor()) this.guardado.enviar({ id, sucursales: [...this.sucursalesUsuario()] });
  }
}
