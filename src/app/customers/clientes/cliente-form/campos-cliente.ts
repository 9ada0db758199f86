import type {
  Cliente,
  CondicionCredito,
  DatosCliente,
  NuevoCliente,
  TipoPersona,
} from '../../data/cliente.ts';
import type { LibretaCliente } from '../../data/predeterminados.ts';

/** What the form's fields hold: every one a text. A person's name is typed in three parts and stored in one. */
export interface CamposCliente extends Required<Omit<DatosCliente, 'tipo_persona'>> {
  tipo_persona: TipoPersona;
  nombrePropio: string;
  apellidoPaterno: string;
  apellidoMaterno: string;
}

export const clienteVacio = (): CamposCliente => ({
  nombre: '',
  pais: 'MEX',
  rfc: '',
  tipo_persona: 'moral',
  razon_social_sat: '',
  regimen_fiscal: '',
  codigo_postal_sat: '',
  uso_cfdi: '',
  notas: '',
  nombrePropio: '',
  apellidoPaterno: '',
  apellidoMaterno: '',
});

export function camposDe(cliente: Cliente): CamposCliente {
  const tipo_persona = cliente.tipo_persona || 'moral';
  const { nombre, pais = 'MEX', rfc = '', razon_social_sat = '', notas = '' } = cliente;
  const { regimen_fiscal = '', codigo_postal_sat = '', uso_cfdi = '' } = cliente;
  return {
    ...clienteVacio(),
    nombre,
    pais,
    rfc,
    tipo_persona,
    razon_social_sat,
    regimen_fiscal,
    codigo_postal_sat,
    uso_cfdi,
    notas,
    // A patient who has no tax data still has a name.
    nombrePropio: tipo_persona === 'fisica' ? razon_social_sat || nombre : '',
  };
}

export const LARGO_RFC: Record<TipoPersona, number> = { fisica: 13, moral: 12 };

/** What is sent of the fields. */
export function datosDe(campos: CamposCliente): DatosCliente {
  const { nombrePropio, apellidoPaterno, apellidoMaterno, ...datos } = campos;
  if (datos.tipo_persona !== 'fisica') return datos;
  const nombre = [nombrePropio, apellidoPaterno, apellidoMaterno]
    .map((parte) => parte.trim())
    .filter(Boolean)
    .join(' ');
  return { ...datos, nombre, razon_social_sat: nombre };
}

export interface Falta {
  /** Key of the sentence. */
  clave: string;
  campo?: keyof CamposCliente;
}

/** The first thing that keeps a customer from being saved; `libreta` only where it is saved with him. */
export function faltaEn(campos: CamposCliente, libreta?: LibretaCliente): Falta | null {
  const { tipo_persona, nombre, rfc = '' } = datosDe(campos);
  const esFisica = tipo_persona === 'fisica';
  if (!nombre.trim()) {
    return esFisica
      ? { clave: 'CLIENTES.FALTA_NOMBRE_FISICA', campo: 'nombrePropio' }
      : { clave: 'CLIENTES.FALTA_NOMBRE', campo: 'nombre' };
  }
  const largo = rfc.trim().length;
  if (largo && largo !== LARGO_RFC[tipo_persona]) return { clave: 'CLIENTES.RFC_NO_COINCIDE', campo: 'rfc' };
  if (libreta && !libreta.direcciones.length) return { clave: 'CLIENTES.FALTA_DIRECCION' };
  if (libreta && !libreta.contactos.length) return { clave: 'CLIENTES.FALTA_CONTACTO' };
  return null;
}

/** A new customer with the addresses and conditions that waited for him, without their ids of this screen. */
export function altaDe(
  campos: CamposCliente,
  { direcciones, contactos }: LibretaCliente,
  condiciones: readonly CondicionCredito[],
): NuevoCliente {
  return {
    ...datosDe(campos),
    direcciones: direcciones.map(({ id, etiqueta, direccion, es_predeterminada }) => ({
      ...(etiqueta && { etiqueta }),
      direccion,
      es_predeterminada,
      contactos: contactos
        .filter(({ direccion_id }) => direccion_id === id)
        .map(({ tipo, valor, es_predeterminado }) => ({ tipo, valor, es_predeterminado })),
    })),
    ...(condiciones.length > 0 && {
      condiciones_credito: condiciones.map(({ tipo, moneda, limite_credito, plazo_pago }) => ({
        tipo,
        limite_credito,
        ...(moneda && { moneda }),
        ...(plazo_pago && { plazo_pago }),
      })),
    }),
  };
}
