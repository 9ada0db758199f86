import { Component, afterNextRender, inject, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AlertService } from './alert.service';

/** Stands in for a dialog whose code could not be loaded: says so and closes, so that no press goes unanswered. */
@Component({ selector: 'app-apertura-fallida', template: '' })
export class AperturaFallidaComponent {
  readonly cerrar = output();

  constructor() {
    inject(AlertService).setMessageAlert(
      inject(TranslateService).instant('APP.UI.ERROR_APERTURA') as string,
      'falla',
    );
    afterNextRender(() => this.cerrar.emit());
  }
}
