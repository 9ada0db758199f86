import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { catchError, defer, forkJoin, map, of, switchMap } from 'rxjs';
import type { Observable } from 'rxjs';
import { I18N_NAMESPACES } from './namespaces';

declare global {
  /** The texts the host page has already asked for, by language; see `index.html`. */
  var talvexTextos: Partial<Record<string, Promise<TranslationObject | null>>> | undefined;
}

@Injectable()
export class MultiNamespaceTranslateLoader implements TranslateLoader {
  readonly #http = inject(HttpClient);

  getTranslation(lang: string): Observable<TranslationObject> {
    return defer(async () => (await globalThis.talvexTextos?.[lang]) ?? null).pipe(
      switchMap((textos) => (textos ? of(textos) : this.#pedirArchivos(lang))),
    );
  }

  /** A file that cannot be had counts as empty: its texts then come from the fallback language. */
  #pedirArchivos(lang: string): Observable<TranslationObject> {
    const archivos = I18N_NAMESPACES.map((ns) =>
      this.#http.get<TranslationObject>(`/assets/i18n/${lang}/${ns}.json`).pipe(catchError(() => of({}))),
    );
    return forkJoin(archivos).pipe(map((partes) => Object.assign({}, ...partes) as TranslationObject));
  }
}
