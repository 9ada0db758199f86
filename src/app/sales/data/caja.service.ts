import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { conClave } from '../../core/http/intento';
import { conNumeros } from '../../core/http/numeros';
import { ruta } from '../../core/http/ruta';
import type { AperturaCaja, ConteoCaja, FiltrosTurnos, RetiroCaja, TurnoCaja } from './turno-caja';

const importes = <T>() =>
  conNumeros<T>('monto_apertura', 'monto_cierre', 'monto_esperado', 'diferencia', 'monto');

@Injectable({ providedIn: 'root' })
export class CajaService {
  readonly #http = inject(HttpClient);

  /** The branch's open shift, of today or of an earlier day. */
  getTurnoActivo(sucursalId: string): Observable<{ turno: TurnoCaja | null }> {
    return this.#http
      .get<{ turno: TurnoCaja | null }>(ruta`caja/activo`, { params: consulta({ sucursal_id: sucursalId }) })
      .pipe(importes());
  }

  getSucursalesConCajaAbierta(): Observable<{ sucursales: { id: string }[] }> {
    return this.#http.get<{ sucursales: { id: string }[] }>(ruta`caja/mis-sucursales-con-turno`);
  }

  getTurnos(sucursalId: string, filtros: FiltrosTurnos = {}): Observable<{ turnos: TurnoCaja[] }> {
    const { estado, usuario_id, fecha_inicio, fecha_fin } = filtros;
    return this.#http
      .get<{ turnos: TurnoCaja[] }>(ruta`caja/turnos/${sucursalId}`, {
        params: consulta({ estado, usuario_id, fecha_inicio, fecha_fin }),
      })
      .pipe(importes());
  }

  /** A refusal may name in `turno_id` the shift that is still open. */
  abrirTurno(datos: AperturaCaja, clave?: string): Observable<{ turno: TurnoCaja }> {
    return this.#http.post<{ turno: TurnoCaja }>(ruta`caja/abrir`, datos, conClave(clave)).pipe(importes());
  }

  cerrarTurno(turnoId: string, datos: ConteoCaja, clave?: string): Observable<{ turno: TurnoCaja }> {
    return this.#http
      .patch<{ turno: TurnoCaja }>(ruta`caja/${turnoId}/cerrar`, datos, conClave(clave))
      .pipe(importes());
  }

  listarRetiros(turnoId: string): Observable<{ retiros: RetiroCaja[] }> {
    return this.#http.get<{ retiros: RetiroCaja[] }>(ruta`caja/${turnoId}/retiros`).pipe(importes());
  }

  registrarRetiro(
    turnoId: string,
    datos: { monto: number; motivo?: string },
    clave?: string,
  ): Observable<unknown> {
    return this.#http.post(ruta`caja/${turnoId}/retiros`, datos, conClave(clave));
  }
}
