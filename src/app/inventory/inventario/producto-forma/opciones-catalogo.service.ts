/*
 * Joins two answers about a catalogue, its options and its detailed records, into one
 * `CatalogoDeCampo`, and keeps the shared observable by catalogue code. `otrasColumnas` then picks
 * from that result what to show of one record.
 */
import { Injectable, inject } from '@angular/core';
import { forkJoin, map, shareReplay } from 'rxjs';
import type { Observable } from 'rxjs';
import { MetaCatalogosService } from '../../../core/referencias/meta-catalogos.service';
import type {
  CampoCatalogo,
  OpcionCatalogo,
  RegistroCatalogo,
} from '../../../core/referencias/catalogo-dinamico';

export interface CatalogoDeCampo {
  opciones: OpcionCatalogo[];
  campos: CampoCatalogo[];
  registros: ReadonlyMap<string, RegistroCatalogo>;
}

/** Catalogues whose records are the options of a field, each asked for once while the inventory screen is open. */
@Injectable()
export class OpcionesCatalogoService {
  readonly #api = inject(MetaCatalogosService);
  readonly #pedidos = new Map<string, Observable<CatalogoDeCampo>>();

  de(codigo: string): Observable<CatalogoDeCampo> {
    // The observable is stored before anyone subscribes, so fields linked to the same catalogue
    // share one pair of requests.
    let pedido = this.#pedidos.get(codigo);
    if (!pedido) {
      // An option whose record isn't in this answer can still be chosen; it just has no further
      // columns.
      const detalle = this.#api.registros(codigo, { tam: 200 });
      pedido = forkJoin({ lista: this.#api.opciones(codigo), detalle }).pipe(
        map(({ lista, detalle: { campos, registros } }) => ({
          opciones: lista.opciones,
          campos,
          registros: new Map(registros.map((registro) => [registro.id, registro])),
        })),
        // A failure isn't kept: the next one who asks tries again.
        shareReplay(1),
      );
      this.#pedidos.set(codigo, pedido);
    }
    return pedido;
  }
}

/**
 * Left out even when the catalogue marks them as visible.
 */
const INTERNAS = ['id', 'tenant_id', 'activo', 'created_at', 'updated_at'];

/** What a record says besides its name. */
export function otrasColumnas(
  { campos, registros }: CatalogoDeCampo,
  id: string,
  columnaTexto: string | null,
): { label: string; valor: string }[] {
  const registro = registros.get(id);
  if (!registro) return [];
  return campos
    .filter(({ visible_grid, nombre_fisico }) => {
      // Without a text column `nombre` is taken as the name: of `nombre` and `color`, both
      // visible, only `color` stays. The value then prefers `color_texto` to `color`, and blank
      // ones are dropped.
      return visible_grid && ![...INTERNAS, columnaTexto || 'nombre'].includes(nombre_fisico);
    })
    .map(({ etiqueta, nombre_fisico }) => ({
      label: etiqueta,
      valor: String(registro[`${nombre_fisico}_texto`] ?? registro[nombre_fisico] ?? ''),
    }))
    .filter(({ valor }) => valor !== '');
}
