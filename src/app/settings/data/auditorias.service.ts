/*
 * Searches the audit records by at most one criterion, chosen by `tipoFiltro`, and tells with
 * `hasMore` whether others follow.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ruta } from '../../core/http/ruta';
import type { RegistroAuditoria } from './auditoria';

/** One criterion at a time; days are "yyyy-MM-dd", both included. */
export type CriterioAuditoria =
  | { tipoFiltro?: undefined }
  | { tipoFiltro: 'tabla'; tabla: string }
  | { tipoFiltro: 'usuario'; id_usuario: string }
  | { tipoFiltro: 'accion'; accion: string }
  | { tipoFiltro: 'fecha'; fecha_inicio: string; fecha_fin: string };

/**
 * The paging values go with any criterion, or with none.
 */
export type FiltroAuditoria = CriterioAuditoria & { limit?: number; offset?: number };

@Injectable({ providedIn: 'root' })
export class AuditoriasService {
  readonly #http = inject(HttpClient);

  /**
   * Called without a filter it posts an empty object, which the criterion's first variant allows.
   */
  buscar(filtro: FiltroAuditoria = {}) {
    return this.#http.post<{ auditoria: RegistroAuditoria[]; hasMore: boolean }>(
      ruta`auditoria/buscar`,
      filtro,
    );
  }
}
