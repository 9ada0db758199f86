/*
 * Draws a save button with its outcome next to it; the parent owns the request and the saved flag,
 * while this component reads them and reports the click.
 */
import { Component, booleanAttribute, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Envio } from '../../../core/http/envio';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';

/** Saves one value of the detail by itself, and says beside the button how it went. */
@Component({
  selector: 'app-guardar-aparte',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  host: { class: 'flex flex-wrap items-center gap-3 text-sm font-medium' },
  template: `
    <button
      type="button"
      appBoton
      [ocupado]="envio().ocupado()"
      [disabled]="disabled()"
      (click)="guardar.emit()"
    >
      {{ 'INVENTARIO.BTN_SAVE' | translate }}
    </button>
    <span role="status" class="flex items-center gap-1 text-exito">
      @if (guardado()) {
        <app-icono class="text-lg" nombre="check" />{{ 'INVENTARIO.MSG_SAVED' | translate }}
      }
    </span>
    @if (envio().error(); as error) {
      <span role="alert" class="text-peligro">{{ error }}</span>
    }
  `,
})
export class GuardarAparteComponent {
  /**
   * Just the error and the busy flag are read here; sending is left to whoever listens to guardar.
   */
  readonly envio = input.required<Pick<Envio<never>, 'error' | 'ocupado'>>();
  /**
   * Nothing here lowers it again, so the parent has to, or the tick stays beside the button even
   * when a later save shows an error.
   */
  readonly guardado = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly guardar = output();
}
