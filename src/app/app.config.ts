import { APP_BASE_HREF, registerLocaleData } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import localeEsMx from '@angular/common/locales/es-MX';
import { LOCALE_ID, inject, provideAppInitializer } from '@angular/core';
import type { ApplicationConfig } from '@angular/core';
import { provideRouter, withNavigationErrorHandler, withRouterConfig } from '@angular/router';
import { TranslateService, provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { interceptores } from './core/http/interceptores';
import { navegacionFallida } from './core/http/navegacion-fallida';
import { MultiNamespaceTranslateLoader } from './core/i18n/multi-namespace-translate-loader';

registerLocaleData(localeEsMx);
const lang = localStorage.getItem('lang') || 'es';

export const appConfig: ApplicationConfig = {
  providers: [
    { provide: LOCALE_ID, useValue: 'es-MX' },
    { provide: APP_BASE_HREF, useValue: '/' },
    provideRouter(
      [{ path: '', loadChildren: () => import('./core/rutas').then((m) => m.routes) }],
      withNavigationErrorHandler((error) => void navegacionFallida(error)),
      withRouterConfig({ resolveNavigationPromiseOnError: true }),
    ),
    provideHttpClient(interceptores()),
    provideTranslateService({
      lang,
      fallbackLang: 'es',
      loader: provideTranslateLoader(MultiNamespaceTranslateLoader),
    }),
    // The first screen waits for its texts.
    provideAppInitializer(() => inject(TranslateService).use(lang)),
  ],
};
