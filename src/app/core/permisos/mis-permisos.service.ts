import { Injectable, inject, signal } from '@angular/core';
import { catchError, defer, finalize, map, of, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { Vigencia } from '../http/vigencia';
import { FinSesionService } from '../sesion/fin-sesion.service';
import { Recuerdo } from '../sesion/recuerdo';
import type { RolUsuario } from '../sesion/usuario';
import { AdminApiService } from '../../admin/data/admin-api.service';
import { PermisosApiService } from './permisos-api.service';
import type { MisPermisos } from './permisos-api.service';

/** What the signed-in user may see and do. Its loads never fail: they leave a user without rights. */
@Injectable({ providedIn: 'root' })
export class MisPermisosService {
  readonly #api = inject(PermisosApiService);
  readonly #admin = inject(AdminApiService);
  readonly #permisosVigentes = new Vigencia();
  readonly #operadorVigente = new Vigencia();

  readonly #recuerdo = new Recuerdo<Partial<MisPermisos>>('mis_permisos');
  readonly role = signal<RolUsuario | null>(this.#recuerdo.valor?.role ?? null);
  readonly permisos = signal<ReadonlySet<string>>(new Set(this.#recuerdo.valor?.permisos));
  readonly loading = signal(false);
  readonly loaded = signal(false);
  /** The user runs the platform. */
  readonly esSuperadmin = signal(false);

  constructor() {
    inject(FinSesionService).alTerminar(() => this.limpiar());
  }

  cargarMisPermisos(): Observable<void> {
    this.loading.set(true);
    return defer(() => {
      const vigente = this.#permisosVigentes.nueva();
      return this.#api.getMisPermisos().pipe(
        catchError(() => of<Partial<MisPermisos>>({})),
        map(({ role = null, permisos = [] }) => {
          if (!vigente()) return;
          this.#recuerdo.valor = role && { role, permisos };
          this.role.set(role);
          this.permisos.set(new Set(permisos));
          this.loaded.set(true);
        }),
        finalize(() => this.loading.set(false)),
      );
    });
  }

  cargarEsSuperadmin(): Observable<void> {
    return defer(() => {
      const vigente = this.#operadorVigente.nueva();
      return this.#admin.empresas().pipe(
        map(() => true),
        catchError(() => of(false)),
        tap((esOperador) => vigente() && this.esSuperadmin.set(esOperador)),
        map(() => undefined),
      );
    });
  }

  hasPermiso(id: string): boolean {
    return this.hasAlguno([id]);
  }

  hasAlguno(ids: readonly string[]): boolean {
    return this.role() === 'PRIMARY' || ids.some((id) => this.permisos().has(id));
  }

  limpiar(): void {
    this.#permisosVigentes.nueva();
    this.#operadorVigente.nueva();
    this.role.set(null);
    this.permisos.set(new Set());
    this.loaded.set(false);
    this.esSuperadmin.set(false);
  }
}
