import { Pipe } from '@angular/core';
import type { PipeTransform } from '@angular/core';
import { dinero, fechaLocal, formatFecha, formatFechaHora } from './formatos';

const leer = (value: Date | string): Date => (typeof value === 'string' ? fechaLocal(value) : value);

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
    return (value && formatFecha(leer(value))) || '—';
  }
}

@Pipe({ name: 'fechaHora' })
export class FechaHoraPipe implements PipeTransform {
  transform(value: Date | string | null | undefined): string {
    return (value && formatFechaHora(leer(value))) || '—';
  }
}
