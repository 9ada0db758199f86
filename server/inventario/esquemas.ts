/*
 * Describes what a request may send for an inventory and its fields, with separate shapes for
 * creating and changing.
 */
import Type from 'typebox';
import { anulable } from '../http/anulable.ts';

/**
 * The key may be absent, and an empty text passes.
 */
const texto = (maxLength: number) => Type.Optional(Type.String({ maxLength }));

export const Campo = Type.Object({
  nombre: Type.String({ maxLength: 100 }),
  tipo: Type.Enum(['texto', 'numero', 'moneda', 'fecha', 'booleano', 'lista']),
  requerido: Type.Boolean({ default: false }),
  es_base: Type.Boolean({ default: false }),
  visible_online: Type.Boolean({ default: false }),
  catalogo_relacionado_id: Type.Optional(anulable(Type.String())),
  catalogo_relacionado_campo_texto: Type.Optional(anulable(Type.String())),
});

export const Datos = Type.Object({
  nombre: Type.String({ maxLength: 200 }),
  descripcion: texto(1000),
  direccion: texto(500),
  moneda: Type.String({ pattern: '^[A-Z]{3}$', default: 'MXN' }),
  publicar_internet: Type.Boolean({ default: false }),
});

/**
 * Every key is optional and has no default, unlike in `Datos`: a default would fill in a key the
 * request left out and overwrite the stored value.
 */
export const Cambios = Type.Object({
  nombre: texto(200),
  descripcion: texto(1000),
  direccion: texto(500),
  moneda: Type.Optional(Type.String({ pattern: '^[A-Z]{3}$' })),
  publicar_internet: Type.Optional(Type.Boolean()),
  nivel_funnel: Type.Optional(Type.Enum(['solo_whatsapp', 'carrito_cotizacion', 'funnel_completo'])),
  numero_whatsapp_id: Type.Optional(anulable(Type.String())),
});
