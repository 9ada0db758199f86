import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Observable, share } from 'rxjs';

/** The longest pause between two keys of a barcode reader, in milliseconds; no hand keeps this up. */
const PAUSA = 50;
const LARGO_MINIMO = 4;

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
    let ultima = -Infinity;
    let terminado = -Infinity;
    let antes = '';

    const tecla = (evento: KeyboardEvent): void => {
      const seguida = evento.timeStamp - ultima <= PAUSA;
      const esFin = evento.key === 'Enter' || (evento.key === 'j' && evento.ctrlKey);
      if (esFin) {
        const codigo = seguida && leido.length >= LARGO_MINIMO && !admiteTexto(evento) ? leido : '';
        leido = '';
        // Readers that end with CR LF send a second end, which belongs to the same code.
        if (!codigo && evento.timeStamp - terminado > PAUSA) return;
        evento.preventDefault();
        evento.stopImmediatePropagation();
        if (!codigo) return;
        terminado = evento.timeStamp;
        devolver(campoDe(evento), antes);
        suscriptor.next(codigo);
      } else if (evento.key.length === 1 && !evento.ctrlKey && !evento.metaKey && !evento.altKey) {
        if (!seguida) {
          leido = '';
          antes = campoDe(evento)?.value ?? '';
        }
        // A space inside a code would press the focused button.
        else if (evento.key === ' ' && !admiteTexto(evento)) evento.preventDefault();
        leido += evento.key;
        ultima = evento.timeStamp;
      }
    };
    this.#documento.addEventListener('keydown', tecla, { capture: true });
    return () => this.#documento.removeEventListener('keydown', tecla, { capture: true });
  }).pipe(share());
}

/** Gives a field back the value it had before the code was typed into it. */
function devolver(campo: HTMLInputElement | HTMLSelectElement | null, valor: string): void {
  if (!campo || campo.value === valor) return;
  campo.value = valor;
  campo.dispatchEvent(new Event('input', { bubbles: true }));
  campo.dispatchEvent(new Event('change', { bubbles: true }));
}
