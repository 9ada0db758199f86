import { Injectable } from '@angular/core';

export interface Capa {
  elemento: HTMLElement;
  escape(): void;
}

/**
 * The stack of layers that take the whole page: only the top one can be reached, by pointer, keyboard or screen
 * reader. What must stay reachable above all of them (the toast) carries `data-siempre`.
 */
@Injectable({ providedIn: 'root' })
export class CapasService {
  readonly #pila: Capa[] = [];

  abrir(capa: Capa): void {
    if (this.#pila.length === 0) document.addEventListener('keydown', this.#tecla);
    document.body.append(capa.elemento);
    this.#pila.push(capa);
    this.#repartir();
  }

  cerrar(capa: Capa): void {
    const lugar = this.#pila.indexOf(capa);
    if (lugar < 0) return;
    this.#pila.splice(lugar, 1);
    capa.elemento.remove();
    this.#repartir();
    if (this.#pila.length === 0) document.removeEventListener('keydown', this.#tecla);
  }

  readonly #tecla = (evento: KeyboardEvent): void => {
    // A list or calendar open inside the layer has taken the key for itself.
    if (evento.key === 'Escape' && !evento.defaultPrevented) this.#pila.at(-1)?.escape();
  };

  #repartir(): void {
    const cima = this.#pila.at(-1)?.elemento;
    for (const hijo of document.body.children) {
      hijo.toggleAttribute('inert', !!cima && hijo !== cima && !hijo.hasAttribute('data-siempre'));
    }
    const raiz = document.documentElement;
    // The scrollbar that goes away leaves its place, so that the page does not jump.
    if (cima && innerWidth > raiz.clientWidth) raiz.classList.add('con-barra');
    raiz.classList.toggle('con-capa', !!cima);
    if (!cima) raiz.classList.remove('con-barra');
  }
}
