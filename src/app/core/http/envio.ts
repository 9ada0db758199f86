import { DestroyRef, inject, signal } from '@angular/core';
import type { FieldState, FieldTree, FormSubmitOptions, TreeValidationResult } from '@angular/forms/signals';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { AlertService } from '../avisos/alert.service';
import { sigueEnPie, textoDe } from '../ui/error-campo';
import type { ErrorServidor } from '../ui/error-campo';
import { Comando } from './comando';
import { campoDe, estadoDe, mensajeDe } from './error';
import { Intento } from './intento';

export interface OpcionesEnvio<D, R> {
  /** The request; `clave` names it, so that the server knows a repeated one: hand it on with `conClave`. */
  pide: (datos: D, clave: string) => Observable<R>;
  hecho?: (respuesta: R, datos: D) => void;
  /** What to say where the server gives no reason: a text or its key. */
  fallo?: string | ((datos: D, error: unknown) => string);
  /** What to say for a status, whatever reason the server gives. */
  negativas?: Readonly<Record<number, string>>;
  /** Sees each refusal, for what its text alone doesn't say. */
  rechazo?: (error: unknown, datos: D) => void;
  /** Names what a press is about, where rows are pressed one after the other: only the same one waits for its answer. */
  cual?: (datos: D) => string;
  /** Tells a refusal in the toast, for a command that has no place of its own for it. */
  alerta?: boolean;
}

/**
 * Sends a change to the server, once however often it is pressed. A form takes it as its submission, a button calls it:
 *
 *     guardar = new Envio({ pide: (datos: Alta, clave) => this.#api.crear(datos, clave), hecho: () => … });
 *     forma = form(signal(VACIA), reglas, { submission: this.guardar });   // <form [formRoot]="forma">
 *     borrar = new Envio({ pide: (id: string) => this.#api.borrar(id), alerta: true });   // borrar.enviar(id)
 *
 * A refusal stands in `error`, or under the field that the server names, and never blocks the next try.
 */
export class Envio<D, R = unknown> implements FormSubmitOptions<unknown, D> {
  readonly #opciones: OpcionesEnvio<D, R>;
  readonly #comando = new Comando();
  readonly #intento = new Intento();
  readonly #textos = inject(TranslateService);
  readonly #alertas = inject(AlertService);
  readonly #error = signal('');
  #vigente = signal(false);
  #abandonado = false;

  readonly ocupado = this.#comando.ocupado;
  /** Why the last try failed, ready to be shown. */
  readonly error = this.#error.asReadonly();
  /** The checks are made here, where refusals of an earlier try no longer count. */
  readonly ignoreValidators = 'all';

  constructor(opciones: OpcionesEnvio<D, R>) {
    this.#opciones = opciones;
    inject(DestroyRef).onDestroy(() => (this.#abandonado = true));
  }

  enviar(datos: D): void {
    void this.#enviar(datos);
  }

  /** Forgets the last refusal, as when a dialog opens anew. */
  olvidar(): void {
    this.#error.set('');
    this.#vigente.set(false);
  }

  readonly action = async (forma: FieldTree<D>): Promise<TreeValidationResult> => {
    this.olvidar();
    const estado = forma() as FieldState<D>;
    const falla = estado.errorSummary().find(sigueEnPie);
    if (falla) {
      const campo = falla.fieldTree();
      campo.focusBoundControl();
      // Nobody would see the reason under a field that isn't on the screen.
      if (!campo.formFieldBindings().length) this.#error.set(this.#texto(textoDe(falla), falla));
      return;
    }
    return this.#enviar(estado.value(), forma);
  };

  #enviar(datos: D, forma?: FieldTree<D>): Promise<TreeValidationResult> {
    const { pide, hecho, cual } = this.#opciones;
    return new Promise((termina) =>
      this.#comando
        .correr(() => {
          this.olvidar();
          return this.#intento.enviar(datos, (clave) => pide(datos, clave));
        }, cual?.(datos))
        .subscribe({
          next: (respuesta) => this.#abandonado || hecho?.(respuesta, datos),
          error: (error: unknown) => termina(this.#rechazar(error, datos, forma)),
          complete: () => termina(undefined),
        }),
    );
  }

  #rechazar(error: unknown, datos: D, forma?: FieldTree<D>): TreeValidationResult {
    const { fallo = 'APP.UI.ERROR_ENVIO', negativas, alerta, rechazo } = this.#opciones;
    const porDefecto = typeof fallo === 'string' ? fallo : fallo(datos, error);
    const message = this.#texto(negativas?.[estadoDe(error)] ?? mensajeDe(error, porDefecto));
    // Whoever has left believes that all went well; the end of the session has its own notice.
    if (alerta || (this.#abandonado && estadoDe(error) !== 401))
      this.#alertas.setMessageAlert(message, 'falla');
    if (this.#abandonado) return;
    rechazo?.(error, datos);
    const campo = forma && campoDe(error, forma);
    if (!campo) {
      this.#error.set(message);
      return;
    }
    campo().focusBoundControl();
    this.#vigente = signal(true);
    const falla: ErrorServidor = { kind: 'servidor', message, fieldTree: campo, vigente: this.#vigente };
    return falla;
  }

  #texto(clave: string, datos?: object): string {
    return this.#textos.instant(clave, datos as Record<string, unknown>) as string;
  }
}
