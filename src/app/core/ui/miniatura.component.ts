import { Component, computed, input, linkedSignal } from '@angular/core';
import { IconoComponent } from './icono.component';

/**
 * `<app-miniatura [url]="producto.imagen_url" />`: a picture of 32 px, or the icon where there is none or it fails to
 * come.
 */
@Component({
  selector: 'app-miniatura',
  imports: [IconoComponent],
  template: `
    @if (visible(); as url) {
      <img loading="lazy" decoding="async" [alt]="alt()" [src]="url" (error)="fallida.set(true)" />
    } @else {
      <app-icono [nombre]="icono()" />
    }
  `,
  styles: `
    @layer components {
      :host {
        display: inline-grid;
        flex: none;
        place-items: center;
        width: 2rem;
        height: 2rem;
        overflow: hidden;
        border: 1px solid var(--color-borde);
        border-radius: var(--radius-sm);
        background: var(--color-fondo);
        color: var(--color-tinta-suave);
        vertical-align: middle;
      }
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .icono {
      font-size: 1rem;
    }
  `,
})
export class MiniaturaComponent {
  readonly url = input<string | null>();
  /** Only where no name stands beside it. */
  readonly alt = input('');
  readonly icono = input('inventory_2');
  protected readonly fallida = linkedSignal({ source: this.url, computation: () => false });
  protected readonly visible = computed(() => !this.fallida() && this.url());
}
