/*
 * Lets the user pick items from the origin inventory and set how many of each go. Items and picked
 * lines live in `NuevoTraspasoStore`; this component keeps only the layout state. Its own measured
 * width decides whether both halves show together or one at a time behind tabs.
 */
import { Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { anchoPropio } from '../../../core/ui/ancho';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import { PestanasComponent } from '../../../core/ui/pestanas.component';
import { TABLA } from '../../../core/ui/tabla';
import { cantidadValida } from '../traspaso-reglas';
import { ImagenArticuloComponent } from './imagen-articulo.component';
import { NuevoTraspasoStore } from './nuevo-traspaso.store';

/**
 * Compared with the component's own width, not the window's, so the layout follows the space it is
 * really given.
 */
const DOS_COLUMNAS = 640;

/** What the origin has, and what of it goes: side by side, on a phone one after the other. */
@Component({
  selector: 'app-elegir-articulos',
  imports: [
    BotonDirective,
    IconoComponent,
    ImagenArticuloComponent,
    NumeroEntradaComponent,
    PermisoDirective,
    PestanasComponent,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './elegir-articulos.component.html',
  host: { class: 'flex flex-col gap-4 @medio:grid @medio:grid-cols-2 @medio:grid-rows-[minmax(0,1fr)]' },
})
export class ElegirArticulosComponent {
  protected readonly store = inject(NuevoTraspasoStore);
  readonly #textos = inject(TranslateService);
  readonly #ancho = anchoPropio();
  /**
   * The tab in front, by the ids used in `pestanas`. It is kept while both halves are visible, so
   * narrowing the component again returns to the same tab.
   */
  readonly parte = signal('disponibles');
  protected readonly valida = cantidadValida;
  protected readonly vacio = { icono: 'inventory_2', titulo: this.#textos.instant('TRASPASOS.NO_ARTICLES') };

  /**
   * At a width of 640 or more both parts are visible whatever the tab; at 639 only the part equal
   * to `parte` is.
   */
  protected ve(parte: string): boolean {
    return this.#ancho() >= DOS_COLUMNAS || this.parte() === parte;
  }

  protected enPestanas(): boolean {
    return this.#ancho() < DOS_COLUMNAS;
  }

  /**
   * Built anew on each call, so the count on the second tab follows the lines in the store.
   */
  protected pestanas() {
    const titulo = (clave: string) => this.#textos.instant(clave) as string;
    return [
      { id: 'disponibles', titulo: titulo('TRASPASOS.PICK_ARTICLES') },
      {
        id: 'elegidos',
        titulo: titulo('TRASPASOS.SELECTED_ARTICLES'),
        cuenta: this.store.lineasBorrador().length,
      },
    ];
  }
}
