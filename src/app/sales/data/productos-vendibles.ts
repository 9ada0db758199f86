import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { map } from 'rxjs';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { ruta } from '../../core/http/ruta';
import { mapProductoVenta } from '../../inventory/data/campos-producto';
import type { FilaProducto, ProductoVenta } from '../../inventory/data/campos-producto';

export interface ConsultaProductos {
  /** Counted from 0. */
  page: number;
  pageSize: number;
  q?: string;
  inventarioId?: string;
}

export interface PaginaProductos {
  productos: ProductoVenta[];
  /** Over all pages. */
  total: number;
}

/** The lists of products that sales, quotes and purchase orders each offer under their own resource. */
export abstract class ProductosVendibles {
  protected readonly http = inject(HttpClient);
  protected abstract readonly recurso: string;

  getProductos(sucursalId: string): Observable<{ productos: ProductoVenta[] }> {
    return this.http
      .get<{ productos: FilaProducto[] }>(ruta`${this.recurso}/productos/${sucursalId}`)
      .pipe(map(({ productos }) => ({ productos: productos.map(mapProductoVenta) })));
  }

  getProductosPaginado(sucursalId: string, pagina: ConsultaProductos): Observable<PaginaProductos> {
    const { page, pageSize, q = '', inventarioId } = pagina;
    let params = consulta({ page, pageSize }).set('q', q);
    if (inventarioId) params = params.set('inventario_id', inventarioId);
    return this.http
      .get<{ productos: FilaProducto[]; total: number }>(
        ruta`${this.recurso}/productos-paginados/${sucursalId}`,
        { params },
      )
      .pipe(map(({ productos, total }) => ({ productos: productos.map(mapProductoVenta), total })));
  }

  getInventariosSucursal(sucursalId: string): Observable<{ inventarios: { id: string; nombre: string }[] }> {
    return this.http.get<{ inventarios: { id: string; nombre: string }[] }>(
      ruta`${this.recurso}/inventarios-sucursal/${sucursalId}`,
    );
  }

  toggleFavorito(productoId: string): Observable<{ es_favorito: boolean }> {
    return this.http.post<{ es_favorito: boolean }>(
      ruta`${this.recurso}/productos/${productoId}/favorito`,
      {},
    );
  }
}
