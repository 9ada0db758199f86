/*
 * Keeps the collaborators in a signal and sends their changes to the server. fetchUsers fills the
 * list, and each later change is written into it once its request has succeeded, so no second read
 * is needed. Creating a user is the exception. The requests start when the caller subscribes, not
 * when the method is called.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { map, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { Vigencia } from '../../core/http/vigencia';
import type { Alcance } from '../../core/permisos/alcance';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { PermisosApiService } from '../../core/permisos/permisos-api.service';
import { AuthService } from '../../core/sesion/auth.service';
import { FinSesionService } from '../../core/sesion/fin-sesion.service';
import { usuarioGestion } from './usuario-gestion';
import type { UsuarioGestion } from './usuario-gestion';

export interface AltaUsuario {
  nombre_usuario: string;
  password: string;
  zona_horaria: string;
  correo?: string;
  telefono?: string;
}

export type DatosUsuario = Pick<UsuarioGestion, 'nombre_usuario' | 'zona_horaria' | 'lada_code'> & {
  correo: string;
  telefono: string;
  /** Empty keeps the present one. */
  password?: string;
};

/** The company's collaborators; the owner is none. A failed request leaves the list as it is. */
@Injectable({ providedIn: 'root' })
export class UsuariosService {
  readonly #auth = inject(AuthService);
  readonly #permisos = inject(PermisosApiService);
  readonly #vigencia = new Vigencia();

  readonly #misPermisos = inject(MisPermisosService);

  readonly usuarios = signal<readonly UsuarioGestion[]>([]);
  /** What the signed-in user holds himself, and so may give. */
  readonly alcance = computed<Alcance>(() => ({
    role: this.#misPermisos.role() ?? 'SECONDARY',
    permisos: [...this.#misPermisos.permisos()],
    sucursales: this.getUsuario(sessionStorage.getItem('idUser') ?? '')?.sucursales ?? [],
  }));

  constructor() {
    // Taking a new check first keeps a list still on its way from landing in the emptied signal,
    // where the next user would see it.
    inject(FinSesionService).alTerminar(() => {
      this.#vigencia.nueva();
      this.usuarios.set([]);
    });
  }

  fetchUsers(): Observable<void> {
    // Taken at the call, not at the subscription, so a later call outdates this one even if its
    // own request has not started.
    const vigente = this.#vigencia.nueva();
    return this.#auth.getUsers().pipe(
      map(({ users }) => {
        // Drops the owner. An outdated answer is not stored, yet the caller's observable still
        // completes as usual.
        const colaboradores = users.filter(({ role }) => role === 'SECONDARY');
        if (vigente()) this.usuarios.set(colaboradores.map(usuarioGestion));
      }),
    );
  }

  /**
   * The owner is not in the list, so asking for his id gives undefined and `alcance` then has no
   * branches for him.
   */
  getUsuario(id: string): UsuarioGestion | undefined {
    return this.usuarios().find((usuario) => usuario.id === id);
  }

  /**
   * Leaves the list untouched; the new user appears after the next fetchUsers.
   */
  createUser(alta: AltaUsuario, primaryUser: string, clave?: string): Observable<unknown> {
    const { nombre_usuario, zona_horaria, password, correo, telefono } = alta;
    return this.#auth.registerSecondaryUser(
      nombre_usuario,
      zona_horaria,
      password,
      primaryUser,
      correo?.toLowerCase(),
      telefono,
      clave,
    );
  }

  /**
   * The email is lowered once, for both the request and the list. The dialling code stays text in
   * the list and goes out as a number: "52" is sent as 52.
   */
  updateUserData(id: string, datos: DatosUsuario) {
    const { nombre_usuario, zona_horaria, telefono, lada_code, password = '' } = datos;
    const correo = datos.correo.toLowerCase();
    return this.#auth
      .updateUser(nombre_usuario, zona_horaria, correo, password, telefono, id, Number(lada_code))
      .pipe(tap(() => this.#cambiar(id, { nombre_usuario, correo, telefono, zona_horaria, lada_code })));
  }

  /**
   * Works out the new state from the list: an active user is sent false. An id not in the list
   * counts as active and so is sent false too.
   */
  toggleActivo(id: string): Observable<unknown> {
    const activo = !(this.getUsuario(id)?.activo ?? true);
    return this.#auth.changeEnabledUser(id, activo).pipe(tap(() => this.#cambiar(id, { activo })));
  }

  /**
   * The list gets its own copy of the set, so what the caller switches later does not show as
   * saved.
   */
  updatePermisos(id: string, permisos: ReadonlySet<string>): Observable<unknown> {
    return this.#permisos
      .setUserPermisos(id, [...permisos])
      .pipe(tap(() => this.#cambiar(id, { permisos: new Set(permisos) })));
  }

  updateSucursales(id: string, sucursales: readonly string[]): Observable<unknown> {
    return this.#permisos
      .setUserSucursales(id, [...sucursales])
      .pipe(tap(() => this.#cambiar(id, { sucursales })));
  }

  #cambiar(id: string, cambios: Partial<UsuarioGestion>): void {
    this.usuarios.update((todos) => todos.map((uno) => (uno.id === id ? { ...uno, ...cambios } : uno)));
  }
}
