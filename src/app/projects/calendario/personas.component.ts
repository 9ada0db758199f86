/*
 * Lets a form field hold a list of user ids, ticked in a searchable list that is shown a page at a
 * time. Typing changes the filter, the filter narrows the list, and the narrowed list sets the
 * number of pages and sends the user back to the first. The chosen ids live apart from all this in
 * the value, so filtering and paging leave them untouched. Enter in the search box is stopped so
 * that it does not submit a surrounding form.
 */
import { Component, computed, input, linkedSignal, model, output, signal } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { sinAcentos } from '../../core/ui/texto';
import type { UsuarioDisponible } from '../data/evento';

const POR_PAGINA = 6;

/** Several people of the team, ticked in a list that can be searched. Who is out of sight stays chosen. */
@Component({
  selector: 'app-personas',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  styleUrl: './personas.component.css',
  template: `
    <div class="buscar">
      <app-icono nombre="search" />
      <input
        #filtro
        class="entrada"
        type="search"
        autocomplete="off"
        [placeholder]="'CALENDARIO.SEARCH_USER_PLACEHOLDER' | translate"
        [value]="filtroUsuarios()"
        (input)="filtroUsuarios.set(filtro.value)"
        (keydown.enter)="$event.preventDefault()"
      />
    </div>
    <ul>
      @for (usuario of pagina(); track usuario.id_usuario) {
        <li>
          <label>
            <input
              type="checkbox"
              [checked]="value().includes(usuario.id_usuario)"
              (change)="toggleSeleccionado(usuario.id_usuario)"
            />
            <span>{{ usuario.nombre_usuario }}</span>
          </label>
        </li>
      } @empty {
        <li role="status">{{ 'CALENDARIO.NO_RESULTS' | translate }}</li>
      }
    </ul>
    @if (paginas() > 1) {
      <div class="paginas">
        <button
          type="button"
          appBoton="icono"
          [attr.aria-label]="'APP.UI.ANTERIOR' | translate"
          [disabled]="paginaUsuarios() === 1"
          (click)="paginaUsuarios.set(paginaUsuarios() - 1)"
        >
          <app-icono nombre="chevron_left" />
        </button>
        {{ 'CALENDARIO.PAGE_OF' | translate: { page: paginaUsuarios(), total: paginas() } }}
        <button
          type="button"
          appBoton="icono"
          [attr.aria-label]="'APP.UI.SIGUIENTE' | translate"
          [disabled]="paginaUsuarios() === paginas()"
          (click)="paginaUsuarios.set(paginaUsuarios() + 1)"
        >
          <app-icono nombre="chevron_right" />
        </button>
      </div>
    }
  `,
})
export class PersonasComponent implements FormValueControl<readonly string[]> {
  readonly value = model<readonly string[]>([]);
  readonly usuarios = input.required<readonly UsuarioDisponible[]>();
  readonly touch = output();

  protected readonly filtroUsuarios = signal('');
  /**
   * The name and the search text go through the same folding of accents, so either may be typed
   * with or without them.
   */
  readonly #filtrados = computed(() => {
    const texto = sinAcentos(this.filtroUsuarios());
    return this.usuarios().filter(({ nombre_usuario }) => sinAcentos(nombre_usuario).includes(texto));
  });
  /**
   * Thirteen people make three pages. An empty result still counts as one page, so the current
   * page is never above the total.
   */
  protected readonly paginas = computed(() => Math.max(1, Math.ceil(this.#filtrados().length / POR_PAGINA)));
  /**
   * Each new filtered list resets the page to 1, while the buttons can still set it in between.
   * Without the reset, page 4 of a long list would show nothing once a search left a single page.
   */
  protected readonly paginaUsuarios = linkedSignal({ source: this.#filtrados, computation: () => 1 });
  /**
   * Pages count from 1, so page 2 takes positions 6 to 11.
   */
  protected readonly pagina = computed(() =>
    this.#filtrados().slice((this.paginaUsuarios() - 1) * POR_PAGINA, this.paginaUsuarios() * POR_PAGINA),
  );

  protected toggleSeleccionado(id: string): void {
    // Builds a new array instead of changing the old one, which is readonly and whose identity
    // signals compare. A newly ticked id goes to the end.
    this.value.update((ids) => (ids.includes(id) ? ids.filter((otro) => otro !== id) : [...ids, id]));
    this.touch.emit();
  }
}
