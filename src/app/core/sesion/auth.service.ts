import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Subject, catchError, defaultIfEmpty, defer, map, of, takeUntil, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { LoadingCurtainService } from '../avisos/loading-curtain.service';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { SucursalContextService } from '../sucursal/sucursal-context.service';
import { AuthApi } from './auth-api';
import { FinSesionService } from './fin-sesion.service';
import type { PasoOnboarding } from '../../auth/data/pasos';
import { RegisterStepService } from '../../auth/data/register-step.service';
import { leerRecordado, recordarValor } from './remember-me.storage';
import { sesionGuardada } from './sesion-guardada';
import type { DatosSesion, RespuestaLogin } from './usuario';

const DIAS_RECORDADO = 7;

/** What a tab tells the others when its user signs out. */
interface SesionCerrada {
  idUser: string | null;
  token: string | null;
}

/** Owns the staff session: keeps it, restores it, ends it, and leads the signed-in user to where they left off. */
@Injectable({ providedIn: 'root' })
export class AuthService extends AuthApi {
  readonly #router = inject(Router);
  readonly #permisos = inject(MisPermisosService);
  readonly #sucursales = inject(SucursalContextService);
  readonly #cortina = inject(LoadingCurtainService);
  readonly #registro = inject(RegisterStepService);
  readonly #fin = inject(FinSesionService);
  /** A sign-in by hand overtakes a restore that is still under way. */
  readonly #ingreso = new Subject<void>();

  readonly #pestanas = new BroadcastChannel('sesion_cerrada');

  /** Whether this sign-in asked to be remembered; then a branch chosen later is remembered too. */
  rememberMeActual = false;

  constructor() {
    super();
    this.#pestanas.onmessage = ({ data }: MessageEvent<SesionCerrada>) => this.#cerradaEnOtra(data);
  }

  override login(credenciales: { nombre_usuario: string; password: string }): Observable<RespuestaLogin> {
    return defer(() => {
      this.#ingreso.next();
      return super.login(credenciales);
    });
  }

  storeSession(respuesta: DatosSesion, recordar: boolean): void {
    this.#ingreso.next();
    this.#fin.vaciarMemoria();
    // Whoever signed in here before leaves neither name nor choices to the next.
    sessionStorage.clear();
    const { token, user: idUser, onboarding_step, zona_horaria, nombre_usuario } = respuesta;
    const guardar = { token, idUser, onboarding_step, ...(nombre_usuario && { nombre_usuario }) };
    for (const [clave, valor] of Object.entries(guardar)) {
      sessionStorage.setItem(clave, valor);
      if (recordar) recordarValor(clave, valor, DIAS_RECORDADO);
    }
    if (zona_horaria) sessionStorage.setItem('zona_horaria', zona_horaria);
  }

  clearSession(): void {
    this.#fin.caducar();
  }

  /** Signs out in every tab of this browser and, without waiting for it, of the server. */
  cerrarSesion(): void {
    const cerrada: SesionCerrada = {
      idUser: sessionStorage.getItem('idUser'),
      token: sessionStorage.getItem('token'),
    };
    this.logout().subscribe({ error: () => undefined });
    this.#salir();
    this.#pestanas.postMessage(cerrada);
  }

  /** Another tab signed out: this one too, unless somebody else works in it. */
  #cerradaEnOtra({ idUser, token }: SesionCerrada): void {
    if (!idUser || sessionStorage.getItem('idUser') !== idUser) return;
    // It may have signed in by itself, with a session of its own.
    if (sessionStorage.getItem('token') !== token) this.logout().subscribe({ error: () => undefined });
    this.#salir();
  }

  #salir(): void {
    this.#fin.salir();
    void this.#router.navigate(['/login']);
  }

  /** Yields whether a stored session held; the user is then already on the way to their screen. */
  restaurarSesion(): Observable<boolean> {
    return defer(() => {
      const sesion = sesionGuardada();
      if (!sesion) {
        this.clearSession();
        return of(false);
      }
      const recordar = leerRecordado('token') !== null;
      sessionStorage.setItem('token', sesion.token);
      sessionStorage.setItem('idUser', sesion.idUser);
      return this.validateAuth().pipe(
        tap(({ onboarding_step = 'COMPLETED', zona_horaria }) => {
          sessionStorage.setItem('onboarding_step', onboarding_step);
          if (zona_horaria) sessionStorage.setItem('zona_horaria', zona_horaria);
          this.redirectAfterAuth(onboarding_step, recordar);
        }),
        map(() => true),
        catchError(() => {
          this.clearSession();
          return of(false);
        }),
        takeUntil(this.#ingreso),
        defaultIfEmpty(true),
      );
    });
  }

  completeLogin(respuesta: DatosSesion, recordar: boolean): void {
    this.storeSession(respuesta, recordar);
    this.redirectAfterAuth(respuesta.onboarding_step, recordar);
  }

  redirectAfterAuth(paso: PasoOnboarding, recordar = false): void {
    if (paso !== 'COMPLETED') {
      this.#registro.resumeFrom();
      this.#ir('/register');
      return;
    }
    this.rememberMeActual = recordar;
    this.#permisos
      .cargarMisPermisos()
      .pipe(takeUntil(this.#ingreso))
      .subscribe(() => this.resolverSucursalYNavegar());
    this.#permisos.cargarEsSuperadmin().subscribe();
  }

  /** A collaborator works in one branch: the only one, the remembered one, or the one they pick now. */
  resolverSucursalYNavegar(): void {
    if (this.#permisos.role() !== 'SECONDARY') {
      this.irADashboard();
      return;
    }
    this.#sucursales
      .cargarMisSucursales()
      .pipe(takeUntil(this.#ingreso))
      .subscribe((sucursales) => {
        const guardada = this.#sucursales.idGuardadoEnSesion() ?? leerRecordado('sucursal_actual_id');
        const elegida =
          sucursales.length === 1 ? sucursales[0] : sucursales.find(({ id }) => id === guardada);
        if (elegida) this.#sucursales.elegir(elegida.id);
        if (elegida || sucursales.length === 0 || !this.#muestraSelector()) {
          this.irADashboard();
          return;
        }
        this.#sucursales.seleccionandoSucursal.set(true);
        this.#cortina.hide();
      });
  }

  elegirSucursal(id: string): void {
    this.#sucursales.elegir(id);
    if (this.rememberMeActual) recordarValor('sucursal_actual_id', id, DIAS_RECORDADO);
    this.#sucursales.seleccionandoSucursal.set(false);
    this.#cortina.show();
    this.irADashboard();
  }

  irADashboard(): void {
    this.#ir('/dashboard');
  }

  /** The platform's operator has a console of their own, without branch or permissions. */
  irAConsola(): void {
    this.#ir('/admin');
  }

  /** The sign-in screens offer the branches themselves; from anywhere else the dashboard asks. */
  #muestraSelector(): boolean {
    return /^\/(login|auth\/google)/.test(this.#router.url);
  }

  #ir(destino: string): void {
    void this.#router.navigateByUrl(destino).finally(() => this.#cortina.hide());
  }
}
