/*
 * Shows the look of the selected object and sends each edit straight to HojaStore, keeping no
 * state of its own. A value travels in a circle: the canvas reports a selection, the store fills
 * its signals, the template shows them, and an input calls a store method that updates both signal
 * and object. The size, font and style controls exist while the selection is a text; fill, border
 * and thickness are there for any object. The fields listen to input and not to change, so the
 * sheet follows while a colour is being picked or the slider is dragged.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { FUENTES } from './fuentes';
import { HojaStore } from './hoja.store';

/** What the selected object looks like, to be changed. */
@Component({
  selector: 'app-panel-seleccion',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  styleUrl: './panel.css',
  styles: `
    .estilos {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: 0.25rem;
      padding: 0.1875rem;
      border-radius: var(--radius-md);
      background: var(--color-fondo);
    }
    .estilos button {
      min-height: 2rem;
      border-radius: var(--radius-sm);
      font-size: 1rem;
    }
    .estilos button:hover {
      background: color-mix(in oklab, var(--color-tinta), transparent 93%);
    }
    .estilos button[aria-pressed='true'] {
      background: var(--color-primario-suave);
      color: var(--color-primario-fuerte);
    }
    .color {
      display: flex;
      flex: 1;
      align-items: center;
      gap: 0.5rem;
      min-width: 0;
      padding: 0.1875rem 0.1875rem 0.1875rem 0.5rem;
      border: 1px solid var(--color-borde-fuerte);
      border-radius: var(--radius-md);
      color: var(--color-tinta-suave);
    }
    .color input {
      min-width: 0;
      border: 0;
    }
    @media (width < 48rem) {
      .estilos {
        width: 8rem;
      }
    }
    .eliminar {
      --letra: var(--color-peligro) !important;
    }
  `,
  template: `
    <div class="titulo">
      <h2>{{ texto + 'SELECCION' | translate }}</h2>
      <button
        type="button"
        appBoton="icono"
        class="eliminar"
        [title]="texto + 'ELIMINAR' | translate"
        [attr.aria-label]="texto + 'ELIMINAR' | translate"
        (click)="hoja.eliminarSeleccionado()"
      >
        <app-icono nombre="delete" />
      </button>
    </div>
    @if (hoja.esTextoSel()) {
      <div class="fila">
        <input
          #tamano
          class="entrada max-w-18"
          type="number"
          min="6"
          max="200"
          [title]="texto + 'TAMANO' | translate"
          [attr.aria-label]="texto + 'TAMANO' | translate"
          [value]="hoja.fontSizeSel()"
          (input)="hoja.cambiarFontSize(tamano.valueAsNumber)"
        />
        <select
          #fuente
          class="entrada"
          [title]="texto + 'FUENTE' | translate"
          [attr.aria-label]="texto + 'FUENTE' | translate"
          [style.font-family]="hoja.fontFamilySel()"
          (change)="hoja.cambiarFontFamily(fuente.value)"
        >
          @for (nombre of fuentes; track nombre) {
            <option
              [value]="nombre"
              [selected]="nombre === hoja.fontFamilySel()"
              [style.font-family]="nombre"
            >
              {{ nombre }}
            </option>
          }
        </select>
      </div>
      <div class="estilos">
        <button
          type="button"
          class="font-bold"
          [title]="texto + 'NEGRITA' | translate"
          [attr.aria-label]="texto + 'NEGRITA' | translate"
          [attr.aria-pressed]="hoja.negritaSel()"
          (click)="hoja.toggleNegrita()"
        >
          B
        </button>
        <button
          type="button"
          class="italic"
          [title]="texto + 'ITALICA' | translate"
          [attr.aria-label]="texto + 'ITALICA' | translate"
          [attr.aria-pressed]="hoja.italicaSel()"
          (click)="hoja.toggleItalica()"
        >
          I
        </button>
        <button
          type="button"
          class="underline"
          [title]="texto + 'SUBRAYADO' | translate"
          [attr.aria-label]="texto + 'SUBRAYADO' | translate"
          [attr.aria-pressed]="hoja.subrayadoSel()"
          (click)="hoja.toggleSubrayado()"
        >
          S
        </button>
      </div>
      <hr />
    }
    <div class="fila">
      <label class="color" [title]="texto + 'RELLENO' | translate">
        <app-icono nombre="format_color_fill" />
        <input
          #relleno
          type="color"
          [attr.aria-label]="texto + 'RELLENO' | translate"
          [value]="hoja.colorRelleno()"
          (input)="hoja.cambiarColorRelleno(relleno.value)"
        />
      </label>
      <label class="color" [title]="texto + 'BORDE' | translate">
        <app-icono nombre="border_color" />
        <input
          #borde
          type="color"
          [attr.aria-label]="texto + 'BORDE' | translate"
          [value]="hoja.colorBorde()"
          (input)="hoja.cambiarColorBorde(borde.value)"
        />
      </label>
    </div>
    <div class="fila">
      <input
        #grosor
        type="range"
        min="0"
        max="20"
        step="0.5"
        [title]="texto + 'GROSOR_BORDE' | translate"
        [attr.aria-label]="texto + 'GROSOR_BORDE' | translate"
        [value]="hoja.grosorBorde()"
        (input)="hoja.cambiarGrosorBorde(grosor.valueAsNumber)"
      />
      <output>{{ hoja.grosorBorde() }}</output>
    </div>
  `,
})
export class PanelSeleccionComponent {
  /**
   * HojaStore is not provided in root and this component does not provide it either, so a
   * component or route above must. It has to be the same instance that holds the canvas: with one
   * of its own, the panel would show the starting colours and its edits would reach no object. The
   * template calls the store's methods directly, so the smallest text size, the turning of a
   * toggle and the notes in the history are settled there and need no second version here.
   */
  protected readonly hoja = inject(HojaStore);
  /**
   * The names to choose from. The name itself is the option's value, the family it is drawn in and
   * the key the loop tracks by, so no name may occur twice. An option is marked when it equals
   * fontFamilySel exactly; for a text whose family is not in this list, none is marked.
   */
  protected readonly fuentes = FUENTES;
  /**
   * Start of the translation keys, with its final dot: texto + 'BORDE' gives
   * 'HERRAMIENTAS.EDITOR_PDF.BORDE'. The titles and the aria-labels use the same keys, so what a
   * pointer shows and what a screen reader says stay alike.
   */
  protected readonly texto = 'HERRAMIENTAS.EDITOR_PDF.';
}
