import Type from 'typebox';
import { PLAZOS_PAGO } from '../../src/app/customers/data/cliente.ts';

/** Whoever picks customers reads them: sales, quotes, projects, the calendar. */
export const LECTORES = [
  'cli.ver',
  'ventas.ver',
  'ventas.crear',
  'cot.ver',
  'cot.crear',
  'proy.ver',
  'calendario.ver',
];

const texto = (maxLength = 300) => Type.Optional(Type.String({ maxLength }));

export const TipoContacto = Type.Union([Type.Literal('telefono'), Type.Literal('correo')]);

export const NuevaCondicion = Type.Object({
  tipo: Type.Union(
    (['contado', 'vigente', 'suspendido', 'bloqueado'] as const).map((tipo) => Type.Literal(tipo)),
  ),
  moneda: Type.Optional(Type.String({ pattern: '^[A-Z]{3}$' })),
  limite_credito: Type.Number({ default: 0 }),
  plazo_pago: Type.Optional(Type.Union(PLAZOS_PAGO.map((plazo) => Type.Literal(plazo)))),
});

export const NuevaDireccion = Type.Object({
  etiqueta: texto(100),
  direccion: Type.String({ maxLength: 500 }),
});

export const NuevoContacto = Type.Object({ tipo: TipoContacto, valor: Type.String({ maxLength: 254 }) });

export const Datos = Type.Object({
  nombre: Type.String({ maxLength: 300 }),
  tipo_persona: Type.Union([Type.Literal('moral'), Type.Literal('fisica')], { default: 'moral' }),
  pais: texto(3),
  rfc: texto(20),
  razon_social_sat: texto(),
  regimen_fiscal: texto(10),
  codigo_postal_sat: texto(10),
  uso_cfdi: texto(10),
  notas: texto(5000),
});

export const Alta = Type.Object({
  ...Datos.properties,
  direcciones: Type.Array(
    Type.Object({
      ...NuevaDireccion.properties,
      es_predeterminada: Type.Boolean({ default: false }),
      contactos: Type.Array(
        Type.Object({ ...NuevoContacto.properties, es_predeterminado: Type.Boolean({ default: false }) }),
        { default: [], maxItems: 100 },
      ),
    }),
    { default: [], maxItems: 100 },
  ),
  condiciones_credito: Type.Array(NuevaCondicion, { default: [], maxItems: 50 }),
});
