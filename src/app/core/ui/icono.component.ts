import { Component, input } from '@angular/core';

/** A decorative glyph of the icon font; as large as the text around it. Give the control beside it a label. */
@Component({
  selector: 'app-icono',
  template: '{{ nombre() }}',
  host: { class: 'icono', 'aria-hidden': 'true', translate: 'no' },
})
export class IconoComponent {
  readonly nombre = input.required<string>();
}
