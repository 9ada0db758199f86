import { HttpClient } from '@angular/common/http';
import { Injectable, computed, inject, signal } from '@angular/core';
import { catchError, defer, finalize, map, of, share, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';
import { Vigencia } from '../http/vigencia';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { FinSesionService } from '../sesion/fin-sesion.service';
import type { Sucursal } from './sucursal';

const CLAVE = 'sucursal_actual_id';

/** The branches the user may work in and the one they work in now, in this tab. */
@Injectable({ providedIn: 'root' })
export class SucursalContextService {
  readonly #http = inject(HttpClient);
  readonly #permisos = inject(MisPermisosService);
  readonly #vigencia = new Vigencia();
  #enCamino: Observable<Sucursal[]> | null = null;

  readonly sucursales = signal<Sucursal[]>([]);
  readonly sucursalId = signal<string | null>(null);
  readonly loaded = signal(false);
  /** A collaborator with several branches must pick one before going on. */
  readonly seleccionandoSucursal = signal(false);
  readonly sucursalActual = computed(
    () => this.sucursales().find(({ id }) => id === this.sucursalId()) ?? null,
  );
  /** The branch that a collaborator cannot leave; null for everyone else. */
  readonly sucursalFija = computed(() => (this.#permisos.role() === 'SECONDARY' ? this.sucursalId() : null));

  constructor() {
    inject(FinSesionService).alTerminar(() => {
      this.limpiar();
      this.seleccionandoSucursal.set(false);
    });
  }

  /** Never fails: a refused request gives no branches. Who asks while an answer is under way shares it. */
  cargarMisSucursales(): Observable<Sucursal[]> {
    return defer(() => (this.#enCamino ??= this.#pedirMisSucursales()));
  }

  idGuardadoEnSesion(): string | null {
    return sessionStorage.getItem(CLAVE);
  }

  elegir(id: string): void {
    this.sucursalId.set(id);
    sessionStorage.setItem(CLAVE, id);
  }

  #pedirMisSucursales(): Observable<Sucursal[]> {
    const vigente = this.#vigencia.nueva();
    return this.#http.get<{ sucursales: Sucursal[] }>(ruta`sucursal/mis-sucursales`).pipe(
      map(({ sucursales }) => sucursales),
      catchError(() => of([])),
      tap((sucursales) => {
        if (!vigente()) return;
        this.sucursales.set(sucursales);
        this.loaded.set(true);
      }),
      finalize(() => vigente() && (this.#enCamino = null)),
      share(),
    );
  }

  limpiar(): void {
    this.#vigencia.nueva();
    this.#enCamino = null;
    this.sucursales.set([]);
    this.sucursalId.set(null);
    this.loaded.set(false);
    sessionStorage.removeItem(CLAVE);
  }
}
