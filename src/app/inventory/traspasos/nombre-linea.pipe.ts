/*
 * Gives templates the display name of a transfer line, taken from the snapshot stored with the
 * line and not from the product as it is now. The rule itself lives in `nombreArticulo`; this pipe
 * only adds the translated fallback.
 */
import { Pipe, inject } from '@angular/core';
import type { PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { LineaTraspaso } from '../data/traspaso';
import { nombreArticulo } from './traspaso-reglas';

/** What the item was called when the transfer was made. */
@Pipe({ name: 'nombreLinea' })
export class NombreLineaPipe implements PipeTransform {
  readonly #textos = inject(TranslateService);

  transform({ snapshot_origen }: Pick<LineaTraspaso, 'snapshot_origen'>): string {
    return nombreArticulo(snapshot_origen, this.#textos.instant('INVENTARIO.DEFAULT_PRODUCT_NAME'));
  }
}
