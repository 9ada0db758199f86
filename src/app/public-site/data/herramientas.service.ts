/*
 * Stores and fetches designs of the PDF editor, passing each answer through `medidas` for the
 * page's width and height. A design is fetched by its public token.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { conNumeros } from '../../core/http/numeros';
import { ruta } from '../../core/http/ruta';
import type { DisenoPdf, NuevoDiseno } from './diseno-pdf';

/**
 * A function and not a constant, so that each pipe infers its own type.
 */
const medidas = <T>() => conNumeros<T>('ancho_pt', 'alto_pt');

@Injectable({ providedIn: 'root' })
export class HerramientasService {
  readonly #http = inject(HttpClient);

  guardarDiseno(diseno: NuevoDiseno): Observable<{ diseno: DisenoPdf }> {
    return this.#http.put<{ diseno: DisenoPdf }>(ruta`herramientas/pdf`, diseno).pipe(medidas());
  }

  obtenerDiseno(token: string): Observable<{ diseno: DisenoPdf }> {
    return this.#http.get<{ diseno: DisenoPdf }>(ruta`herramientas/pdf/${token}`).pipe(medidas());
  }
}
