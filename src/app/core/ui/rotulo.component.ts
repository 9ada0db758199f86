import { Component, ElementRef, afterRenderEffect, booleanAttribute, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { idUnico } from './id';

function poner(control: Element, atributo: string, valor: string | null): void {
  if (valor === null) control.removeAttribute(atributo);
  else control.setAttribute(atributo, valor);
}

/**
 * Label, help and error around one control with the class `entrada`, tied to it for assistive technology. It knows no
 * forms and so weighs little: the sign-in page uses it, everything else takes `app-campo`.
 */
@Component({
  selector: 'app-rotulo',
  styleUrl: './rotulo.component.css',
  imports: [TranslatePipe],
  template: `
    <label
      [id]="id + '-rotulo'"
      [attr.for]="id"
      [class.sr-only]="oculta()"
      [class.obligatoria]="obligatorio()"
    >
      <span>{{ etiqueta() }}</span>&ngsp;
      @if (nota()) {
        <small>{{ nota() }}</small>
      }
      @if (opcional()) {
        <small>{{ 'APP.UI.OPCIONAL' | translate }}</small>
      }
    </label>
    <ng-content />
    @if (error()) {
      <p class="error" [id]="id + '-error'" role="alert">{{ error() }}</p>
    } @else if (ayuda()) {
      <p class="ayuda" [id]="id + '-ayuda'">{{ ayuda() }}</p>
    }
  `,
})
export class RotuloComponent {
  readonly etiqueta = input.required<string>();
  /** Stands quietly behind the label. */
  readonly nota = input('');
  readonly error = input<string | null | undefined>();
  readonly ayuda = input<string | null | undefined>();
  readonly opcional = input(false, { transform: booleanAttribute });
  readonly obligatorio = input(false, { transform: booleanAttribute });
  /** The label is only read out: the place says what the field is, as in a table. */
  readonly oculta = input(false, { transform: booleanAttribute });

  protected readonly id = idUnico('campo');
  readonly #raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterRenderEffect(() => {
      const nota = this.error() ? `${this.id}-error` : this.ayuda() ? `${this.id}-ayuda` : null;
      const control = this.#raiz.querySelector('.entrada');
      if (!control) return;
      control.id = this.id;
      // Some controls name themselves for places without a label; a button's own name tells its value, too.
      if (control.matches('[aria-label]:not(button)'))
        control.setAttribute('aria-labelledby', `${this.id}-rotulo`);
      poner(control, 'aria-invalid', this.error() ? 'true' : null);
      poner(control, 'aria-describedby', nota);
      poner(control, 'aria-required', this.obligatorio() ? 'true' : null);
    });
  }
}
