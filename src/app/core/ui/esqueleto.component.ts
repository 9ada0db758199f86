import { Component, input, numberAttribute } from '@angular/core';

/** Grey lines in the place of text that is still coming. */
@Component({
  selector: 'app-esqueleto',
  styleUrl: './esqueleto.component.css',
  host: { 'aria-hidden': 'true' },
  template: `
    @for (linea of [].constructor(lineas()); track $index) {
      <span></span>
    }
  `,
})
export class EsqueletoComponent {
  readonly lineas = input(1, { transform: numberAttribute });
}
