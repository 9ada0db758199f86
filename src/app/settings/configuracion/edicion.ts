import { linkedSignal } from '@angular/core';
import type { Lectura } from '../../core/http/lectura';
import { sinGuardar } from '../../core/menu/sin-guardar';

/**
 * What a tab edits: `valores` begin with what was read, and leaving asks first while they differ from what is stored. A
 * save puts what it sent into `guardados`, so that typing may go on meanwhile.
 */
export function edicion<T, V>(leido: Pick<Lectura<T>, 'valor'>, valoresDe: (leido: T) => V) {
  const valores = linkedSignal(() => valoresDe(leido.valor()));
  const guardados = linkedSignal(() => valoresDe(leido.valor()));
  sinGuardar(() => JSON.stringify(valores()) !== JSON.stringify(guardados()));
  return { valores, guardados };
}
