import { Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Envio } from '../../core/http/envio';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';

/** The button that saves a section's form, with the reason beside it when it was refused. */
@Component({
  selector: 'app-guardar',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  host: { class: 'flex flex-wrap items-center justify-end gap-x-4 gap-y-2' },
  template: `
    @if (envio().error(); as texto) {
      <p class="flex flex-1 basis-64 items-center gap-2 text-sm font-medium text-peligro" role="alert">
        <app-icono nombre="error_outline" />{{ texto }}
      </p>
    }
    <button type="submit" appBoton [disabled]="disabled()" [ocupado]="envio().ocupado()">
      <app-icono nombre="save" />
      {{
        envio().ocupado()
          ? ('CONFIGURACION.SAVING' | translate)
          : texto() || ('CONFIGURACION.SAVE_CHANGES' | translate)
      }}
    </button>
  `,
})
export class GuardarComponent {
  readonly envio = input.required<Pick<Envio<never>, 'error' | 'ocupado'>>();
  readonly texto = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
}
