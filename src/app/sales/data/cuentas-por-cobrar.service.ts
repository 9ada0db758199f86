import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { conClave } from '../../core/http/intento';
import { conNumeros } from '../../core/http/numeros';
import { ruta } from '../../core/http/ruta';
import type {
  Abono,
  AbonoReporte,
  CuentaPorCobrar,
  DocumentoCxc,
  FiltrosAbonos,
  NuevoAbono,
  ResumenCxcCliente,
  SaldoCredito,
} from './cuenta-por-cobrar';

const importes = <T>() => conNumeros<T>('limite_credito', 'saldo_pendiente', 'saldo_vencido', 'monto');

@Injectable({ providedIn: 'root' })
export class CuentasPorCobrarService {
  readonly #http = inject(HttpClient);

  /** One balance per credit condition of the customer. */
  getSaldoCliente(clienteId: string): Observable<{ saldos: SaldoCredito[] }> {
    return this.#http
      .get<{ saldos: SaldoCredito[] }>(ruta`cuentas-por-cobrar/cliente/${clienteId}/saldo`)
      .pipe(importes());
  }

  getCuentaPorDocumento(
    tipo: string,
    documentoId: string,
  ): Observable<{ cuenta: CuentaPorCobrar; abonos: Abono[] }> {
    return this.#http
      .get<{ cuenta: CuentaPorCobrar; abonos: Abono[] }>(ruta`cuentas-por-cobrar/${tipo}/${documentoId}`)
      .pipe(importes());
  }

  registrarAbono(tipo: string, documentoId: string, abono: NuevoAbono, clave?: string): Observable<unknown> {
    return this.#http.post(ruta`cuentas-por-cobrar/${tipo}/${documentoId}/abonos`, abono, conClave(clave));
  }

  getReporte(): Observable<{ resumen?: ResumenCxcCliente[]; documentos?: DocumentoCxc[] }> {
    return this.#http
      .get<{ resumen?: ResumenCxcCliente[]; documentos?: DocumentoCxc[] }>(ruta`cuentas-por-cobrar/reporte`)
      .pipe(importes());
  }

  getReporteAbonos(filtros: FiltrosAbonos = {}): Observable<{ abonos?: AbonoReporte[] }> {
    const { fecha_inicio, fecha_fin, sucursal_id } = filtros;
    return this.#http
      .get<{ abonos?: AbonoReporte[] }>(ruta`cuentas-por-cobrar/reporte/abonos`, {
        params: consulta({ fecha_inicio, fecha_fin, sucursal_id }),
      })
      .pipe(importes());
  }
}
