import { map } from 'rxjs';
import type { MonoTypeOperatorFunction } from 'rxjs';

function convertir(valor: unknown, campos: ReadonlySet<string>): void {
  if (valor === null || typeof valor !== 'object') return;
  const registro = valor as Record<string, unknown>;
  for (const [clave, dato] of Object.entries(registro)) {
    if (typeof dato === 'string' && dato !== '' && campos.has(clave)) registro[clave] = Number(dato);
    else convertir(dato, campos);
  }
}

/** Servers may send amounts as text; behind this operator the named members of an answer are numbers. */
export function conNumeros<T>(...campos: string[]): MonoTypeOperatorFunction<T> {
  const nombres = new Set(campos);
  return map((respuesta) => {
    convertir(respuesta, nombres);
    return respuesta;
  });
}
