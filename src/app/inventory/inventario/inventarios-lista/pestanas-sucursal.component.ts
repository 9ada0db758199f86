/*
 * Offers the user's branches as tabs in pages of four, with a search once there are more than
 * that. Data runs one way: the branches and the search text give the matches, these give the
 * number of pages and the page to begin at, and the page cuts out the tabs. Choosing a tab calls
 * setActiva on the shared store, which changes the branch for the whole screen.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { PestanasComponent } from '../../../core/ui/pestanas.component';
import { sinAcentos } from '../../../core/ui/texto';
import { InventarioStore } from '../inventario.store';

const LIST_PAGE_SIZE = 4;

/** The user's branches as tabs, a few at a time. */
@Component({
  selector: 'app-pestanas-sucursal',
  imports: [BotonDirective, IconoComponent, PestanasComponent, TranslatePipe],
  host: { class: 'mb-4 flex flex-col-reverse gap-x-4 gap-y-2 @medio:flex-row @medio:items-end' },
  template: `
    <div class="flex min-w-0 grow items-center gap-2 shadow-[inset_0_-1px_var(--color-borde)]">
      <app-pestanas
        [pestanas]="pestanas()"
        [activa]="store.activaId()"
        [etiqueta]="'INVENTARIO.WIZARD_SUCURSAL_LABEL' | translate"
        (activaChange)="store.setActiva($event)"
      />
      @if (paginas() > 1) {
        <button
          type="button"
          appBoton="icono"
          [attr.aria-label]="'APP.UI.ANTERIOR' | translate"
          [disabled]="listPage() === 0"
          (click)="listPage.set(listPage() - 1)"
        >
          <app-icono nombre="chevron_left" />
        </button>
        <span class="shrink-0 text-sm text-tinta-suave tabular-nums"
          >{{ listPage() + 1 }} / {{ paginas() }}</span
        >
        <button
          type="button"
          appBoton="icono"
          [attr.aria-label]="'APP.UI.SIGUIENTE' | translate"
          [disabled]="listPage() >= paginas() - 1"
          (click)="listPage.set(listPage() + 1)"
        >
          <app-icono nombre="chevron_right" />
        </button>
      }
    </div>
    @if (store.sucursales().length > porPagina) {
      <input
        #texto
        type="search"
        class="entrada @medio:w-60"
        [placeholder]="'INVENTARIO.SEARCH_SUCURSAL_PLACEHOLDER' | translate"
        [attr.aria-label]="'INVENTARIO.SEARCH_SUCURSAL_PLACEHOLDER' | translate"
        [value]="listSearch()"
        (input)="listSearch.set(texto.value)"
      />
    }
  `,
})
export class PestanasSucursalComponent {
  protected readonly store = inject(InventarioStore);
  /**
   * Compared in the template with all branches, not with the matches, so the search field stays
   * while a search narrows them down.
   */
  protected readonly porPagina = LIST_PAGE_SIZE;
  protected readonly listSearch = signal('');
  /**
   * Name and search text both go through sinAcentos, so they are compared in the same form.
   */
  readonly #halladas = computed(() => {
    const texto = sinAcentos(this.listSearch());
    return this.store.sucursales().filter(({ nombre }) => sinAcentos(nombre).includes(texto));
  });
  /**
   * 9 matches give 3 pages. No match gives 0, and the arrows are hidden for anything below 2.
   */
  protected readonly paginas = computed(() => Math.ceil(this.#halladas().length / LIST_PAGE_SIZE));
  /** Begins where the active branch is, and anew with every search. */
  protected readonly listPage = linkedSignal({
    source: this.#halladas,
    // Runs again when its sources change, which overrides the page chosen with the arrows.
    computation: (halladas) => {
      // Without a search, an active branch at index 9 gives page 2, shown as 3. During a search
      // activaId is not read, so choosing a tab among the matches does not turn the page.
      const activa = this.listSearch() ? 0 : halladas.findIndex(({ id }) => id === this.store.activaId());
      // A branch that is not found has index -1, which would round down to page -1; the lower
      // bound makes it 0.
      return Math.max(0, Math.floor(activa / LIST_PAGE_SIZE));
    },
  });
  protected readonly pestanas = computed(() => {
    // Pages count from 0: page 2 begins at index 8, and of 9 branches only the last one is left
    // for it.
    const desde = this.listPage() * LIST_PAGE_SIZE;
    return this.#halladas()
      .slice(desde, desde + LIST_PAGE_SIZE)
      .map(({ id, nombre }) => ({ id, titulo: nombre }));
  });
}
