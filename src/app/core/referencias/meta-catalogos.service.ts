import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../http/consulta';
import { ruta } from '../http/ruta';
import { ClienteConSesion } from '../sesion/cliente-con-sesion';
import type {
  CampoCatalogo,
  CatalogoDinamico,
  OpcionCatalogo,
  RegistroCatalogo,
  ValidacionCampo,
} from './catalogo-dinamico';

export interface FiltrosRegistros {
  buscar?: string;
  /** `nombre_fisico` of the field to sort by. */
  orden?: string;
  dir?: 'asc' | 'desc';
  /** Counted from 1. */
  pagina?: number;
  tam?: number;
  incluir_inactivos?: boolean;
}

export interface PaginaRegistros {
  registros: RegistroCatalogo[];
  campos: CampoCatalogo[];
  total: number;
}

/** Definitions of the user-defined catalogues (named by id) and their contents (named by code). */
@Injectable({ providedIn: 'root' })
export class MetaCatalogosService extends ClienteConSesion {
  listar(): Observable<{ catalogos: CatalogoDinamico[] }> {
    return this.http.get<{ catalogos: CatalogoDinamico[] }>(ruta`meta/catalogos`);
  }

  detalle(id: string): Observable<{ catalogo: CatalogoDinamico }> {
    return this.http.get<{ catalogo: CatalogoDinamico }>(ruta`meta/catalogos/${id}`);
  }

  crear(
    datos: Pick<CatalogoDinamico, 'nombre' | 'codigo' | 'modulo'>,
  ): Observable<{ catalogo: CatalogoDinamico }> {
    return this.http.post<{ catalogo: CatalogoDinamico }>(ruta`meta/catalogos`, datos);
  }

  actualizar(id: string, cambios: Partial<CatalogoDinamico>): Observable<unknown> {
    return this.http.put(ruta`meta/catalogos/${id}`, cambios);
  }

  eliminar(id: string): Observable<unknown> {
    return this.http.delete(ruta`meta/catalogos/${id}`);
  }

  publicar(id: string): Observable<unknown> {
    return this.http.post(ruta`meta/catalogos/${id}/publicar`, {});
  }

  /** Takes the lock on the catalogue's structure; refused with status 409 and `usuario` while another holds it. */
  adquirirEdicion(id: string): Observable<unknown> {
    return this.http.post(ruta`meta/catalogos/${id}/edicion`, {});
  }

  renovarEdicion(id: string): Observable<unknown> {
    return this.http.put(ruta`meta/catalogos/${id}/edicion`, {});
  }

  liberarEdicion(id: string): Observable<unknown> {
    return this.http.delete(ruta`meta/catalogos/${id}/edicion`);
  }

  agregarCampo(id: string, campo: Partial<CampoCatalogo>): Observable<unknown> {
    return this.http.post(ruta`meta/catalogos/${id}/campos`, campo);
  }

  actualizarCampo(id: string, campoId: string, cambios: Partial<CampoCatalogo>): Observable<unknown> {
    return this.http.put(ruta`meta/catalogos/${id}/campos/${campoId}`, cambios);
  }

  eliminarCampo(id: string, campoId: string): Observable<unknown> {
    return this.http.delete(ruta`meta/catalogos/${id}/campos/${campoId}`);
  }

  agregarValidacion(campoId: string, regla: Omit<ValidacionCampo, 'id' | 'campo_id'>): Observable<unknown> {
    return this.http.post(ruta`meta/catalogos/campos/${campoId}/validaciones`, regla);
  }

  eliminarValidacion(id: string): Observable<unknown> {
    return this.http.delete(ruta`meta/catalogos/validaciones/${id}`);
  }

  registros(codigo: string, filtros: FiltrosRegistros = {}): Observable<PaginaRegistros> {
    const { buscar, orden, dir, pagina, tam, incluir_inactivos } = filtros;
    const params = consulta({
      buscar,
      orden,
      dir,
      pagina: pagina || undefined,
      tam: tam || undefined,
      incluir_inactivos: incluir_inactivos || undefined,
    });
    return this.http.get<PaginaRegistros>(ruta`catalogos-din/${codigo}/registros`, { params });
  }

  opciones(codigo: string, q?: string): Observable<{ opciones: OpcionCatalogo[] }> {
    return this.http.get<{ opciones: OpcionCatalogo[] }>(ruta`catalogos-din/${codigo}/opciones`, {
      params: consulta({ q }),
    });
  }

  /** A refusal may carry `errores`, a message for each `nombre_fisico`. */
  crearRegistro(codigo: string, valores: Record<string, unknown>): Observable<unknown> {
    return this.http.post(ruta`catalogos-din/${codigo}/registros`, valores);
  }

  actualizarRegistro(codigo: string, id: string, valores: Record<string, unknown>): Observable<unknown> {
    return this.http.put(ruta`catalogos-din/${codigo}/registros/${id}`, valores);
  }

  toggleRegistro(codigo: string, id: string, activo: boolean): Observable<unknown> {
    return this.http.patch(ruta`catalogos-din/${codigo}/registros/${id}/toggle`, { activo });
  }
}
