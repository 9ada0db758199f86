import { computed, inject, linkedSignal } from '@angular/core';
import type { Signal } from '@angular/core';
import { catchError, map, of } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import type { SaldoCredito } from '../data/cuenta-por-cobrar';
import { CuentasPorCobrarService } from '../data/cuentas-por-cobrar.service';

/** Whether the document's customer may owe its amount, in its currency. */
export function creditoCliente(clienteId: Signal<string>, moneda: Signal<string>) {
  const cuentas = inject(CuentasPorCobrarService);
  /** The balance in each currency; null while it is on its way. */
  const saldos = lectura<string, SaldoCredito[] | null>({
    de: () => clienteId() || undefined,
    pide: (id) =>
      cuentas.getSaldoCliente(id).pipe(
        map((r) => r.saldos),
        catchError(() => of([])),
      ),
    inicial: null,
  }).valor;
  const noDisponible = computed(() => {
    if (!clienteId()) return true;
    const todos = saldos();
    if (!todos) return false;
    const saldo = todos.find((uno) => uno.moneda === moneda());
    return !saldo || saldo.tipo === 'suspendido';
  });
  /** The box itself; it goes off as soon as the customer, or the currency, has no credit. */
  const elegido = linkedSignal<boolean, boolean>({
    source: noDisponible,
    computation: (sinCredito, previo) => !sinCredito && (previo?.value ?? false),
  });
  return { saldos, noDisponible, elegido };
}
