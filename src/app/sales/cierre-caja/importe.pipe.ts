import { Pipe } from '@angular/core';
import type { PipeTransform } from '@angular/core';
import { importe } from './cierre-caja-reglas';

@Pipe({ name: 'importe' })
export class ImportePipe implements PipeTransform {
  transform(monto: number | null | undefined, moneda: string): string {
    return importe(monto, moneda);
  }
}
