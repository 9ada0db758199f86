import { ErrorHandler, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { NavigationError } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AlertService } from '../avisos/alert.service';
import { abrirPaginaNueva } from './pagina-nueva';

/** A press that leads to a screen which could not be loaded: a fresh page opens it, or the user learns why not. */
export async function navegacionFallida({ error, url }: NavigationError): Promise<void> {
  const alertas = inject(AlertService);
  const textos = inject(TranslateService);
  const hayPantalla = inject(Router).navigated;
  inject(ErrorHandler).handleError(error);
  // The first screen of a page was asked for afresh just now: doing it again would go round in circles.
  if (await (hayPantalla && abrirPaginaNueva(url))) return;
  // The router has taken the address back; a reload by hand must ask for the same page.
  if (!hayPantalla) history.replaceState(null, '', url);
  alertas.setMessageAlert(textos.instant('APP.UI.ERROR_APERTURA') as string, 'falla');
}
