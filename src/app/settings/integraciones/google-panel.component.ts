/*
 * Shows whether the user's Google calendar is linked and offers the one action that fits:
 * disconnect or connect. The state and both requests belong to the store; the panel only starts
 * them and reads whether they are busy.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { preguntarYDesconectar } from './desconectar';
import { GoogleStore } from './google.store';

/**
 * Nothing is drawn until the state is known, so a linked account is not first shown as unlinked.
 * The link has a real address, but its click is stopped: the store must first obtain the mark that
 * goes into the address, and only then leaves the page. While a disconnection runs, the button is
 * disabled and its key ends in DESCONECTANDO instead of DESCONECTAR.
 */
@Component({
  selector: 'app-google-panel',
  imports: [BotonDirective, EtiquetaComponent, SeccionComponent, TranslatePipe],
  template: `
    <app-seccion
      icono="calendar_today"
      [titulo]="'CUENTA.GOOGLE_CALENDAR_TITLE' | translate"
      [nota]="'CONFIGURACION.INTEGRACIONES.GOOGLE_PANEL_SUBTITLE' | translate"
    >
      @if (!store.estado.cargando()) {
        <div class="flex flex-wrap items-center justify-between gap-3 pt-2">
          @if (store.estado.valor().conectado) {
            <p class="flex flex-wrap items-center gap-2.5">
              <app-etiqueta tono="exito">{{ 'CUENTA.GOOGLE_CALENDAR_CONNECTED' | translate }}</app-etiqueta>
              <span class="break-all">{{ store.estado.valor().google_email }}</span>
            </p>
            <button
              type="button"
              appBoton="peligro"
              [disabled]="store.desconectar.ocupado()"
              (click)="preguntar()"
            >
              {{
                'CUENTA.GOOGLE_CALENDAR_' + (store.desconectar.ocupado() ? 'DESCONECTANDO' : 'DESCONECTAR')
                  | translate
              }}
            </button>
          } @else {
            <p class="text-tinta-suave">{{ 'CUENTA.GOOGLE_CALENDAR_NOT_CONNECTED' | translate }}</p>
            <a
              appBoton="secundario"
              [href]="store.googleLoginUrl"
              [ocupado]="store.conectar.ocupado()"
              (click)="$event.preventDefault(); store.conectar.enviar(undefined)"
            >
              <img src="/assets/google-logo.svg" alt="" width="18" height="18" />
              {{ 'CUENTA.GOOGLE_CALENDAR_CONECTAR' | translate }}
            </a>
          }
        </div>
      }
    </app-seccion>
  `,
})
export class GooglePanelComponent {
  protected readonly store = inject(GoogleStore);
  /**
   * Has to stand after the store, as field initializers run in order and this one reads the
   * store's request.
   */
  protected readonly preguntar = preguntarYDesconectar(
    'CUENTA.GOOGLE_CALENDAR_CONFIRM_DESCONECTAR',
    this.store.desconectar,
  );
}
