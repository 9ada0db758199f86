/*
 * Draws the header from the module's own colours, icon and translated name, and places what the
 * host projects: elements with the `final` attribute at the end of the header, all else inside the
 * list. The host should therefore pass list items as rows. Until a card is first drawn, 30rem
 * stands in for its height, which keeps the scrollbar roughly right; after that the browser
 * remembers the real one.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ModuloPermisos } from '../../core/permisos/catalogo-permisos';
import { IconoComponent } from '../../core/ui/icono.component';
import { claveModulo } from './modulos-visibles';

/** The frame of a module's permissions: its name and how many they are, what is content marked `final`, then the rows. */
@Component({
  selector: 'app-tarjeta-modulo',
  imports: [IconoComponent, TranslatePipe],
  template: `
    <section [attr.aria-label]="clave(modulo().id) | translate">
      <header>
        <span class="ficha" [style.color]="modulo().color" [style.background]="modulo().bg">
          <app-icono [nombre]="modulo().icon" />
        </span>
        <div>
          <h3>{{ clave(modulo().id) | translate }}</h3>
          <p>{{ cuenta() }}</p>
        </div>
        <ng-content select="[final]" />
      </header>
      <ul>
        <ng-content />
      </ul>
    </section>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      /* Some two hundred switches: those out of view aren't drawn yet. */
      content-visibility: auto;
      contain-intrinsic-height: auto 30rem;
      border: 1px solid var(--color-borde);
      border-radius: var(--radius-lg);
      background: var(--color-papel);
      box-shadow: var(--shadow-sm);
    }
    header {
      display: flex;
      align-items: center;
      gap: 0.75rem;
      min-height: 3.25rem;
      padding: 0.5rem 0.75rem;
    }
    header > div {
      flex: 1;
      min-width: 0;
    }
    h3 {
      overflow: hidden;
      font-weight: 650;
      line-height: 1.25rem;
      white-space: nowrap;
      text-overflow: ellipsis;
    }
    p {
      color: var(--color-tinta-suave);
      font-size: 0.8125rem;
      line-height: 1.125rem;
      font-variant-numeric: tabular-nums;
    }
    .ficha {
      display: grid;
      flex: none;
      place-items: center;
      width: 2rem;
      height: 2rem;
      border-radius: var(--radius-md);
    }
  `,
})
export class TarjetaModuloComponent {
  readonly modulo = input.required<ModuloPermisos>();
  /**
   * Arrives as finished text, because the card doesn't know the set and can't count; each host
   * words it for its own purpose.
   */
  readonly cuenta = input.required<string>();
  /**
   * Serves both the heading and the section's label, so the name read aloud is the one on screen.
   */
  protected readonly clave = claveModulo;
}
