import type { ContactoCliente, DireccionCliente } from './cliente.ts';

/** A customer's addresses, and in one flat list the telephones and e-mail addresses at each. */
export interface LibretaCliente {
  direcciones: DireccionCliente[];
  contactos: ContactoCliente[];
}

/** Which of the list is the default: the one with this id, else the one marked so far, else the first. */
const predeterminado = <T extends { id: string }>(
  lista: readonly T[],
  marcado: (uno: T) => boolean,
  id?: string,
): string | undefined => (lista.find((uno) => uno.id === id) ?? lista.find(marcado) ?? lista[0])?.id;

/**
 * The same with one default address and one default contact of each kind, as long as there are any. `elegido` is the
 * address or contact that becomes a default.
 */
export function conPredeterminados<T extends LibretaCliente>(libreta: T, elegido?: string): T {
  const direccion = predeterminado(libreta.direcciones, (una) => una.es_predeterminada, elegido);
  const contacto = (tipo: ContactoCliente['tipo']) =>
    predeterminado(
      libreta.contactos.filter((uno) => uno.tipo === tipo),
      (uno) => uno.es_predeterminado,
      elegido,
    );
  const contactos = { correo: contacto('correo'), telefono: contacto('telefono') };
  return {
    ...libreta,
    direcciones: libreta.direcciones.map((una) => ({ ...una, es_predeterminada: una.id === direccion })),
    contactos: libreta.contactos.map((uno) => ({
      ...uno,
      es_predeterminado: uno.id === contactos[uno.tipo],
    })),
  };
}
