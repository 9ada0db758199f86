import { inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { AlertService } from '../avisos/alert.service';
import { mensajeDe } from './error';
import { Vigencia } from './vigencia';

/**
 * Fetches the record that somebody opens. Only the one asked for last comes up, and none once he has gone elsewhere;
 * one that can't be had says so:
 *
 *     readonly #apertura = new Apertura('OC.ERR_OPEN');
 *     openDetail({ id }) { this.#apertura.abrir(id, this.#api.getOneOC(id), ({ oc }) => this.#mostrar('detail', oc)); }
 */
export class Apertura {
  readonly #fallo: string;
  readonly #vigencia = new Vigencia();
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #abriendo = signal<string | null>(null);
  /** Id of the record on its way. */
  readonly abriendo = this.#abriendo.asReadonly();

  /** `fallo` is the key of what to say where the server gives no reason. */
  constructor(fallo: string) {
    this.#fallo = fallo;
  }

  abrir<R>(id: string, respuesta: Observable<R>, hecho: (respuesta: R) => void): void {
    const vigente = this.#vigencia.nueva();
    this.#abriendo.set(id);
    respuesta.subscribe({
      next: (respuesta) => {
        if (!vigente()) return;
        this.#abriendo.set(null);
        hecho(respuesta);
      },
      error: (error: unknown) => {
        if (!vigente()) return;
        this.#abriendo.set(null);
        this.#alertas.setMessageAlert(mensajeDe(error, this.#textos.instant(this.#fallo) as string), 'falla');
      },
    });
  }

  /** The user has gone elsewhere: what is on its way no longer comes up. */
  olvidar(): void {
    this.#vigencia.nueva();
    this.#abriendo.set(null);
  }
}
