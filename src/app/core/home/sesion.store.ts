import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { AlertService } from '../avisos/alert.service';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { estadoDe } from '../http/error';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { AuthService } from '../sesion/auth.service';
import { FinSesionService } from '../sesion/fin-sesion.service';
import { leerRecordado, recordarValor } from '../sesion/remember-me.storage';
import { sesionGuardada } from '../sesion/sesion-guardada';
import type { Usuario } from '../sesion/usuario';
import { SucursalContextService } from '../sucursal/sucursal-context.service';

const DIAS_RECORDADO = 7;

/** Checks the session when the dashboard opens and loads what its screens depend on: user, rights, company, branch. */
@Injectable()
export class SesionStore {
  readonly #auth = inject(AuthService);
  readonly #fin = inject(FinSesionService);
  readonly #router = inject(Router);
  readonly #alerta = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #permisos = inject(MisPermisosService);
  readonly #empresa = inject(EmpresaContextService);
  readonly #sucursales = inject(SucursalContextService);
  readonly #destruida = inject(DestroyRef);

  readonly userSelected = signal<Usuario | null>(null);
  readonly nombreUsuario = signal(
    sessionStorage.getItem('nombre_usuario') || leerRecordado('nombre_usuario') || '',
  );
  readonly seleccionandoSucursalDashboard = signal(false);
  /** Nothing is left to ask about the branch; the welcome tour waits for it. */
  readonly sucursalDecidida = signal(false);
  /** The server has said whether the user runs the platform. */
  readonly operadorSabido = signal(false);
  /** The server could not be reached: the session may well be good, so it is kept and asked about again. */
  readonly sinConexion = signal(false);
  /** The welcome tour is to open: the user never saw it, or asks for it. */
  readonly tutorialPedido = signal(false);
  readonly contactoPendiente = computed(() => {
    const usuario = this.userSelected();
    return !!usuario && !(usuario.correo_verificado && usuario.telefono_verificado);
  });

  checkSession(): void {
    const sesion = sesionGuardada();
    if (!sesion) return this.#irALogin();
    sessionStorage.setItem('token', sesion.token);
    sessionStorage.setItem('idUser', sesion.idUser);
    this.sinConexion.set(false);

    this.#mientrasViva(this.#auth.validateAuth()).subscribe({
      next: ({ onboarding_step = 'COMPLETED', tutorial_inicio_visto }) => {
        sessionStorage.setItem('onboarding_step', onboarding_step);
        if (onboarding_step !== 'COMPLETED') {
          void this.#router.navigate(['/register']);
          return;
        }
        if (tutorial_inicio_visto === false) this.tutorialPedido.set(true);
        this.getOneUser(sesion.idUser);
        this.#mientrasViva(this.#permisos.cargarMisPermisos()).subscribe(() =>
          this.resolverSucursalDashboard(),
        );
        this.#mientrasViva(this.#permisos.cargarEsSuperadmin()).subscribe(() =>
          this.operadorSabido.set(true),
        );
        this.#empresa.cargar().subscribe();
      },
      error: (error: unknown) => {
        const status = estadoDe(error);
        if (status === 0 || status >= 500) this.sinConexion.set(true);
        else this.#irALogin();
      },
    });
  }

  getOneUser(idUser: string): void {
    this.#mientrasViva(this.#auth.getOneUser(idUser)).subscribe({
      next: ({ user }) => {
        this.userSelected.set(user);
        if (user.nombre_usuario) {
          this.nombreUsuario.set(user.nombre_usuario);
          sessionStorage.setItem('nombre_usuario', user.nombre_usuario);
        }
        this.#avisa('ALERTS.HOME.USER_LOADED', 'nota');
      },
      error: () => this.#avisa('ALERTS.HOME.USER_LOAD_ERROR'),
    });
  }

  /** A collaborator works in one branch: the only one, the one of before, or the one they pick now. */
  resolverSucursalDashboard(): void {
    if (this.#permisos.role() !== 'SECONDARY' || this.#sucursales.sucursalId()) {
      this.sucursalDecidida.set(true);
      return;
    }
    this.#mientrasViva(this.#sucursales.cargarMisSucursales()).subscribe((sucursales) => {
      const guardada = this.#sucursales.idGuardadoEnSesion() ?? leerRecordado('sucursal_actual_id');
      const elegida = sucursales.length === 1 ? sucursales[0] : sucursales.find(({ id }) => id === guardada);
      if (elegida) this.#sucursales.elegir(elegida.id);
      const pregunta = !elegida && sucursales.length > 0;
      this.seleccionandoSucursalDashboard.set(pregunta);
      this.sucursalDecidida.set(!pregunta);
    });
  }

  elegirSucursalDashboard(id: string): void {
    this.#sucursales.elegir(id);
    recordarValor('sucursal_actual_id', id, DIAS_RECORDADO);
    this.seleccionandoSucursalDashboard.set(false);
    this.sucursalDecidida.set(true);
  }

  #irALogin(): void {
    sessionStorage.clear();
    this.#fin.vaciarMemoria();
    void this.#router.navigate(['/login']);
  }

  #avisa(clave: string, tono: 'nota' | 'falla' = 'falla'): void {
    this.#alerta.setMessageAlert(this.#textos.instant(clave) as string, tono);
  }

  /** An answer that arrives after the dashboard was left belongs to nobody. */
  #mientrasViva<T>(peticion: Observable<T>): Observable<T> {
    return peticion.pipe(takeUntilDestroyed(this.#destruida));
  }
}
