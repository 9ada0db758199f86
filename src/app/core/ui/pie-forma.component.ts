import { Component, booleanAttribute, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Envio } from '../http/envio';
import { BotonDirective } from './boton.directive';
import { IconoComponent } from './icono.component';

/**
 * The end of a form: why it was refused, and its buttons. On a page it sticks to the bottom edge; put it last in the
 * form. What else can be done (delete, save as draft) stands at its beginning:
 *
 *     <app-pie-forma [envio]="guardar" (cancelar)="volver()" />
 */
@Component({
  selector: 'app-pie-forma',
  styleUrl: './pie-forma.component.css',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  host: { '[class.pegado]': '!formulario()' },
  template: `
    <ng-content />
    @if (error(); as texto) {
      <p role="alert"><app-icono nombre="error_outline" />{{ texto }}</p>
    }
    <button type="button" appBoton="secundario" [disabled]="ocupado()" (click)="cancelar.emit()">
      {{ regreso() || ('APP.CANCEL' | translate) }}
    </button>
    <button
      type="submit"
      [attr.form]="formulario() || null"
      [appBoton]="peligro() ? 'peligro' : 'primario'"
      [ocupado]="ocupado()"
      [disabled]="disabled()"
    >
      {{ accion() || ('APP.UI.GUARDAR' | translate) }}
    </button>
  `,
})
export class PieFormaComponent {
  readonly envio = input.required<Pick<Envio<never>, 'error' | 'ocupado'>>();
  /** What the button does; "Guardar" unless it is named. */
  readonly accion = input('');
  /** What the other button says; "Cancelar" unless it is named. */
  readonly regreso = input('');
  readonly peligro = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Id of the form, where the buttons stand outside of it. */
  readonly formulario = input('');
  readonly cancelar = output();

  protected readonly error = computed(() => this.envio().error());
  protected readonly ocupado = computed(() => this.envio().ocupado());
}
