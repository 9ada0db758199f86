import { Injectable, signal } from '@angular/core';

export type FaseCortina = 'hidden' | 'in' | 'out';

/** The curtain over the whole page while somebody signs in. Once up, it stays until its last panel is down. */
@Injectable({ providedIn: 'root' })
export class LoadingCurtainService {
  readonly panelCount = 14;
  readonly panelDurationMs = 620;
  readonly panelStaggerMs = 55;
  readonly totalDurationMs = this.panelDurationMs + (this.panelCount - 1) * this.panelStaggerMs;
  readonly outDurationMs = 620;

  readonly #phase = signal<FaseCortina>('hidden');
  readonly phase = this.#phase.asReadonly();
  private shownAt = 0;
  private pendingTimeout: ReturnType<typeof setTimeout> | undefined;

  show(): void {
    clearTimeout(this.pendingTimeout);
    this.shownAt = Date.now();
    this.#phase.set('in');
  }

  hide(): void {
    if (this.#phase() === 'hidden') return;
    clearTimeout(this.pendingTimeout);
    const espera = Math.max(0, this.totalDurationMs - (Date.now() - this.shownAt));
    this.pendingTimeout = setTimeout(() => {
      this.#phase.set('out');
      this.pendingTimeout = setTimeout(() => this.#phase.set('hidden'), this.outDurationMs);
    }, espera);
  }
}
