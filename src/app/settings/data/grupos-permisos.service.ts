/*
 * Keeps the company's permission groups in a signal that the editors share. fetchCatalogos fills
 * it; creating, renaming and deleting change it only after the server has answered, while
 * ponerPermisos changes it at once and sends nothing. The end of the session empties it and makes
 * a pending read worthless.
 */
import { Injectable, inject, signal } from '@angular/core';
import { finalize, map, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { Vigencia } from '../../core/http/vigencia';
import { PermisosApiService } from '../../core/permisos/permisos-api.service';
import { FinSesionService } from '../../core/sesion/fin-sesion.service';

export interface GrupoEditable {
  id: string;
  nombre: string;
  /** As it stands in the editor; only saving or renaming the group sends it. */
  permisos: ReadonlySet<string>;
}

/** The company's named sets of permissions, read once for each sign-in. */
@Injectable({ providedIn: 'root' })
export class GruposPermisosService {
  readonly #api = inject(PermisosApiService);
  readonly #vigencia = new Vigencia();
  #loaded = false;

  readonly grupos = signal<readonly GrupoEditable[]>([]);
  readonly loading = signal(false);

  constructor() {
    // `loading` is lowered by hand here because the finalize of a read still under way skips it
    // once its check no longer holds. Without this, fetchCatalogos would return early for the next
    // user.
    inject(FinSesionService).alTerminar(() => {
      this.#vigencia.nueva();
      this.#loaded = false;
      this.loading.set(false);
      this.grupos.set([]);
    });
  }

  /** Fails silently: the next editor tries again. */
  fetchCatalogos(): void {
    // Several editors may call this; a finished or a running read makes the call do nothing.
    if (this.#loaded || this.loading()) return;
    const vigente = this.#vigencia.nueva();
    this.loading.set(true);
    this.#api
      .getAllCatalogos()
      .pipe(finalize(() => vigente() && this.loading.set(false)))
      .subscribe({
        next: ({ catalogos }) => {
          if (!vigente()) return;
          this.grupos.set(catalogos.map((grupo) => ({ ...grupo, permisos: new Set(grupo.permisos) })));
          this.#loaded = true;
        },
        // `#loaded` stays false here. The empty handler is needed, as RxJS reports an error
        // without a handler as uncaught.
        error: () => undefined,
      });
  }

  createCatalogo(nombre: string): Observable<GrupoEditable> {
    return this.#api.createCatalogo(nombre).pipe(
      map(({ catalogo: { id, nombre, permisos } }) => ({ id, nombre, permisos: new Set(permisos) })),
      tap((nuevo) => this.grupos.update((grupos) => [...grupos, nuevo])),
    );
  }

  /**
   * Only the name is taken from the answer; the permissions in the list are left alone.
   */
  updateCatalogo(id: string, nombre: string, permisos: ReadonlySet<string>): Observable<unknown> {
    // What was switched while the answer was on its way stays.
    return this.#api
      .updateCatalogo(id, nombre, [...permisos])
      .pipe(tap(({ catalogo }) => this.#cambiar(id, { nombre: catalogo.nombre })));
  }

  deleteCatalogo(id: string): Observable<unknown> {
    return this.#api
      .deleteCatalogo(id)
      .pipe(tap(() => this.grupos.update((grupos) => grupos.filter((grupo) => grupo.id !== id))));
  }

  ponerPermisos(id: string, permisos: ReadonlySet<string>): void {
    this.#cambiar(id, { permisos });
  }

  /**
   * Builds a new array and a new object for the group, so that the signal sees a change; an
   * unknown id alters no group.
   */
  #cambiar(id: string, cambios: Partial<GrupoEditable>): void {
    this.grupos.update((grupos) =>
      grupos.map((grupo) => (grupo.id === id ? { ...grupo, ...cambios } : grupo)),
    );
  }
}
