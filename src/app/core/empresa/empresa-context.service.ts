import { Injectable, computed, effect, inject, signal } from '@angular/core';
import { catchError, defer, map, of, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { Vigencia } from '../http/vigencia';
import { FinSesionService } from '../sesion/fin-sesion.service';
import { Recuerdo } from '../sesion/recuerdo';
import type { Empresa } from './empresa';
import { EmpresaService } from './empresa.service';

/** The signed-in user's company. Until it is known every module counts as active and the country as Mexico. */
@Injectable({ providedIn: 'root' })
export class EmpresaContextService {
  readonly #api = inject(EmpresaService);
  readonly #vigencia = new Vigencia();

  readonly #recuerdo = new Recuerdo<Empresa>('mi_empresa');
  readonly empresa = signal(this.#recuerdo.valor);
  readonly loaded = signal(false);
  readonly esMexico = computed(() => (this.empresa()?.pais || 'MX') === 'MX');
  readonly modoNutricion = computed(() => !!this.empresa()?.modulos_activos?.includes('nutricion'));

  constructor() {
    inject(FinSesionService).alTerminar(() => this.limpiar());
    // Also what the settings change.
    effect(() => {
      const empresa = this.empresa();
      if (empresa) this.#recuerdo.valor = empresa;
    });
  }

  moduloActivo(modulo: string): boolean {
    return this.empresa()?.modulos_activos?.includes(modulo) ?? true;
  }

  /** Never fails: without an answer there is no company. */
  cargar(): Observable<Empresa | null> {
    return defer(() => {
      const vigente = this.#vigencia.nueva();
      return this.#api.getMyEmpresa().pipe(
        map(({ empresa }) => empresa),
        catchError(() => of(null)),
        tap((empresa) => {
          if (!vigente()) return;
          this.empresa.set(empresa);
          this.loaded.set(true);
        }),
      );
    });
  }

  limpiar(): void {
    this.#vigencia.nueva();
    this.empresa.set(null);
    this.loaded.set(false);
  }
}
