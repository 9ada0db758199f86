import { Component, computed, input, numberAttribute } from '@angular/core';

/** Grey lines in the place of text that is still coming. */
@Component({
  selector: 'app-esqueleto',
  styleUrl: './esqueleto.component.css',
  host: { 'aria-hidden': 'true' },
  template: `
    @for (linea of renglones(); track linea) {
      <span></span>
    }
  `,
})
export class EsqueletoComponent {
  readonly lineas = input(1, { transform: numberAttribute });
  protected readonly renglones = computed(() => Array.from({ length: this.lineas() }, (_, i) => i));
}
