/*
 * Lists the stock movements of the open product as a table, with a card layout for the rows as
 * well. The rows come from a reading in ProductoDetalleStore, wrapped as a local list, so nothing
 * is asked of the server here. Column heads are built in code and the cells are tied to them by id
 * in the template. Two helpers turn the type and the direction of a row into translation keys,
 * which the template then translates.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { DineroPipe, FechaHoraPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { listaLocal } from '../../../core/ui/lista';
import { TABLA } from '../../../core/ui/tabla';
import type { MovimientoInventario } from '../../data/inventario';
import { ProductoDetalleStore } from './producto-detalle.store';

/** Everything that came in and went out. */
@Component({
  selector: 'app-movimientos-producto',
  imports: [DineroPipe, EtiquetaComponent, FechaHoraPipe, IconoComponent, TABLA, TranslatePipe],
  template: `
    <app-tabla
      [titulo]="'INVENTARIO.TAB_MOVEMENTS' | translate"
      [lista]="lista"
      [columnas]="columnas()"
      [vacio]="{ icono: 'swap_horiz', titulo: 'INVENTARIO.DETAIL_NO_MOVEMENTS' | translate }"
    >
      <ng-template appCelda="created_at" [de]="lista.filas()" let-fila>{{
        fila.created_at | fechaHora
      }}</ng-template>
      <ng-template appCelda="tipo" [de]="lista.filas()" let-fila>{{ origen(fila) | translate }}</ng-template>
      <ng-template appCelda="direccion" [de]="lista.filas()" let-fila>
        <app-etiqueta [tono]="fila.direccion === 'salida' ? 'peligro' : 'exito'">{{
          direccion(fila) | translate
        }}</app-etiqueta>
      </ng-template>
      <ng-template appCelda="valor" [de]="lista.filas()" let-fila>{{
        fila.valor | dinero: fila.moneda
      }}</ng-template>
      <ng-template appCelda="pagada" [de]="lista.filas()" let-fila>
        @if (fila.tipo === 'venta') {
          <app-icono
            class="text-lg"
            [class]="fila.pagada ? 'text-exito' : 'text-tinta-suave'"
            [nombre]="fila.pagada ? 'check_circle' : 'schedule'"
          />
          <span class="sr-only">{{
            (fila.pagada ? 'INVENTARIO.BOOL_YES' : 'INVENTARIO.BOOL_NO') | translate
          }}</span>
        } @else {
          —
        }
      </ng-template>
      <ng-template appTarjeta [de]="lista.filas()" let-fila>
        <app-renglon>
          <span titulo>{{ origen(fila) | translate }}</span>
          <span valor>{{ fila.direccion === 'salida' ? '−' : '+' }}{{ fila.cantidad }}</span>
          <span detalle>{{ fila.created_at | fechaHora }}</span>
          <span final>{{ fila.valor | dinero: fila.moneda }}</span>
        </app-renglon>
      </ng-template>
    </app-tabla>
  `,
})
export class MovimientosProductoComponent {
  readonly #textos = inject(TranslateService);
  /**
   * The store starts this reading once 'movimientos' has been opened through setTab; until then
   * the list has the initial empty value.
   */
  protected readonly lista = listaLocal(inject(ProductoDetalleStore).movimientos);
  /**
   * The ids have to match the appCelda names in the template. 'cantidad' has no cell template
   * there, so showing it is left to the table.
   */
  protected readonly columnas = computed(() => {
    // instant answers at once, so the translations must be loaded by then; otherwise ngx-translate
    // gives back the key itself.
    const titulo = (clave: string) => this.#textos.instant(`INVENTARIO.DETAIL_TABLE_${clave}`) as string;
    return [
      { id: 'created_at', titulo: titulo('DATE') },
      { id: 'tipo', titulo: titulo('ORIGIN') },
      { id: 'direccion', titulo: titulo('DIRECTION') },
      { id: 'cantidad', titulo: titulo('QUANTITY'), alineacion: 'fin' as const },
      { id: 'valor', titulo: titulo('VALUE'), alineacion: 'fin' as const },
      { id: 'pagada', titulo: titulo('PAID') },
    ];
  });

  /**
   * Gives a key and not a text: 'venta' becomes 'INVENTARIO.DETAIL_MOV_ORIGIN_VENTA'. A new tipo
   * needs its own entry in the translations, as there is no fallback here.
   */
  protected origen({ tipo }: MovimientoInventario): string {
    return `INVENTARIO.DETAIL_MOV_ORIGIN_${tipo.toUpperCase()}`;
  }

  /**
   * Just 'salida' counts as out and any other value as in. The template makes the same split for
   * the tone and the sign, so the three have to change together.
   */
  protected direccion({ direccion }: MovimientoInventario): string {
    return `INVENTARIO.DETAIL_MOV_${direccion === 'salida' ? 'OUT' : 'IN'}`;
  }
}
