import { Injectable } from '@angular/core';

/**
 * A browser tab for an address that has yet to be asked for. Browsers let through only what a press itself opens, so the
 * press opens it empty and the screen that gets the address takes it.
 */
@Injectable({ providedIn: 'root' })
export class PestanaNuevaService {
  #pestana: Window | null = null;

  abrir(): void {
    this.#pestana?.close();
    this.#pestana = window.open('', '_blank');
    // Whoever is shown there later learns nothing of this page and cannot lead it elsewhere.
    if (this.#pestana) this.#pestana.opener = null;
  }

  tomar(): Window | null {
    const pestana = this.#pestana;
    this.#pestana = null;
    return pestana;
  }
}
