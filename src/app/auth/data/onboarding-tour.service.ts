import { Injectable, inject, signal } from '@angular/core';
import { AuthService } from '../../core/sesion/auth.service';

/** The welcome tour's state, and what it asks of the menus so that the entry it speaks of can be seen. */
@Injectable({ providedIn: 'root' })
export class OnboardingTourService {
  readonly #auth = inject(AuthService);

  readonly abierto = signal(false);
  readonly slideActual = signal(0);
  /** The menu group to open, or "__none__" for the functions section alone; the side menu sets it back to null. */
  readonly categoriaAExpandir = signal<string | null>(null);
  readonly abrirMasMobile = signal(false);

  abrirDesdeCero(): void {
    this.slideActual.set(0);
    this.abierto.set(true);
  }

  cerrar(): void {
    this.abierto.set(false);
    this.#auth.marcarTutorialVisto().subscribe({ error: () => undefined });
  }
}
