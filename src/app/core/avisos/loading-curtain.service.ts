import { Injectable, signal } from '@angular/core';

/** Covers the screen while a sign-in works. Once up it stays until every panel has come in. */
@Injectable({ providedIn: 'root' })
export class LoadingCurtainService {
  readonly panelCount = 14;
  readonly panelDurationMs = 620;
  readonly panelStaggerMs = 55;
  readonly totalDurationMs = this.panelDurationMs + (this.panelCount - 1) * this.panelStaggerMs;
  readonly outDurationMs = 620;

  readonly #phase = signal<'hidden' | 'in' | 'out'>('hidden');
  readonly phase = this.#phase.asReadonly();
  #shownAt = 0;
  #pendingTimeout: ReturnType<typeof setTimeout> | undefined;

  show(): void {
    clearTimeout(this.#pendingTimeout);
    this.#shownAt = Date.now();
    this.#phase.set('in');
  }

  hide(): void {
    if (this.#phase() === 'hidden') return;
    clearTimeout(this.#pendingTimeout);
    const espera = Math.max(0, this.totalDurationMs - (Date.now() - this.#shownAt));
    this.#pendingTimeout = setTimeout(() => {
      this.#phase.set('out');
      this.#pendingTimeout = setTimeout(() => this.#phase.set('hidden'), this.outDurationMs);
    }, espera);
  }
}
