import { Injectable, signal } from '@angular/core';

/** Lets a screen say that leaving it now would lose work in progress. One lock, not a count. */
@Injectable({ providedIn: 'root' })
export class NavigationGuardService {
  readonly #motivo = signal<string | null>(null);
  /** What the user is told when they try to leave, or null when nothing holds them. */
  readonly motivo = this.#motivo.asReadonly();

  get bloqueado(): boolean {
    return this.motivo() !== null;
  }

  bloquear(motivo: string): void {
    this.#motivo.set(motivo);
  }

  desbloquear(): void {
    this.#motivo.set(null);
  }
}
