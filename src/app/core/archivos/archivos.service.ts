import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';

export interface ArchivoSubido {
  url: string;
  /** What the storage calls the file; needed to delete it. */
  key: string;
}

/** Files of every kind, videos included. A 501 means that the server has no storage configured. */
@Injectable({ providedIn: 'root' })
export class ArchivosService {
  readonly #http = inject(HttpClient);

  subirImagen(archivo: File, carpeta = 'inventario/productos'): Observable<ArchivoSubido> {
    const formulario = new FormData();
    formulario.append('archivo', archivo);
    formulario.append('carpeta', carpeta);
    return this.#http.post<ArchivoSubido>(ruta`archivos/upload`, formulario);
  }

  /** By its key when there is one, else by its address. */
  eliminarImagen({ key, url }: Partial<ArchivoSubido>): Observable<unknown> {
    const params: Record<string, string> = key ? { key } : url ? { url } : {};
    return this.#http.delete(ruta`archivos`, { params });
  }

  /** A remote image by way of the server, so that it can be drawn into an exported picture. */
  async obtenerComoDataUrl(url: string): Promise<string> {
    const imagen = await firstValueFrom(
      this.#http.get(ruta`archivos/proxy-imagen`, { params: { url }, responseType: 'blob' }),
    );
    return new Promise((resuelve, rechaza) => {
      const lector = new FileReader();
      lector.onload = () => resuelve(lector.result as string);
      lector.onerror = () => rechaza(new Error('No se pudo procesar la imagen remota.'));
      lector.readAsDataURL(imagen);
    });
  }
}
