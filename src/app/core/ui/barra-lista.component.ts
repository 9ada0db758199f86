import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AlPieDirective } from './al-pie.directive';
import { anchoPropio } from './ancho';
import { IconoComponent } from './icono.component';
import type { Lista } from './lista';
import type { Seleccion } from './seleccion';

/**
 * Over a table: its search, the filters given as content, and what can be done with the ticked rows.
 *
 *     <app-barra-lista [lista]="store.lista" buscar="Buscar por nombre…" [seleccion]="store.seleccion">
 *       <select class="entrada">…</select>
 *       <button seleccion type="button" appBoton="secundario">Traspasar seleccionados</button>
 *     </app-barra-lista>
 */
@Component({
  selector: 'app-barra-lista',
  styleUrl: './barra-lista.component.css',
  imports: [AlPieDirective, IconoComponent, TranslatePipe],
  template: `
    <div class="busqueda" role="search">
      <app-icono nombre="search" />
      <input
        #texto
        type="search"
        class="entrada"
        autocomplete="off"
        [placeholder]="buscar()"
        [attr.aria-label]="buscar()"
        [value]="lista().busqueda()"
        (input)="lista().busqueda.set(texto.value)"
      />
    </div>
    <ng-content />
    @if (cuantas(); as n) {
      <div class="seleccion" [class.al-pie]="alPie()" [appAlPie]="alPie()">
        <p role="status">
          {{ (n === 1 ? 'APP.UI.SELECCIONADO' : 'APP.UI.SELECCIONADOS') | translate: { n } }}
        </p>
        <button type="button" class="enlace" (click)="seleccion()?.limpiar()">
          {{ 'APP.UI.LIMPIAR_SELECCION' | translate }}
        </button>
        <ng-content select="[seleccion]" />
      </div>
    }
  `,
})
export class BarraListaComponent {
  readonly lista = input.required<Pick<Lista<unknown>, 'busqueda'>>();
  /** Says what the search looks into. */
  readonly buscar = input.required<string>();
  readonly seleccion = input<Pick<Seleccion<unknown>, 'cuantas' | 'limpiar'>>();

  protected readonly cuantas = computed(() => this.seleccion()?.cuantas() ?? 0);
  readonly #ancho = anchoPropio();
  protected readonly alPie = computed(() => this.#ancho() < 560);
}
