import { Component, DestroyRef, inject, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { mensajeDe } from '../../core/http/error';
import { conPaciencia } from '../../core/http/paciencia';
import { PestanaNuevaService } from '../../core/menu/pestana-nueva.service';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { VacioComponent } from '../../core/ui/vacio.component';
import { CrmService } from '../data/crm.service';

/** The address, unless it is one that a browser would run instead of open. */
function direccionWeb(url: string): string {
  if (!/^https?:$/.test(new URL(url).protocol)) throw new Error(`The CRM answered ${url}`);
  return url;
}

/** Leads into the CRM in a tab of its own, signed in, and back to where one was. */
@Component({
  selector: 'app-crm',
  imports: [PageHeaderComponent, TranslatePipe, VacioComponent],
  template: `
    <app-page-header icon="hub" [title]="'CRM.TITLE' | translate" [subtitle]="'CRM.SUBTITLE' | translate" />
    <app-vacio class="mt-[12vh]" icono="hub" [titulo]="'CRM.OPENING' | translate" />
  `,
})
export class CrmComponent {
  readonly #api = inject(CrmService);
  readonly #pestanas = inject(PestanaNuevaService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly volver = output();

  constructor() {
    this.abrirCrm();
  }

  abrirCrm(): void {
    const pestana = this.#pestanas.tomar();
    const peticion = this.#api
      .abrirSso()
      .pipe(
        conPaciencia(),
        map(({ url }) => direccionWeb(url)),
      )
      .subscribe({
        next: (url) => {
          if (pestana) pestana.location.replace(url);
          else window.open(url, '_blank', 'noopener');
          this.volver.emit();
        },
        error: (error: unknown) => {
          pestana?.close();
          const fallo = this.#textos.instant('CRM.ERROR_OPEN') as string;
          this.#alertas.setMessageAlert(mensajeDe(error, fallo), 'falla');
          this.volver.emit();
        },
      });
    // Whoever goes elsewhere meanwhile is left no empty tab.
    inject(DestroyRef).onDestroy(() => {
      if (peticion.closed) return;
      peticion.unsubscribe();
      pestana?.close();
    });
  }
}
