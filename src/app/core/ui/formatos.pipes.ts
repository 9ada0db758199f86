import { Pipe } from '@angular/core';
import type { PipeTransform } from '@angular/core';
import { dinero, formatFecha, formatFechaHora } from './formatos';

@Pipe({ name: 'dinero' })
export class DineroPipe implements PipeTransform {
  transform(value: number | string | null | undefined, moneda?: string | null): string {
    return dinero(value, moneda);
  }
}

/** The calendar day; "—" without one. */
@Pipe({ name: 'fecha' })
export class FechaPipe implements PipeTransform {
  transform(value: Date | string | null | undefined): string {
    return (value && formatFecha(value)) || '—';
  }
}

@Pipe({ name: 'fechaHora' })
export class FechaHoraPipe implements PipeTransform {
  transform(value: Date | string | null | undefined): string {
    return (value && formatFechaHora(value)) || '—';
  }
}
