import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { AuthService } from '../../core/sesion/auth.service';
import type { PasoOnboarding } from '../data/pasos';
import { vuelveDeGoogle } from '../../core/sesion/marca-google';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import { SucursalPickerComponent } from '../../core/sucursal/sucursal-picker.component';
import { CargandoComponent } from '../../core/ui/cargando.component';

/** Turns what the server brings back from Google into a session. */
@Component({
  selector: 'app-google-callback',
  imports: [CargandoComponent, SucursalPickerComponent],
  template: `
    <main class="grid min-h-dvh place-items-center bg-fondo p-4">
      @if (sucursales.seleccionandoSucursal()) {
        <app-sucursal-picker
          class="w-full max-w-100 rounded-xl bg-papel p-6 shadow-md"
          [sucursales]="sucursales.sucursales()"
          (elegido)="auth.elegirSucursal($event)"
        />
      } @else {
        <app-cargando texto="Completando el inicio de sesión con Google…" />
      }
    </main>
  `,
})
export class GoogleCallbackComponent {
  protected readonly auth = inject(AuthService);
  protected readonly sucursales = inject(SucursalContextService);

  constructor() {
    const { token, ...resto } = inject(ActivatedRoute).snapshot.queryParams as Record<string, string>;
    const { user, onboarding_step, nombre_usuario, zona_horaria } = resto;
    const empezada = vuelveDeGoogle('personal');
    if (!token || !user || !empezada) {
      const queryParams = token && user ? { google_error: 'no_empezada' } : resto;
      void inject(Router).navigate(['/login'], { queryParams, replaceUrl: true });
      return;
    }
    // The token must not stay in the address bar or in the history.
    inject(Location).replaceState('/auth/google/callback');
    const paso = (onboarding_step || 'COMPLETED') as PasoOnboarding;
    this.auth.completeLogin({ token, user, onboarding_step: paso, nombre_usuario, zona_horaria }, true);
  }
}
