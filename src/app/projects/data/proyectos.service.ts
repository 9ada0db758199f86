/*
 * Turns what the project screens read and change into HTTP requests under "proyectos": stages,
 * projects, tasks, comments, files and the sales or purchase orders linked to them. Paths are
 * built with the ruta tag, and the methods that take a clave hand it to conClave, undefined
 * included. The service keeps no data: it returns the observables of HttpClient, so nothing is
 * sent until somebody subscribes, and a second subscription sends the request again. The generic
 * types of the answers are not checked at run time.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { conClave } from '../../core/http/clave';
import { consulta } from '../../core/http/consulta';
import { ruta } from '../../core/http/ruta';
import type { CategoriaAdjunto, DocumentoAdjunto } from '../../core/referencias/documento-adjunto';
import type {
  CambiosProyecto,
  EntradaBitacoraProyecto,
  EtapaProyecto,
  FiltrosProyectos,
  NuevoProyecto,
  OrdenVinculable,
  Proyecto,
  ProyectoDetalle,
  TareaProyecto,
  VentaVinculable,
} from './proyecto';

@Injectable({ providedIn: 'root' })
export class ProyectosService {
  readonly #http = inject(HttpClient);

  /** In the order of the board's columns. */
  getEtapas(): Observable<{ etapas: EtapaProyecto[] }> {
    return this.#http.get<{ etapas: EtapaProyecto[] }>(ruta`proyectos/etapas`);
  }

  createEtapa(datos: Partial<EtapaProyecto>): Observable<unknown> {
    return this.#http.post(ruta`proyectos/etapas`, datos);
  }

  updateEtapa(id: string, datos: Partial<EtapaProyecto>): Observable<unknown> {
    return this.#http.put(ruta`proyectos/etapas/${id}`, datos);
  }

  deleteEtapa(id: string): Observable<unknown> {
    return this.#http.delete(ruta`proyectos/etapas/${id}`);
  }

  /** Has the server create the first set of stages. */
  seedEtapas(): Observable<unknown> {
    return this.#http.post(ruta`proyectos/seed-etapas`, {});
  }

  /**
   * Without an argument the filters start as {} and all five values are undefined. They are named
   * one by one, so other properties of a wider object don't reach the query; a new filter has to
   * be added here as well as in FiltrosProyectos.
   */
  getProyectos(filtros: FiltrosProyectos = {}): Observable<{ proyectos: Proyecto[] }> {
    const { sucursal_id, etapa_id, responsable_id, cliente_id, solo_activos } = filtros;
    return this.#http.get<{ proyectos: Proyecto[] }>(ruta`proyectos`, {
      params: consulta({ sucursal_id, etapa_id, responsable_id, cliente_id, solo_activos }),
    });
  }

  getOneProyecto(id: string): Observable<{ proyecto: ProyectoDetalle }> {
    return this.#http.get<{ proyecto: ProyectoDetalle }>(ruta`proyectos/${id}`);
  }

  createProyecto(datos: NuevoProyecto, clave?: string): Observable<unknown> {
    return this.#http.post(ruta`proyectos`, datos, conClave(clave));
  }

  updateProyecto(id: string, datos: CambiosProyecto, clave?: string): Observable<unknown> {
    return this.#http.put(ruta`proyectos/${id}`, datos, conClave(clave));
  }

  archivarProyecto(id: string): Observable<unknown> {
    return this.#http.patch(ruta`proyectos/${id}/archivar`, {});
  }

  moverEtapa(id: string, etapa_id: string): Observable<unknown> {
    return this.#http.patch(ruta`proyectos/${id}/etapa`, { etapa_id });
  }

  /**
   * Here id is the project's; updateTarea and deleteTarea take the task's own id, as their paths
   * don't name the project.
   */
  createTarea(
    id: string,
    datos: Pick<TareaProyecto, 'titulo' | 'prioridad'>,
    clave?: string,
  ): Observable<{ tarea: TareaProyecto }> {
    return this.#http.post<{ tarea: TareaProyecto }>(ruta`proyectos/${id}/tareas`, datos, conClave(clave));
  }

  updateTarea(id: string, cambios: Partial<Omit<TareaProyecto, 'id'>>): Observable<{ tarea: TareaProyecto }> {
    return this.#http.put<{ tarea: TareaProyecto }>(ruta`proyectos/tareas/${id}`, cambios);
  }

  deleteTarea(id: string): Observable<unknown> {
    return this.#http.delete(ruta`proyectos/tareas/${id}`);
  }

  addComentario(id: string, texto: string, clave?: string): Observable<{ entrada: EntradaBitacoraProyecto }> {
    return this.#http.post<{ entrada: EntradaBitacoraProyecto }>(
      ruta`proyectos/${id}/comentarios`,
      { texto },
      conClave(clave),
    );
  }

  getArchivos(id: string): Observable<unknown> {
    return this.#http.get(ruta`proyectos/${id}/archivos`);
  }

  subirArchivo(
    id: string,
    archivo: File,
    categoria: CategoriaAdjunto,
    visibleCliente: boolean,
  ): Observable<{ documento: DocumentoAdjunto }> {
    // A File can't travel in a JSON body, so this goes as multipart form data. HttpClient sets no
    // Content-Type for FormData and the browser adds it with its boundary; a header set by hand
    // would lack that.
    const formulario = new FormData();
    formulario.append('archivo', archivo);
    formulario.append('categoria', categoria);
    // FormData holds only text and files, so the flag travels as "true" or "false".
    formulario.append('visible_cliente', String(visibleCliente));
    return this.#http.post<{ documento: DocumentoAdjunto }>(ruta`proyectos/${id}/archivos`, formulario);
  }

  eliminarArchivo(id: string, archivoId: string): Observable<unknown> {
    return this.#http.delete(ruta`proyectos/${id}/archivos/${archivoId}`);
  }

  getVentasDisponibles(q?: string): Observable<{ ventas: VentaVinculable[] }> {
    return this.#http.get<{ ventas: VentaVinculable[] }>(ruta`proyectos/ventas-disponibles`, {
      params: consulta({ q }),
    });
  }

  getOCsDisponibles(q?: string): Observable<{ ocs: OrdenVinculable[] }> {
    return this.#http.get<{ ocs: OrdenVinculable[] }>(ruta`proyectos/ocs-disponibles`, {
      params: consulta({ q }),
    });
  }

  /**
   * The project stands in the path and the sale in the body, under venta_id; linkOC works alike
   * with oc_id.
   */
  linkVenta(id: string, venta_id: string): Observable<unknown> {
    return this.#http.patch(ruta`proyectos/${id}/link-venta`, { venta_id });
  }

  linkOC(id: string, oc_id: string): Observable<unknown> {
    return this.#http.patch(ruta`proyectos/${id}/link-oc`, { oc_id });
  }
}
