import Type from 'typebox';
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
export const CAMPOS_LINEA = {
  ...CAMPOS_ARTICULO,
  cantidad: Type.Number({ exclusiveMinimum: 0, maximum: 1e9 }),
  precio_unitario: Type.Number({ minimum: 0, maximum: 1e9 }),
  iva_pct: Type.Number({ minimum: 0, maximum: 100 }),
};
