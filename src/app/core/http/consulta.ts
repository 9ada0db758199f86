import { HttpParams } from '@angular/common/http';

type Valor = string | number | boolean | null | undefined;

/** Query parameters in the given order, without those that are absent or empty. */
export const consulta = (filtros: object): HttpParams =>
  new HttpParams({
    fromObject: Object.fromEntries(
      Object.entries(filtros as Record<string, Valor>).filter(
        (entrada): entrada is [string, string | number | boolean] =>
          entrada[1] !== null && entrada[1] !== undefined && entrada[1] !== '',
      ),
    ),
  });
