import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { conClave } from '../../core/http/intento';
import { ruta } from '../../core/http/ruta';
import { ClienteConSesion } from '../../core/sesion/cliente-con-sesion';
import type { CategoriaAdjunto, DocumentoAdjunto } from '../../core/referencias/documento-adjunto';
import type {
  AnalisisProducto,
  ClientesProducto,
  ProveedoresProducto,
  VentaProducto,
  VentasPorProducto,
} from './analisis-producto';
import type { AnalisisExcel, ImportacionExcel, ResultadoImportacionExcel } from './importacion-excel';
import type {
  CambiosInventario,
  CampoInventario,
  CategoriaInventario,
  DatosExtraProducto,
  Inventario,
  MovimientoInventario,
  NuevoInventario,
  ProductoAjuste,
  ProductoInventario,
} from './inventario';

export interface BusquedaAjuste {
  q?: string;
  /** Counted from 1. */
  page?: number;
  pageSize?: number;
  /** Every product in place of the report of those low on stock. */
  todos?: boolean;
}

export interface PaginaAjuste {
  productos: ProductoAjuste[];
  modo: 'reporte' | 'busqueda';
  criterio?: string;
  total: number;
}

type Valores = Record<string, unknown>;

@Injectable({ providedIn: 'root' })
export class InventarioService extends ClienteConSesion {
  createInventario(
    datos: NuevoInventario,
    clave?: string,
  ): Observable<{ inventario: Inventario; campos: CampoInventario[] }> {
    return this.http.post<{ inventario: Inventario; campos: CampoInventario[] }>(
      ruta`inventario/create`,
      datos,
      conClave(clave),
    );
  }

  getInventariosBySucursal(sucursalId: string): Observable<{ inventarios?: Inventario[] }> {
    return this.http.get<{ inventarios?: Inventario[] }>(ruta`inventario/bySucursal/${sucursalId}`);
  }

  getOneInventario(id: string): Observable<{ inventario: Inventario }> {
    return this.http.get<{ inventario: Inventario }>(ruta`inventario/${id}`);
  }

  updateInventario(id: string, cambios: CambiosInventario): Observable<{ inventario: Inventario }> {
    return this.http.put<{ inventario: Inventario }>(ruta`inventario/update/${id}`, cambios);
  }

  deleteInventario(id: string): Observable<unknown> {
    return this.http.delete(ruta`inventario/delete/${id}`);
  }

  getCategorias(inventarioId: string): Observable<{ categorias: CategoriaInventario[] }> {
    return this.http.get<{ categorias: CategoriaInventario[] }>(ruta`inventario/${inventarioId}/categorias`);
  }

  createCategoria(inventarioId: string, nombre: string): Observable<{ categoria: CategoriaInventario }> {
    return this.http.post<{ categoria: CategoriaInventario }>(ruta`inventario/${inventarioId}/categorias`, {
      nombre,
    });
  }

  /** Active and inactive products, all at once. */
  getProductos(inventarioId: string): Observable<{ productos?: ProductoInventario[] }> {
    return this.http.get<{ productos?: ProductoInventario[] }>(ruta`inventario/${inventarioId}/productos`);
  }

  createProducto(
    inventarioId: string,
    valores: Valores,
    clave?: string,
  ): Observable<{ producto: ProductoInventario }> {
    const direccion = ruta`inventario/${inventarioId}/productos`;
    return this.http.post<{ producto: ProductoInventario }>(direccion, { valores }, conClave(clave));
  }

  /**
   * `valores` may hold only some fields; the others stay as they are. With `cambioStock` the stock of that moment changes
   * by so much, whatever `valores` says: pieces sold meanwhile stay sold.
   */
  updateProducto(
    inventarioId: string,
    productoId: string,
    valores: Valores,
    cambioStock?: number,
    clave?: string,
  ): Observable<{ producto: ProductoInventario }> {
    return this.http.put<{ producto: ProductoInventario }>(
      ruta`inventario/${inventarioId}/productos/${productoId}`,
      { valores, cambio_stock: cambioStock },
      conClave(clave),
    );
  }

  /** A product with sales or other history is kept, inactive: `desactivado` says so. */
  deleteProducto(inventarioId: string, productoId: string): Observable<{ desactivado?: boolean }> {
    return this.http.delete<{ desactivado?: boolean }>(
      ruta`inventario/${inventarioId}/productos/${productoId}`,
    );
  }

