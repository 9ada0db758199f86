import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../http/consulta';
import { ruta } from '../http/ruta';
import type { Moneda, PlantillaInventario, UnidadMedida } from './catalogos';

@Injectable({ providedIn: 'root' })
export class CatalogosService {
  readonly #http = inject(HttpClient);

  getMonedas(): Observable<{ monedas: Moneda[] }> {
    return this.#http.get<{ monedas: Moneda[] }>(ruta`catalogos/monedas`);
  }

  /** The whole catalogue, or with `busqueda` the units that match its text. */
  getUnidadesMedida(busqueda?: { q?: string; limite?: number }): Observable<{ unidades: UnidadMedida[] }> {
    const params = busqueda
      ? consulta({ buscar: 1, limite: busqueda.limite ?? 10, q: busqueda.q })
      : undefined;
    return this.#http.get<{ unidades: UnidadMedida[] }>(ruta`catalogos/unidades-medida`, { params });
  }

  getPlantillas(): Observable<{ plantillas: PlantillaInventario[] }> {
    return this.#http.get<{ plantillas: PlantillaInventario[] }>(ruta`catalogos/plantillas`);
  }
}
