/*
 * Connects the fields of the tool settings with two stores: HojaStore for the size of the sheet,
 * HerramientasStore for tables and the background picture. The methods take the input elements
 * themselves, because the stores' rules may change a number and the field must then show the
 * corrected one.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { TINTA, legible, mezclarColor } from '../../core/ui/color';
import { IconoComponent } from '../../core/ui/icono.component';
import { HerramientasStore, MARCAS, marcasKeys } from './herramientas.store';
import { HojaStore } from './hoja.store';
import { FORMATOS, cuantasCeldas, formatosKeys } from './hoja-reglas';

/** The settings of the tool that is open. */
@Component({
  selector: 'app-panel-herramienta',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  templateUrl: './panel-herramienta.component.html',
  styleUrl: './panel.css',
  styles: `
    .marcas {
      display: grid;
      gap: 0.5rem;
    }
    .marcas button {
      min-height: 2.375rem;
      border: 1.5px solid var(--marca);
      border-radius: var(--radius-md);
      font-size: 0.875rem;
      font-weight: 700;
      letter-spacing: 0.02em;
    }
    .marcas button:hover {
      background: color-mix(in oklab, var(--marca), white 94%);
    }
    .formatos {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: 0.5rem;
    }
    .formatos .boton {
      padding-inline: 0.25rem;
    }
    .formatos .boton:last-child {
      grid-column: 1 / -1;
    }
    .formatos .boton[aria-pressed='true'] {
      border-color: var(--color-primario-fuerte);
      background: var(--color-primario-suave);
      color: var(--color-primario-fuerte);
    }
    @media (width < 48rem) {
      .marcas,
      .formatos {
        display: flex;
      }
      .marcas button,
      .formatos .boton {
        padding-inline: 0.75rem;
      }
    }
  `,
})
export class PanelHerramientaComponent {
  protected readonly store = inject(HerramientasStore);
  protected readonly hoja = inject(HojaStore);
  protected readonly formatos = FORMATOS;
  protected readonly formatosKeys = formatosKeys;
  protected readonly marcas = MARCAS;
  /** As dark as its text has to be, also while the pointer is on it. */
  protected readonly marcasKeys = marcasKeys.map((clave) => ({
    clave,
    letra: legible(MARCAS[clave].color, mezclarColor(MARCAS[clave].color, '#ffffff', 0.94), TINTA),
  }));

  /** What the field then holds is what counts. */
  protected contar(cual: 'tablaFilas' | 'tablaColumnas', campo: HTMLInputElement): void {
    // An emptied field gives NaN, which becomes 1; 20 becomes 12 and 2.6 becomes 3.
    this.store[cual].set(cuantasCeldas(campo.valueAsNumber));
    // Written by hand because a signal set to the value it already had notifies nobody: with 12
    // stored, typing 20 stores 12 again, and a binding would leave 20 standing in the field.
    campo.value = String(this.store[cual]());
  }

  /**
   * Both sides go in together, so the zoom is fitted once to the final size. The fields are then
   * filled from the store: 20 by 9000 comes back as 50 by 5000.
   */
  protected medir(ancho: HTMLInputElement, alto: HTMLInputElement): void {
    this.hoja.aplicarDimensiones(ancho.valueAsNumber, alto.valueAsNumber);
    ancho.value = String(this.hoja.anchoPt());
    alto.value = String(this.hoja.altoPt());
  }

  protected fondo(entrada: HTMLInputElement): void {
    const imagen = entrada.files?.[0];
    // Emptied so that choosing the same picture again still fires a change event. The file has to
    // be taken out first, since this also empties the list; if nothing was chosen, the store
    // receives undefined.
    entrada.value = '';
    void this.store.agregarFondoImagen(imagen);
  }
}