  reactivarProducto(inventarioId: string, productoId: string): Observable<unknown> {
    return this.http.post(ruta`inventario/${inventarioId}/productos/${productoId}/reactivar`, {});
  }

  updateDatosExtraProducto(
    inventarioId: string,
    productoId: string,
    datos: DatosExtraProducto,
  ): Observable<unknown> {
    return this.http.patch(ruta`inventario/${inventarioId}/productos/${productoId}/datos-extra`, datos);
  }

  getArchivosProducto(
    inventarioId: string,
    productoId: string,
  ): Observable<{ archivos: DocumentoAdjunto[] }> {
    return this.http.get<{ archivos: DocumentoAdjunto[] }>(
      ruta`inventario/${inventarioId}/productos/${productoId}/archivos`,
    );
  }

  subirArchivoProducto(
    inventarioId: string,
    productoId: string,
    archivo: File,
    categoria: CategoriaAdjunto,
    visiblePublico = false,
  ): Observable<{ documento: DocumentoAdjunto }> {
    const formulario = new FormData();
    formulario.append('archivo', archivo);
    formulario.append('categoria', categoria);
    formulario.append('visible_publico', String(visiblePublico));
    return this.http.post<{ documento: DocumentoAdjunto }>(
      ruta`inventario/${inventarioId}/productos/${productoId}/archivos`,
      formulario,
    );
  }

  eliminarArchivoProducto(inventarioId: string, productoId: string, archivoId: string): Observable<unknown> {
    return this.http.delete(ruta`inventario/${inventarioId}/productos/${productoId}/archivos/${archivoId}`);
  }

  getMovimientosProducto(
    inventarioId: string,
    productoId: string,
  ): Observable<{ movimientos: MovimientoInventario[] }> {
    return this.http.get<{ movimientos: MovimientoInventario[] }>(
      ruta`inventario/${inventarioId}/productos/${productoId}/movimientos`,
    );
  }

  getAnalisisProducto(inventarioId: string, productoId: string): Observable<{ analisis: AnalisisProducto }> {
    return this.http.get<{ analisis: AnalisisProducto }>(
      ruta`inventario/${inventarioId}/productos/${productoId}/analisis`,
    );
  }

  getVentasProducto(inventarioId: string, productoId: string): Observable<{ ventas: VentaProducto[] }> {
    return this.http.get<{ ventas: VentaProducto[] }>(
      ruta`inventario/${inventarioId}/productos/${productoId}/ventas`,
    );
  }

  getClientesProducto(inventarioId: string, productoId: string): Observable<ClientesProducto> {
    return this.http.get<ClientesProducto>(ruta`inventario/${inventarioId}/productos/${productoId}/clientes`);
  }

  getProveedoresProducto(inventarioId: string, productoId: string): Observable<ProveedoresProducto> {
    return this.http.get<ProveedoresProducto>(
      ruta`inventario/${inventarioId}/productos/${productoId}/proveedores`,
    );
  }

  /** Days as "yyyy-MM-dd", both included; an empty one leaves its side open. */
  getVentasPorProducto(
    inventarioId: string,
    fechaInicio?: string,
    fechaFin?: string,
  ): Observable<VentasPorProducto> {
    return this.http.get<VentasPorProducto>(ruta`inventario/${inventarioId}/ventas-por-producto`, {
      params: consulta({ fecha_inicio: fechaInicio, fecha_fin: fechaFin }),
    });
  }

  /** Reads a workbook and proposes what each column holds; nothing is stored. */
  analizarExcelInventario(archivo: File): Observable<AnalisisExcel> {
    const formulario = new FormData();
    formulario.append('archivo', archivo);
    return this.http.post<AnalisisExcel>(ruta`inventario/importar-excel/analizar`, formulario);
  }

  /** Makes an inventory with its fields and products, all or nothing. */
  confirmarImportacionExcel(datos: ImportacionExcel, clave?: string): Observable<ResultadoImportacionExcel> {
    return this.http.post<ResultadoImportacionExcel>(
      ruta`inventario/importar-excel/confirmar`,
      datos,
      conClave(clave),
    );
  }

  getProductosAjuste(inventarioId: string, busqueda: BusquedaAjuste = {}): Observable<Partial<PaginaAjuste>> {
    const { q, page = 1, pageSize = 20, todos } = busqueda;
    return this.http.get<Partial<PaginaAjuste>>(ruta`inventario/${inventarioId}/productos/ajuste`, {
      params: consulta({ page, pageSize, q, todos: todos || undefined }),
    });
  }
}
