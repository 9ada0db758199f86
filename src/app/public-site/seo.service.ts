/*
 * Keeps the title, description, preview tags, canonical link and JSON-LD blocks of the document
 * head in step with the page on show. A page hands its path and translation keys to watchRoute,
 * which remembers them and lets apply write the head; a language change runs apply again with the
 * remembered ones. Tags are updated in place and elements are looked up before they are created,
 * so moving between pages does not pile up copies.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Meta, Title } from '@angular/platform-browser';
import { TranslateService } from '@ngx-translate/core';
import { SITIO } from '../../settings';
import { politicaFiable } from '../core/http/tipos-fiables';

export interface RouteMeta {
  /** Of the page, beginning with "/". */
  path: string;
  titleKey: string;
  descriptionKey: string;
}

/** They stand in a script element, though nothing runs them. */
const datos = politicaFiable('talvex#datos', { createScript: (json) => json });

/** Tells search engines and link previews what a public page is; each page calls it when it is opened. */
@Injectable({ providedIn: 'root' })
export class SeoService {
  readonly #document = inject(DOCUMENT);
  readonly #meta = inject(Meta);
  readonly #title = inject(Title);
  readonly #textos = inject(TranslateService);
  /**
   * Undefined until the first watchRoute; a later call replaces it, so a language change rewrites
   * the head for the latest page.
   */
  #vigente: RouteMeta | undefined;

  constructor() {
    this.#textos.onLangChange.subscribe(() => this.#vigente && this.apply(this.#vigente));
  }

  /** Applies it now, and again whenever the language changes. */
  watchRoute(meta: RouteMeta): void {
    this.#vigente = meta;
    this.apply(meta);
  }

  apply({ path, titleKey, descriptionKey }: RouteMeta): void {
    // Waits until the translations are loaded, where an instant lookup could return the bare keys.
    // Asked for an array, it answers with one object indexed by key.
    this.#textos.get([titleKey, descriptionKey]).subscribe((textos: Record<string, string>) => {
      const [titulo, descripcion] = [textos[titleKey], textos[descriptionKey]];
      // The path brings the slash, so SITIO must end without one. Previews and the canonical link
      // need the full address.
      const [pagina, imagen] = [SITIO + path, `${SITIO}/assets/logo_talvex.png`];
      this.#title.setTitle(titulo);
      this.#meta.updateTag({ name: 'robots', content: 'index, follow' });
      this.#meta.updateTag({ name: 'description', content: descripcion });
      this.#meta.updateTag({ property: 'og:title', content: titulo });
      this.#meta.updateTag({ property: 'og:description', content: descripcion });
      this.#meta.updateTag({ property: 'og:url', content: pagina });
      this.#meta.updateTag({ property: 'og:image', content: imagen });
      this.#meta.updateTag({ name: 'twitter:title', content: titulo });
      this.#meta.updateTag({ name: 'twitter:description', content: descripcion });
      this.#meta.updateTag({ name: 'twitter:image', content: imagen });
      this.setCanonical(pagina);
    });
  }

  setCanonical(url: string): void {
    this.#enCabeza('link[rel="canonical"]', 'link', { rel: 'canonical' }).setAttribute('href', url);
  }

  /** Structured data; a block of the same id is replaced. */
  setJsonLd(id: string, data: object): void {
    // The prefix keeps the block apart from other elements: "faq" becomes "jsonld-faq". The id
    // also goes into a "#" selector, so it must not hold spaces or dots.
    const clave = `jsonld-${id}`;
    const bloque = this.#enCabeza(`#${clave}`, 'script', { id: clave, type: 'application/ld+json' });
    const texto = JSON.stringify(data);
    // With no policy the plain text goes in; where Trusted Types are enforced, a script element
    // takes only the policy's result.
    bloque.textContent = datos?.createScript(texto) ?? texto;
  }

  #enCabeza(selector: string, etiqueta: string, atributos: Record<string, string>): Element {
    const { head } = this.#document;
    const hallado = head.querySelector(selector);
    // An element that is already there keeps its attributes; those given are set only on a new
    // one.
    if (hallado) return hallado;
    const nuevo = this.#document.createElement(etiqueta);
    for (const [nombre, valor] of Object.entries(atributos)) nuevo.setAttribute(nombre, valor);
    return head.appendChild(nuevo);
  }
}
