/*
 * Draws a product thumbnail and wraps it in a link when `enlaceWeb` yields a usable address.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { enlaceWeb } from '../../../core/http/enlace';
import { MiniaturaComponent } from '../../../core/ui/miniatura.component';

/** A product's picture; pressed, it shows whole in another tab. */
@Component({
  selector: 'app-imagen-articulo',
  imports: [MiniaturaComponent, TranslatePipe],
  template: `
    @if (enlace(); as url) {
      <a
        class="flex"
        target="_blank"
        rel="noopener noreferrer"
        [href]="url"
        [title]="'TRASPASOS.VIEW_IMAGE' | translate"
      >
        <app-miniatura [url]="url" />
      </a>
    } @else {
      <app-miniatura [url]="url()" />
    }
  `,
})
export class ImagenArticuloComponent {
  readonly url = input.required<string | null>();
  /**
   * When this is falsy the template draws the thumbnail without a link and hands it the raw `url`,
   * which may be null.
   */
  protected readonly enlace = computed(() => enlaceWeb(this.url()));
}
