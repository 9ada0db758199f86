import Type from 'typebox';
import type { Static } from 'typebox';
import { anulable } from '../http/anulable.ts';

const Texto = Type.Optional(anulable(Type.String({ maxLength: 4000 })));

/** What any document's line says of the thing that it is about. */
export const CAMPOS_ARTICULO = {
  tipo: Type.Union([Type.Literal('producto'), Type.Literal('servicio')]),
  inventario_id: Type.Optional(anulable(Type.String())),
  nombre: Texto,
  descripcion: Texto,
  unidad: Texto,
  clave_prod_serv: Texto,
  clave_unidad: Texto,
};

/** A line of a quote or an order. */
export const LineaDocumento = Type.Object({
  ...CAMPOS_ARTICULO,
  cantidad: Type.Number({ exclusiveMinimum: 0, maximum: 1e9 }),
  precio_unitario: Type.Number({ minimum: 0, maximum: 1e9 }),
  iva_pct: Type.Number({ minimum: 0, maximum: 100 }),
});

/** What a line keeps as it was written. */
export const escritoEn = (linea: Static<typeof LineaDocumento>) => ({
  tipo: linea.tipo,
  descripcion: linea.descripcion || null,
  unidad: linea.unidad || null,
  clave_prod_serv: linea.clave_prod_serv || null,
  clave_unidad: linea.clave_unidad || null,
  cantidad: linea.cantidad,
  precio_unitario: linea.precio_unitario,
  iva_pct: linea.iva_pct,
});
