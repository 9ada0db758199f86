import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** One short text for the toast, from any screen. The text is finished: callers translate it. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  readonly #mensajes = new Subject<string>();
  readonly getMessageAlert = this.#mensajes.asObservable();

  setMessageAlert(texto: string): void {
    if (texto) this.#mensajes.next(texto);
  }
}
