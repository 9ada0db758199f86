import { randomUUID } from 'node:crypto';
import type { CondicionCredito, NuevaCondicionCredito } from '../../src/app/customers/data/cliente.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import type { ClienteGuardado } from './cliente.datos.ts';

/** Every customer may buy in cash. */
export const contado = (): CondicionCredito => ({
  id: randomUUID(),
  tipo: 'contado',
  limite_credito: 0,
  plazo_pago: null,
});

export function exigirLimite(limite: number | null | undefined): number {
  if (!limite || limite < 0) throw new Rechazo(400, 'El límite de crédito debe ser mayor a 0.');
  return limite;
}

/** One block for the whole customer, one credit for each currency; everything else is a change of one of these. */
export function agregarCondicion(cliente: ClienteGuardado, nueva: NuevaCondicionCredito): ClienteGuardado {
  const { tipo, moneda } = nueva;
  const { condiciones } = cliente;
  const con = (condicion: CondicionCredito) => ({ ...cliente, condiciones: [...condiciones, condicion] });
  if (tipo === 'bloqueado') {
    if (condiciones.some((una) => una.tipo === 'bloqueado')) {
      throw new Rechazo(409, 'Este cliente ya está bloqueado.');
    }
    return con({ id: randomUUID(), tipo, limite_credito: 0, plazo_pago: null });
  }
  if (tipo !== 'vigente') throw new Rechazo(400, 'Solo se agregan créditos vigentes o bloqueos.');
  if (!moneda) throw new Rechazo(400, 'Elige la moneda del crédito.');
  if (condiciones.some((una) => una.moneda === moneda)) {
    throw new Rechazo(409, `Este cliente ya tiene un crédito en ${moneda}.`);
  }
  const limite_credito = exigirLimite(nueva.limite_credito);
  return con({ id: randomUUID(), tipo, moneda, limite_credito, plazo_pago: nueva.plazo_pago ?? null });
}

export function cambiarCondicion(
  cliente: ClienteGuardado,
  id: string,
  cambios: Partial<Pick<CondicionCredito, 'tipo' | 'plazo_pago' | 'limite_credito'>>,
): ClienteGuardado {
  const condicion = existente(
    cliente.condiciones.find((una) => una.id === id),
    'No encontramos esa condición de crédito.',
  );
  if (!condicion.moneda) throw new Rechazo(409, 'Esa condición no se puede cambiar.');
  return {
    ...cliente,
    condiciones: cliente.condiciones.map((una) => (una.id === id ? { ...una, ...cambios } : una)),
  };
}
