import { Injectable, inject, signal } from '@angular/core';
import { FinSesionService } from '../sesion/fin-sesion.service';

export interface OpcionesConfirmacion {
  message: string;
  title?: string;
  confirmText?: string;
  cancelText?: string;
  /** A destructive action: the confirm button is red. */
  danger?: boolean;
}

const CERRADO: OpcionesConfirmacion & { visible: boolean } = { visible: false, message: '' };

/** `if (await confirm.ask({ message })) …` */
@Injectable({ providedIn: 'root' })
export class ConfirmService {
  readonly #state = signal(CERRADO);
  readonly state = this.#state.asReadonly();
  private resolver: ((respuesta: boolean) => void) | undefined;

  constructor() {
    // A question to one user is not for the next to answer.
    inject(FinSesionService).alTerminar(() => this.cancelar());
  }

  ask(opciones: OpcionesConfirmacion): Promise<boolean> {
    // A question that another one replaces counts as declined, so that nobody waits for ever.
    this.resolver?.(false);
    this.#state.set({ ...opciones, visible: true });
    return new Promise((resolver) => (this.resolver = resolver));
  }

  confirmar(): void {
    this.resolver?.(true);
    this.cerrar();
  }

  cancelar(): void {
    this.resolver?.(false);
    this.cerrar();
  }

  cerrar(): void {
    this.resolver = undefined;
    this.#state.set(CERRADO);
  }
}
