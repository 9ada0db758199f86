/*
 * Shows the transfer history as a table and one chosen transfer with its lines. The list is read
 * through `lectura` and wrapped in `listaLocal`. The detail is a second reading whose key is the
 * `abierto` signal, so opening a transfer means setting its id there and the read follows from it.
 * Column and empty-state titles are translated once, while the component is being built.
 */
import { DatePipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { lectura } from '../../../core/http/lectura';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { listaLocal } from '../../../core/ui/lista';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import type { Traspaso, TraspasoConLineas } from '../../data/traspaso';
import { TraspasosService } from '../../data/traspasos.service';
import { EstadoLineaComponent, EstadoTraspasoComponent } from '../estado-linea.component';
import { NombreLineaPipe } from '../nombre-linea.pipe';

/** Every transfer there was, and one with its lines. */
@Component({
  selector: 'app-historial-traspasos',
  imports: [
    DatePipe,
    DialogoComponent,
    EstadoLineaComponent,
    EstadoTraspasoComponent,
    NombreLineaPipe,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './historial-traspasos.component.html',
})
export class HistorialTraspasosComponent {
  readonly #api = inject(TraspasosService);
  readonly #textos = inject(TranslateService);

  protected readonly historial = listaLocal(
    lectura({
      // Reads no signal, so nothing in this component changes the key: the list does not depend on
      // which transfer is open.
      de: () => true,
      pide: () => this.#api.listarTraspasos().pipe(map(({ rows }) => rows)),
      inicial: [] as Traspaso[],
    }),
  );
  protected readonly abierto = signal<string | null>(null);
  protected readonly traspasoDetalle = lectura<string, TraspasoConLineas | null>({
    // `abierto` uses null for "none open", while a reading takes undefined for "no key"; the `??`
    // turns one into the other.
    de: () => this.abierto() ?? undefined,
    pide: (id) => this.#api.getTraspaso(id),
    inicial: null,
  });

  protected readonly columnas: Columna<Traspaso>[] = [
    { id: 'folio', titulo: this.#textos.instant('TRASPASOS.FOLIO') },
    { id: 'ruta', titulo: this.#textos.instant('TRASPASOS.INVENTORIES_SECTION_TITLE'), flexible: true },
    { id: 'created_at', titulo: this.#textos.instant('TRASPASOS.DATE') },
    { id: 'estado', titulo: this.#textos.instant('TRASPASOS.STATUS') },
  ];
  protected readonly vacio = { icono: 'swap_horiz', titulo: this.#textos.instant('TRASPASOS.NO_HISTORY') };
}
