import { HttpClient, HttpEventType, HttpResponse, provideHttpClient, withXhr } from '@angular/common/http';
import type { HttpEvent } from '@angular/common/http';
import { EnvironmentInjector, Injectable, createEnvironmentInjector, inject } from '@angular/core';
import { filter, map } from 'rxjs';
import type { Observable } from 'rxjs';
import { interceptores } from '../http/interceptores';

/** How far an upload is, in per cent, and in the end what the server answered. */
export interface Subida<T> {
  avance: number;
  respuesta?: T;
}

/** Sends files and tells how far they are, which only the older kind of request can. */
@Injectable({ providedIn: 'root' })
export class SubidasService {
  readonly #http = createEnvironmentInjector(
    [provideHttpClient(withXhr(), interceptores())],
    inject(EnvironmentInjector),
  ).get(HttpClient);

  subir<T>(direccion: string, campos: Record<string, string | Blob>): Observable<Subida<T>> {
    const formulario = new FormData();
    for (const [nombre, valor] of Object.entries(campos)) formulario.append(nombre, valor);
    return this.#http.post<T>(direccion, formulario, { observe: 'events', reportUploadProgress: true }).pipe(
      filter((evento) => evento.type === HttpEventType.UploadProgress || evento instanceof HttpResponse),
      map((evento: HttpEvent<T>) =>
        evento instanceof HttpResponse
          ? { avance: 100, respuesta: evento.body as T }
          : { avance: porCiento(evento as { loaded: number; total?: number }) },
      ),
    );
  }
}

const porCiento = ({ loaded, total }: { loaded: number; total?: number }): number =>
  total ? Math.floor((100 * loaded) / total) : 0;
