import type { DatabaseSync } from 'node:sqlite';
import type {
  Cliente,
  ComentarioCliente,
  CondicionCredito,
  ContactoCliente,
  DireccionCliente,
} from '../../src/app/customers/data/cliente.ts';
import { REGIMENES, USOS_CFDI } from '../catalogos-sat/catalogos-sat.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { sin } from '../http/elegir.ts';
import { vista } from '../http/vista.ts';

type Derivados =
  'regimen_fiscal_desc' | 'uso_cfdi_desc' | 'email' | 'telefono' | 'direccion' | 'datos_fiscales_completos';

/** A customer with all that belongs to him: one document, so that lists need no further reads. */
export interface ClienteGuardado extends Omit<Cliente, Derivados>, Registro {
  direcciones: DireccionCliente[];
  contactos: ContactoCliente[];
  condiciones: CondicionCredito[];
}

export const clientes = (db: DatabaseSync) => new Coleccion<ClienteGuardado>(db, 'clientes', ['nombre']);

export type ComentarioGuardado = ComentarioCliente & Registro & { cliente_id: string };

export const comentariosCliente = (db: DatabaseSync) =>
  new Coleccion<ComentarioGuardado>(db, 'comentarios_cliente', [['cliente_id', 'created_at']]);

const de = <T extends { clave: string }>(lista: readonly T[], clave?: string) =>
  lista.find((una) => una.clave === clave);

export const LARGO_RFC = { fisica: 13, moral: 12 };

/** The default contact of a kind: a customer who has any has one. */
export const contactoDe = (cliente: ClienteGuardado, tipo: ContactoCliente['tipo']): string | undefined =>
  cliente.contactos.find((contacto) => contacto.tipo === tipo && contacto.es_predeterminado)?.valor;

export const VistaCliente = vista<Cliente>({
  id: true,
  nombre: true,
  tipo_persona: true,
  rfc: true,
  razon_social_sat: true,
  regimen_fiscal: true,
  regimen_fiscal_desc: true,
  codigo_postal_sat: true,
  uso_cfdi: true,
  uso_cfdi_desc: true,
  notas: true,
  pais: true,
  activo: true,
  es_publico_general: true,
  email: true,
  telefono: true,
  direccion: true,
  datos_fiscales_completos: true,
  portal_habilitado: true,
  portal_activo: true,
  foto_url: true,
  created_at: true,
});

/** The customer as the screens read him. */
export function verCliente(cliente: ClienteGuardado): Cliente {
  const { rfc, razon_social_sat, codigo_postal_sat, tipo_persona } = cliente;
  const regimen = de(REGIMENES, cliente.regimen_fiscal);
  const uso = de(USOS_CFDI, cliente.uso_cfdi);
  return {
    ...sin(cliente, 'empresa_id', 'direcciones', 'contactos', 'condiciones'),
    regimen_fiscal_desc: regimen?.descripcion,
    uso_cfdi_desc: uso?.descripcion,
    email: contactoDe(cliente, 'correo'),
    telefono: contactoDe(cliente, 'telefono'),
    direccion: cliente.direcciones.find(({ es_predeterminada }) => es_predeterminada)?.direccion,
    // An invoice with a regime or use of the other kind of person is refused by the SAT.
    datos_fiscales_completos: Boolean(
      rfc?.length === LARGO_RFC[tipo_persona] &&
      razon_social_sat &&
      codigo_postal_sat &&
      regimen?.[`aplica_${tipo_persona}`] &&
      uso?.[`aplica_${tipo_persona}`],
    ),
  };
}
