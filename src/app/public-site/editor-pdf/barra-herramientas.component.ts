/*
 * Shows the editor's tools in groups and passes each click on to the store, which does the actual
 * work on the sheet. A tool takes one of three ways through `usar`: it opens its panel, acts at
 * once, or, having neither, opens the hidden file input to choose a picture. Whether a panel's
 * button looks pressed is read back from the store, so it also follows a panel that was closed
 * elsewhere.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../../core/ui/icono.component';
import { HerramientasStore } from './herramientas.store';
import type { Popover } from './herramientas.store';

/**
 * A tool has a `popover` or a `hacer`, or neither if it picks a file. `clave` completes two
 * translation keys, one for the label and one ending in `_AYUDA` for the hint, so a new tool needs
 * both texts; it must also be unique within its group, as the template tracks by it.
 */
interface Herramienta {
  clave: string;
  icono: string;
  hacer?: () => void;
  /**
   * Tools with a panel are toggle buttons to a screen reader; for the others `aria-pressed` is
   * null, which leaves the attribute out.
   */
  popover?: Popover;
}

/** The rail of tools: some put something on the sheet at once, the others open their panel. */
@Component({
  selector: 'app-barra-herramientas',
  imports: [IconoComponent, TranslatePipe],
  template: `
    <div role="toolbar" [attr.aria-label]="'HERRAMIENTAS.EDITOR_PDF.BARRA' | translate">
      @for (grupo of grupos; track $index) {
        @for (herramienta of grupo; track herramienta.clave) {
          @let clave = 'HERRAMIENTAS.EDITOR_PDF.' + herramienta.clave;
          <button
            type="button"
            [title]="clave + '_AYUDA' | translate"
            [attr.aria-pressed]="herramienta.popover ? herramienta.popover === store.popoverAbierto() : null"
            (click)="usar(herramienta, archivo)"
          >
            <app-icono [nombre]="herramienta.icono" />
            {{ clave | translate }}
          </button>
        }
        @if (!$last) {
          <hr />
        }
      }
      <input #archivo type="file" accept="image/*" hidden (change)="agregarImagen(archivo)" />
    </div>
  `,
  styles: `
    :host {
      flex: none;
      overflow: auto;
      background: var(--color-papel);
      scrollbar-width: none;
    }
    div {
      display: flex;
      flex-direction: column;
      width: 5.5rem;
      padding: 0.375rem;
    }
    button {
      display: grid;
      flex: none;
      justify-items: center;
      gap: 0.1875rem;
      padding: 0.375rem 0.125rem;
      border-radius: var(--radius-md);
      font-size: 0.8125rem;
      font-weight: 500;
      line-height: 1.2;
    }
    .icono {
      color: var(--color-tinta-suave);
      font-size: 1.25rem;
    }
    button:hover {
      background: var(--color-fondo);
    }
    button[aria-pressed='true'] {
      background: var(--color-primario-suave);
      color: var(--color-primario-fuerte);
      font-weight: 650;
    }
    button[aria-pressed='true'] .icono {
      color: inherit;
    }
    hr {
      margin: 0.375rem 0.75rem;
      border-color: var(--color-borde);
    }
    @media (width < 48rem) {
      :host {
        border-top: 1px solid var(--color-borde);
        padding-bottom: env(safe-area-inset-bottom);
      }
      div {
        flex-direction: row;
        width: max-content;
      }
      button {
        min-width: 4.5rem;
        padding-block: 0.5rem;
      }
      hr {
        height: auto;
        margin: 0.75rem 0.25rem;
        border-left: 1px solid var(--color-borde);
      }
    }
  `,
})
export class BarraHerramientasComponent {
  protected readonly store = inject(HerramientasStore);
  /**
   * The order here is the order on the screen, with a line drawn between groups. The signature
   * sets its own signal in the store and is no popover, so its button never shows as pressed.
   */
  protected readonly grupos: readonly Herramienta[][] = [
    [
      { clave: 'TEXTO', icono: 'title', hacer: () => this.store.agregarTexto() },
      { clave: 'RECTANGULO', icono: 'crop_square', hacer: () => this.store.agregarRectangulo() },
      { clave: 'ELIPSE', icono: 'circle', hacer: () => this.store.agregarElipse() },
      { clave: 'LINEA', icono: 'remove', hacer: () => this.store.agregarLinea() },
      { clave: 'IMAGEN', icono: 'image' },
    ],
    [
      { clave: 'TABLA', icono: 'table_chart', popover: 'tabla' },
      { clave: 'PINCEL', icono: 'brush', popover: 'pincel' },
      { clave: 'GOMA', icono: 'layers_clear', popover: 'goma' },
      { clave: 'FIRMA', icono: 'draw', hacer: () => this.store.mostrarFirma.set(true) },
    ],
    [
      { clave: 'FORMATO', icono: 'description', popover: 'formato' },
      { clave: 'MARCAS', icono: 'verified', popover: 'marcas' },
      { clave: 'FONDO', icono: 'wallpaper', popover: 'fondo' },
    ],
  ];

  protected usar({ popover, hacer }: Herramienta, archivo: HTMLInputElement): void {
    // The panel is tested first, so a tool that had both would only toggle its panel. The last
    // branch is the picture's: the click on the hidden input opens the browser's file dialog, and
    // `agregarImagen` carries on once a file is chosen.
    if (popover) this.store.togglePopover(popover);
    else if (hacer) hacer();
    else archivo.click();
  }

  protected agregarImagen(entrada: HTMLInputElement): void {
    // The file must be taken out before the input is cleared below, since clearing empties `files`
    // as well. It is undefined if nothing was chosen, and is handed on to the store like that.
    const imagen = entrada.files?.[0];
    // The same picture may be chosen twice.
    entrada.value = '';
    void this.store.agregarImagen(imagen);
  }
}
