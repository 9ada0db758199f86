import { Component, booleanAttribute, computed, contentChildren, input } from '@angular/core';
import { FORM_FIELD } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { errorVisible, textoDe } from './error-campo';
import { RotuloComponent } from './rotulo.component';

/**
 * Label, help and error around a form's field. Its first error shows once the user has been there, and a required
 * field gets its mark:
 *
 *     <app-campo etiqueta="Nombre"><input class="entrada" [formField]="forma.nombre" /></app-campo>
 */
@Component({
  selector: 'app-campo',
  imports: [RotuloComponent, TranslatePipe],
  host: { class: 'block min-w-0' },
  template: `
    <app-rotulo
      [etiqueta]="etiqueta()"
      [nota]="nota()"
      [error]="error() || (texto() | translate: falla())"
      [ayuda]="ayuda()"
      [opcional]="opcional()"
      [obligatorio]="obligatorio() || exigido()"
      [oculta]="oculta()"
    >
      <ng-content />
    </app-rotulo>
  `,
})
export class CampoComponent {
  readonly etiqueta = input.required<string>();
  /** Stands quietly behind the label. */
  readonly nota = input('');
  /** Takes the place of the field's own error. */
  readonly error = input<string | null | undefined>();
  readonly ayuda = input<string | null | undefined>();
  readonly opcional = input(false, { transform: booleanAttribute });
  readonly obligatorio = input(false, { transform: booleanAttribute });
  /** The label is only read out: the place says what the field is, as in a table. */
  readonly oculta = input(false, { transform: booleanAttribute });

  private readonly campos = contentChildren(FORM_FIELD, { descendants: true });

  protected readonly exigido = computed(() => this.campos().some((campo) => campo.state().required()));
  protected readonly falla = computed(() => this.campos().map(errorVisible).find(Boolean));
  protected readonly texto = computed(() => {
    const falla = this.falla();
    return falla ? textoDe(falla) : '';
  });
}
