import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';

/** What could not be read is not overwritten: says why nothing can be saved, and tries again. */
@Component({
  selector: 'app-sin-leer',
  imports: [AvisoComponent, BotonDirective, TranslatePipe],
  template: `
    <app-aviso tono="peligro">
      <b class="block">{{ texto() }}</b>
      {{ 'CONFIGURACION.SIN_LEER' | translate }}
      <button accion type="button" appBoton="secundario" (click)="reintentar.emit()">
        {{ 'APP.UI.REINTENTAR' | translate }}
      </button>
    </app-aviso>
  `,
})
export class SinLeerComponent {
  readonly texto = input.required<string>();
  readonly reintentar = output();
}
