/*
 * Searches the branches by name and shows the matches three to a page. The search text drives the
 * matches, and these drive the page count, the current page and the visible slice; the chosen
 * branch is read from the store.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { sinAcentos } from '../../../core/ui/texto';
import { NuevoInventarioStore } from './nuevo-inventario.store';

const FORM_PAGE_SIZE = 3;

/** In which branch the new inventory lives. */
@Component({
  selector: 'app-elegir-sucursal',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  templateUrl: './elegir-sucursal.component.html',
})
export class ElegirSucursalComponent {
  protected readonly store = inject(NuevoInventarioStore);
  protected readonly elegida = computed(() => this.store.datos().sucursal_id);
  readonly #sucursales = this.store.inventarios.sucursales;
  protected readonly buscable = computed(() => this.#sucursales().length > FORM_PAGE_SIZE);

  protected readonly busqueda = signal('');
  readonly #halladas = computed(() => {
    const texto = sinAcentos(this.busqueda().trim());
    return this.#sucursales().filter(({ nombre }) => sinAcentos(nombre).includes(texto));
  });
  protected readonly paginas = computed(() => Math.ceil(this.#halladas().length / FORM_PAGE_SIZE));
  /**
   * Returns to the first page whenever the matches change, since a later page could lie past the
   * end of a shorter list. Pages count from 0: seven matches make three pages, and page 2 holds
   * only the seventh.
   */
  protected readonly pagina = linkedSignal({ source: this.#halladas, computation: () => 0 });
  protected readonly visibles = computed(() => {
    const desde = this.pagina() * FORM_PAGE_SIZE;
    return this.#halladas().slice(desde, desde + FORM_PAGE_SIZE);
  });
}
