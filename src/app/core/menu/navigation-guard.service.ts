import { Injectable, inject, signal } from '@angular/core';
import { ConfirmService } from '../avisos/confirm.service';

/** Lets a screen say that leaving it now would lose work in progress. One lock, not a count. */
@Injectable({ providedIn: 'root' })
export class NavigationGuardService {
  readonly #confirma = inject(ConfirmService);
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

  /** Goes on at once, or after the user has agreed to lose the work in progress. */
  async alSalir(ir: () => void): Promise<void> {
    const message = this.#motivo();
    if (message !== null) {
      const sale = await this.#confirma.ask({
        message,
        confirmText: 'Salir de todas formas',
        cancelText: 'Quedarme',
        danger: true,
      });
      if (!sale) return;
      this.desbloquear();
    }
    ir();
  }
}
