import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { Empresa } from '../empresa/empresa';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { AuthService } from './auth.service';
import { FinSesionService } from './fin-sesion.service';

const CLAVES = ['token', 'idUser', 'onboarding_step', 'zona_horaria', 'nombre_usuario'] as const;
type SesionOrigen = Partial<Record<(typeof CLAVES)[number], string | null>>;

/** Lets the platform's operator use the application as a company's owner does, and come back. */
@Injectable({ providedIn: 'root' })
export class ImpersonacionService {
  readonly #auth = inject(AuthService);
  readonly #permisos = inject(MisPermisosService);
  readonly #fin = inject(FinSesionService);
  readonly #router = inject(Router);

  /** The company being viewed, or null. A reload of the tab keeps it. */
  readonly empresa = signal<Empresa | null>(leerJson<Empresa>('imp_empresa'));

  constructor() {
    this.#fin.alTerminar(() => {
      sessionStorage.removeItem('imp_origen');
      sessionStorage.removeItem('imp_empresa');
      this.empresa.set(null);
    });
  }

  entrar(
    token: string,
    usuario: { id_usuario: string; nombre_usuario?: string; zona_horaria?: string },
    empresa: Empresa,
  ): void {
    const origen = Object.fromEntries(CLAVES.map((clave) => [clave, sessionStorage.getItem(clave)]));
    this.#fin.vaciarMemoria();
    sessionStorage.setItem('imp_origen', JSON.stringify(origen));
    sessionStorage.setItem('imp_empresa', JSON.stringify(empresa));
    sessionStorage.setItem('token', token);
    sessionStorage.setItem('idUser', usuario.id_usuario);
    sessionStorage.setItem('onboarding_step', 'COMPLETED');
    sessionStorage.setItem('zona_horaria', usuario.zona_horaria ?? '');
    sessionStorage.setItem('nombre_usuario', usuario.nombre_usuario ?? '');
    this.empresa.set(empresa);
    this.#permisos.cargarMisPermisos().subscribe(() => void this.#router.navigate(['/dashboard']));
  }

  salir(): void {
    // Goes out with the borrowed token, before the operator's own is put back.
    this.#auth.logout().subscribe({ error: () => undefined });
    const origen = leerJson<SesionOrigen>('imp_origen');
    this.#fin.vaciarMemoria();
    if (origen) {
      for (const clave of CLAVES) {
        const valor = origen[clave];
        if (valor) sessionStorage.setItem(clave, valor);
      }
      this.#permisos.cargarMisPermisos().subscribe();
      this.#permisos.cargarEsSuperadmin().subscribe();
    }
    void this.#router.navigate(['/admin']);
  }
}

function leerJson<T>(clave: string): T | null {
  try {
    return JSON.parse(sessionStorage.getItem(clave) ?? 'null') as T | null;
  } catch {
    return null;
  }
}
