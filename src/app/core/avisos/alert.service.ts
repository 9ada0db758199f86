import { Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';

/** One short text for the toast, from any screen. The text is finished: callers translate it. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  readonly #mensajes = new Subject<string>();
  readonly #falla = signal(false);
  readonly getMessageAlert = this.#mensajes.asObservable();
  /** Whether the last text tells of a failure. */
  readonly falla = this.#falla.asReadonly();

  setMessageAlert(texto: string, tono: 'nota' | 'falla' = 'nota'): void {
    if (!texto) return;
    this.#falla.set(tono === 'falla');
    this.#mensajes.next(texto);
  }
}
