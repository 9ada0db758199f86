/*
 * Turns the host's own width into a number of columns and deals the modules out by estimated
 * height. How a card looks is up to the parent, whose template is drawn once per module with that
 * module as its implicit value.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, TemplateRef, computed, contentChild, input } from '@angular/core';
import type { ModuloPermisos } from '../../core/permisos/catalogo-permisos';
import { requisitosDePermiso } from '../../core/permisos/catalogo-permisos';
import { anchoPropio } from '../../core/ui/ancho';
import { repartir } from './conjunto';

const ANCHO_MINIMO = 280;
/**
 * Matches the 1rem gap in the styles at a root size of 16px; the two belong together.
 */
const SEPARACION = 16;

/** About what a card takes, in px. */
const altoDe = ({ permisos }: ModuloPermisos) =>
  permisos.reduce((alto, { id }) => alto + (requisitosDePermiso(id).length ? 62 : 46), 54 + SEPARACION);

/** A card for each module, in as many columns as fit; each goes to the shortest one. */
@Component({
  selector: 'app-rejilla-modulos',
  imports: [NgTemplateOutlet],
  template: `
    @for (columna of columnas(); track $index) {
      <div>
        @for (modulo of columna; track modulo.id) {
          <ng-container *ngTemplateOutlet="tarjeta(); context: { $implicit: modulo }" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-auto-flow: column;
      grid-auto-columns: minmax(0, 1fr);
      align-items: start;
      gap: 1rem;
    }
    div {
      display: grid;
      gap: 1rem;
    }
  `,
})
export class RejillaModulosComponent {
  readonly modulos = input.required<readonly ModuloPermisos[]>();
  protected readonly tarjeta = contentChild.required(TemplateRef);

  readonly #ancho = anchoPropio();
  /**
   * A width of 900 gives 916 / 296, so 3 columns, which take 872 with their gaps. At least one is
   * needed, since `repartir` can't pick the shortest of none.
   */
  readonly #caben = computed(() =>
    Math.max(1, Math.floor((this.#ancho() + SEPARACION) / (ANCHO_MINIMO + SEPARACION))),
  );
  /**
   * A module with two permissions, one of which needs others, counts as 70 + 62 + 46 = 178. A
   * resize that leaves the number of columns as it was doesn't deal the cards out again.
   */
  protected readonly columnas = computed(() => repartir(this.modulos(), this.#caben(), altoDe));
}
