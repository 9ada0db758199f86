import { APP_BASE_HREF, registerLocaleData } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import localeEsMx from '@angular/common/locales/es-MX';
import { LOCALE_ID } from '@angular/core';
import type { ApplicationConfig } from '@angular/core';
import { provideRouter } from '@angular/router';

registerLocaleData(localeEsMx);

export const appConfig: ApplicationConfig = {
  providers: [
    { provide: LOCALE_ID, useValue: 'es-MX' },
    { provide: APP_BASE_HREF, useValue: '/' },
    provideRouter([{ path: '', loadChildren: () => import('./core/rutas').then((m) => m.routes) }]),
    provideHttpClient(),
  ],
};
