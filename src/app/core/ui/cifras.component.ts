import { Component, booleanAttribute, input } from '@angular/core';
import type { Tono } from './etiqueta.component';
import { IconoComponent } from './icono.component';

/**
 * One figure of `app-cifras`. Content goes under it, such as a choice of currency.
 */
@Component({
  selector: 'app-cifra',
  imports: [IconoComponent],
  template: `
    <p class="titulo">
      {{ titulo() }}
      @if (icono(); as nombre) {
        <app-icono [nombre]="nombre" />
      }
    </p>
    <!-- Takes its room while the figure is still coming. -->
    <p class="linea" [class.cargando]="cargando()">
      <span class="valor">
        {{ valor() }}
        @if (unidad()) {
          <small>{{ unidad() }}</small>
        }
      </span>
      @if (nota(); as nota) {
        <span class="nota">{{ nota }}</span>
      }
    </p>
    @if (!cargando()) {
      <ng-content />
    }
  `,
  host: { '[attr.data-tono]': 'tono()', role: 'listitem' },
  styles: `
    :host {
      --tono: var(--color-tinta);
      flex: 1 1 auto;
      min-width: min-content;
      padding-inline: 1rem;
      line-height: 1.25rem;
      font-variant-numeric: tabular-nums;
    }
    :host([data-tono='exito']) {
      --tono: var(--color-exito);
    }
    :host([data-tono='alerta']) {
      --tono: var(--color-alerta);
    }
    :host([data-tono='peligro']) {
      --tono: var(--color-peligro);
    }
    .titulo {
      display: flex;
      justify-content: space-between;
      gap: 0.75rem;
      color: var(--color-tinta-suave);
      font-size: 0.875rem;
      white-space: nowrap;
    }
    .titulo .icono {
      color: var(--color-primario);
      font-size: 1.25rem;
    }
    @container cifras (width < 60rem) {
      .titulo .icono {
        display: none;
      }
    }
    :host([data-tono]) .titulo .icono {
      color: var(--tono);
    }
    .linea {
      display: var(--notas, grid);
      flex-wrap: wrap;
      align-items: baseline;
      column-gap: 0.5rem;
    }
    .valor {
      color: var(--tono);
      font-size: 1.25rem;
      font-weight: 700;
      line-height: 1.625rem;
      white-space: nowrap;
    }
    small {
      color: var(--color-tinta-suave);
      font-size: 0.8125rem;
      font-weight: 500;
    }
    /* Beside its figure, or below it before anything is cut. */
    .nota {
      color: var(--color-tinta-suave);
      font-size: 0.8125rem;
      white-space: nowrap;
    }
    .cargando {
      position: relative;
    }
    .cargando > * {
      visibility: hidden;
    }
    .cargando::before {
      content: '';
      position: absolute;
      top: 0.4375rem;
      width: 4rem;
      height: 0.75rem;
      border-radius: 0.375rem;
      background: var(--color-borde);
    }
  `,
})
export class CifraComponent {
  readonly titulo = input.required<string>();
  readonly valor = input<string | number | null>();
  /** Small behind the figure: a currency. */
  readonly unidad = input('');
  readonly nota = input<string>();
  readonly icono = input<string>();
  readonly tono = input<Tono>();
  readonly cargando = input(false, { transform: booleanAttribute });
}

/**
 * The figures of a screen in one card, on phones a strip that scrolls sideways. What `arriba` marks stands over them.
 *
 *     <app-cifras etiqueta="Hoy">
 *       <app-cifra titulo="Cobrado hoy" [valor]="cobrado() | dinero" nota="4 ventas" icono="payments" />
 *     </app-cifras>
 */
@Component({
  selector: 'app-cifras',
  host: { '[style.--notas]': "enLinea() ? 'flex' : null" },
  template: `
    <ng-content select="[arriba]" />
    <div role="list" [attr.aria-label]="etiqueta() || null"><ng-content /></div>
  `,
  styles: `
    @layer components {
      :host {
        display: block;
        container: cifras / inline-size;
        margin-bottom: 1rem;
        border: 1px solid var(--color-borde);
        border-radius: var(--radius-lg);
        background: var(--color-papel);
        box-shadow: var(--shadow-sm);
      }
    }
    div {
      display: flex;
      padding-block: 0.625rem;
      overflow-x: auto;
      scrollbar-width: none;
    }
    div > ::ng-deep app-cifra + app-cifra {
      border-left: 1px solid var(--color-borde);
    }
  `,
})
export class CifrasComponent {
  readonly etiqueta = input('');
  /** Short notes stand beside their figures and save a line. */
  readonly enLinea = input(false, { transform: booleanAttribute });
}
