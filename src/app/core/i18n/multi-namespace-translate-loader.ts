import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { catchError, forkJoin, from, map, of } from 'rxjs';
import type { Observable } from 'rxjs';

/** One file each, merged in this order. `index.html` asks for the same ones before the application has arrived. */
export const I18N_NAMESPACES = [
  'login',
  'app',
  'menu',
  'register',
  'audits',
  'errors',
  'alerts',
  'cuenta',
  'configuracion',
  'validation',
  'tickets',
  'proveedores',
  'clientes',
  'orden-compra',
  'ventas',
  'caja',
  'proyectos',
  'calendario',
  'cotizaciones',
  'inventario',
  'inteligencia-negocio',
  'legal',
  'landing',
  'venta-compartido',
  'herramientas',
  'traspasos',
  'documentacion',
  'crm',
  'inicio',
  'catalogos-admin',
  'catalogo',
  'onboarding-tour',
] as const;

/** What the host page has already asked for: answers by address. */
declare global {
  var talvexTextos: Partial<Record<string, Promise<TranslationObject>>> | undefined;
}

@Injectable()
export class MultiNamespaceTranslateLoader implements TranslateLoader {
  readonly #http = inject(HttpClient);

  /** A file that cannot be had counts as empty: its texts then come from the fallback language. */
  getTranslation(lang: string): Observable<TranslationObject> {
    const archivos = I18N_NAMESPACES.map((ns) => {
      const direccion = `/assets/i18n/${lang}/${ns}.json`;
      const pedido = globalThis.talvexTextos?.[direccion];
      return (pedido ? from(pedido) : this.#http.get<TranslationObject>(direccion)).pipe(
        catchError(() => of({})),
      );
    });
    return forkJoin(archivos).pipe(map((partes) => Object.assign({}, ...partes) as TranslationObject));
  }
}
