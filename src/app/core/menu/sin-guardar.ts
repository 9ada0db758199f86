import { DestroyRef, Injectable, effect, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NavigationGuardService } from './navigation-guard.service';

/** Everything on the screen that may hold unsaved work shares the one lock. */
@Injectable({ providedIn: 'root' })
class PendientesService {
  readonly fuentes = signal<readonly (() => boolean)[]>([]);

  constructor() {
    const candado = inject(NavigationGuardService);
    const textos = inject(TranslateService);
    let puesto = false;
    effect(() => {
      const hay = this.fuentes().some((pendiente) => pendiente());
      if (hay) candado.bloquear(textos.instant('APP.UI.SIN_GUARDAR') as string);
      else if (puesto) candado.desbloquear();
      puesto = hay;
    });
  }
}

/**
 * Leaving the screen asks first while something typed is not saved:
 *
 *     sinGuardar(() => this.forma().dirty());
 */
export function sinGuardar(pendiente: () => boolean): void {
  const { fuentes } = inject(PendientesService);
  fuentes.update((otras) => [...otras, pendiente]);
  inject(DestroyRef).onDestroy(() =>
    fuentes.update((todas) => todas.filter((fuente) => fuente !== pendiente)),
  );
}
