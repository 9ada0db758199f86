import { DOCUMENT, Injectable, computed, inject, signal } from '@angular/core';
import { Observable, share } from 'rxjs';

/** Milliseconds a reader takes for one key, on average and at most; no hand keeps up that average. */
const RITMO = 50;
const PAUSA = 150;
const LARGO_MINIMO = 4;
/** Readers that end with CR LF press Enter twice; the second belongs to the same code. */
const ECO = 300;

const campoDe = (evento: KeyboardEvent): HTMLInputElement | HTMLSelectElement | null =>
  evento.target instanceof HTMLInputElement || evento.target instanceof HTMLSelectElement
    ? evento.target
    : null;

/** Where a code may be meant to land: a search, a name, notes. A quantity or an amount is no such place. */
function admiteTexto(evento: KeyboardEvent): boolean {
  const { target } = evento;
  if (target instanceof HTMLInputElement)
    return (
      /^(text|search|email|tel|url|password)$/.test(target.type) &&
      !/^(decimal|numeric)$/.test(target.inputMode)
    );
  return target instanceof HTMLTextAreaElement || (target instanceof HTMLElement && target.isContentEditable);
}

/**
 * Barcode readers type like a keyboard, wherever the focus happens to be. While anybody is subscribed, a code read
 * outside a text field comes out here, presses no button and leaves no digits in a quantity.
 */
@Injectable({ providedIn: 'root' })
export class LectorCodigosService {
  readonly #documento = inject(DOCUMENT);

  readonly codigos = new Observable<string>((suscriptor) => {
    let leido = '';
    let primera = 0;
    let ultima = -Infinity;
    let terminado = -Infinity;
    let antes = '';

    const tecla = (evento: KeyboardEvent): void => {
      const { key, timeStamp: ahora } = evento;
      const seguida = ahora - ultima <= PAUSA;
      if (key === 'Enter' || (key === 'j' && evento.ctrlKey)) {
        const esCodigo =
          seguida &&
          leido.length >= LARGO_MINIMO &&
          ahora - primera <= leido.length * RITMO &&
          !admiteTexto(evento);
        const esEco = leido === '' && ahora - terminado <= ECO;
        const codigo = leido;
        leido = '';
        if (!esCodigo && !esEco) return;
        evento.preventDefault();
        evento.stopImmediatePropagation();
        if (esEco) return;
        terminado = ahora;
        devolver(campoDe(evento), antes);
        suscriptor.next(codigo);
      } else if (key.length === 1 && !evento.ctrlKey && !evento.metaKey && !evento.altKey) {
        if (!seguida || leido === '') {
          leido = '';
          primera = ahora;
          antes = campoDe(evento)?.value ?? '';
        } else if (key === ' ' && !admiteTexto(evento)) {
          // A space inside a code would press the focused button.
          evento.preventDefault();
        }
        leido += key;
        ultima = ahora;
      }
    };
    this.#documento.addEventListener('keydown', tecla, { capture: true });
    return () => this.#documento.removeEventListener('keydown', tecla, { capture: true });
  }).pipe(share());

  /** Of each code whose product is still being looked up, whether it went into the document in the end. */
  readonly #abiertos = signal<readonly Promise<boolean>[]>([]);
  readonly hayAbiertos = computed(() => this.#abiertos().length > 0);

  seguir(entra: Promise<boolean>): void {
    this.#abiertos.update((abiertos) => [...abiertos, entra]);
    void entra.finally(() => this.#abiertos.update((abiertos) => abiertos.filter((uno) => uno !== entra)));
  }

  /**
   * Whoever closes a document waits for the codes just read, or it goes without those goods. False when one of them
   * brought nothing.
   */
  async todosDentro(): Promise<boolean> {
    let todos = true;
    while (this.hayAbiertos()) todos = (await Promise.all(this.#abiertos())).every(Boolean) && todos;
    return todos;
  }
}

/** Gives a field back the value it had before the code was typed into it. */
function devolver(campo: HTMLInputElement | HTMLSelectElement | null, valor: string): void {
  if (!campo || campo.value === valor) return;
  campo.value = valor;
  campo.dispatchEvent(new Event('input', { bubbles: true }));
  campo.dispatchEvent(new Event('change', { bubbles: true }));
}
