/*
 * Draws one cell of the product table. The field's name and type are reduced to a form, the
 * template switches on that form, and the raw value is turned into categories, text, a price or a
 * search link as the form needs. Prices go through the products store, so they follow the currency
 * chosen there, and a click on an image hands its address to the inventories store to be enlarged.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { MiniaturaComponent } from '../../../core/ui/miniatura.component';
import { BUSCADOR_WEB } from '../../../../settings';
import { categoriasDe } from '../../data/campos-producto';
import type { CampoInventario } from '../../data/inventario';
import { InventarioStore } from '../inventario.store';
import { formatValue } from './productos-reglas';
import { ProductosStore } from './productos.store';

/** A product's value in the table, by the kind and name of its field. */
@Component({
  selector: 'app-valor-campo',
  imports: [EtiquetaComponent, IconoComponent, MiniaturaComponent, TranslatePipe],
  template: `
    @let v = valor();
    @switch (forma()) {
      @case ('categorias') {
        <span class="flex max-w-52 flex-wrap gap-1">
          @for (categoria of categorias(); track categoria) {
            <span class="rounded-full border border-borde px-2 text-nota">{{ categoria }}</span>
          } @empty {
            —
          }
        </span>
      }
      @case ('booleano') {
        <app-etiqueta [tono]="v ? 'exito' : 'neutro'">
          <app-icono class="text-sm" [nombre]="v ? 'check' : 'close'" />
          {{ (v ? 'INVENTARIO.BOOL_YES' : 'INVENTARIO.BOOL_NO') | translate }}
        </app-etiqueta>
      }
      @case ('imagen') {
        @if (v) {
          <button
            type="button"
            class="block"
            [title]="'INVENTARIO.TITLE_OPEN_IMAGE' | translate"
            [attr.aria-label]="'INVENTARIO.TITLE_OPEN_IMAGE' | translate"
            (click)="inventarios.imagenAmpliada.set(texto())"
          >
            <app-miniatura [url]="texto()" />
          </button>
        } @else {
          —
        }
      }
      @case ('moneda') {
        <span class="font-semibold">{{ store.precioVista()(v) }}</span>
      }
      @case ('nombre') {
        <span class="flex max-w-72 items-center gap-1.5">
          <span class="truncate font-semibold">{{ texto() }}</span>
          @if (v) {
            <a
              class="shrink-0 text-tinta-suave hover:text-tinta"
              target="_blank"
              rel="noopener noreferrer"
              [href]="busqueda()"
              [title]="'INVENTARIO.TITLE_SEARCH_WEB' | translate"
              [attr.aria-label]="('INVENTARIO.TITLE_SEARCH_WEB' | translate) + ': ' + texto()"
            >
              <app-icono class="text-base" nombre="open_in_new" />
            </a>
          }
        </span>
      }
      @default {
        <span class="text-tinta-suave">{{ texto() }}</span>
      }
    }
  `,
})
export class ValorCampoComponent {
  readonly campo = input.required<CampoInventario>();
  readonly valor = input.required<unknown>();
  protected readonly store = inject(ProductosStore);
  protected readonly inventarios = inject(InventarioStore);

  /**
   * The order of the tests decides when name and type disagree. A field called "Categoría" is
   * shown as categories whatever its type; a "booleano" field called "Imagen lista" stays a yes or
   * no, while a "moneda" field with "imagen" in its name becomes an image.
   */
  protected readonly forma = computed(() => {
    const { nombre, tipo } = this.campo();
    if (/categor/i.test(nombre)) return 'categorias';
    if (tipo === 'booleano') return tipo;
    if (/imagen/i.test(nombre)) return 'imagen';
    if (tipo === 'moneda') return tipo;
    // Compared exactly, so a field called just "Nombre" is shown as plain text, without the link
    // for searching the web.
    return nombre === 'Nombre del producto' ? 'nombre' : 'texto';
  });
  protected readonly categorias = computed(() => categoriasDe(this.valor()));
  /**
   * Serves as image address, product name and plain text alike, formatted by the type of the
   * field.
   */
  protected readonly texto = computed(() => formatValue(this.valor(), this.campo().tipo));
  /**
   * The text is trimmed and encoded, so that characters such as & or / stay inside the query: "
   * Café 1/2 " becomes "Caf%C3%A9%201%2F2".
   */
  protected readonly busqueda = computed(
    () => `${BUSCADOR_WEB}?q=${encodeURIComponent(this.texto().trim())}`,
  );
}
