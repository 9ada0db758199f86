import type { Demo } from '../db/azar.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { tiposCambio } from './tipo-cambio.datos.ts';

/** What one dollar and one euro cost on each of the last days, up to tomorrow's UTC date. */
export function sembrar({ db, azar, hoy }: Demo): void {
  let dolar = 17.2;
  for (let hace = 45; hace >= -1; hace--) {
    dolar += (azar.numero() - 0.5) * 0.12;
    const fecha = sumarDias(diaLocal(hoy), -hace);
    for (const [moneda_dest, tasa] of [
      ['USD', dolar],
      ['EUR', dolar * 1.16],
    ] as const) {
      tiposCambio(db).guardar({
        id: `tc-${moneda_dest}-${fecha}`,
        empresa_id: 'emp-demo',
        moneda_orig: 'MXN',
        moneda_dest,
        tasa: Number(tasa.toFixed(4)),
        fecha,
      });
    }
  }
}
