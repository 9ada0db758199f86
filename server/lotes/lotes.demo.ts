import type { Demo } from '../db/azar.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { buscarProducto, stockDe } from '../inventario/existencias.ts';
import { productos } from '../inventario/inventario.datos.ts';
import { lotes } from './lotes.datos.ts';

/** What goes off on the shelf. */
const CADUCAN = /^(Silicón|Sellador|Pegamento|Cemento|Mortero|Adhesivo|Impermeabilizante)/;
/** Days until each lot expires: one has, one is about to, the others have time. */
const PLAZOS = [-9, 18, 65, 240];

/** Lots with expiry dates; part of the stock is still in none. */
export function sembrar({ db, azar, hoy }: Demo): void {
  const dia = diaLocal(hoy);
  for (const { id, empresa_id, valores } of productos(db).lista('emp-demo', { donde: { activo: 1 } })) {
    const hallado = buscarProducto(db, empresa_id, id)!;
    const stock = stockDe(hallado);
    if (!CADUCAN.test(String(valores['Nombre del producto'])) || stock < 12) continue;
    productos(db).guardar({ ...hallado.producto, usa_lotes: true });
    const desde = azar.entero(0, 2);
    for (const [i, plazo] of PLAZOS.slice(desde, desde + 2 + azar.entero(0, 1)).entries()) {
      lotes(db).guardar({
        id: `${id}-lote-${i + 1}`,
        empresa_id,
        producto_id: id,
        folio: `Lote ${String.fromCharCode(65 + i)}`,
        cantidad: Math.floor(stock / 4),
        fecha_caducidad: sumarDias(dia, plazo + azar.entero(0, 6)),
      });
    }
  }
}
