/*
 * Lists a customer's sales as a table or as cards, both fed by one reading that the parent owns.
 * The columns format plain text through functions, while the state cell and the card are templates
 * that use pipes and a coloured label. A click on a row emits the sale's id, and a retry reloads
 * the parent's reading.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Lectura } from '../../../core/http/lectura';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { dinero, formatFecha } from '../../../core/ui/formatos';
import { DineroPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import type { Venta } from '../../../sales/data/venta';

/**
 * Colour of the label by state. Partial makes the type admit that a state may be absent here,
 * which is why the lookup needs a fallback.
 */
const TONOS: Partial<Record<string, 'exito' | 'peligro' | 'info' | 'naranja'>> = {
  pagada: 'exito',
  cancelada: 'peligro',
  confirmada: 'info',
  devuelta: 'naranja',
};

/** A customer's sales, each a way into it. */
@Component({
  selector: 'app-compras-cliente',
  imports: [DineroPipe, EtiquetaComponent, FechaPipe, TABLA],
  template: `
    @let filas = compras().valor();
    <app-tabla
      [titulo]="titulo"
      [filas]="filas"
      [cargando]="compras().cargando()"
      [error]="compras().error()"
      [columnas]="columnas"
      [vacio]="vacio"
      (reintentar)="compras().recargar()"
      (fila)="abrir.emit($event.id)"
    >
      <ng-template appCelda="estado" [de]="filas" let-venta>
        <app-etiqueta [tono]="tono(venta.estado)">{{ venta.estado }}</app-etiqueta>
      </ng-template>
      <ng-template appTarjeta [de]="filas" let-venta>
        <app-renglon>
          <span titulo>{{ venta.folio }}</span>
          <span valor>{{ venta.total | dinero: venta.moneda }}</span>
          <span detalle>{{ venta.created_at | fecha }}</span>
          <app-etiqueta final [tono]="tono(venta.estado)">{{ venta.estado }}</app-etiqueta>
        </app-renglon>
      </ng-template>
    </app-tabla>
  `,
})
export class ComprasClienteComponent {
  readonly #textos = inject(TranslateService);
  readonly compras = input.required<Lectura<Venta[]>>();
  readonly abrir = output<string>();

  protected readonly titulo = this.#textos.instant('CLIENTES.PESTANA.compras') as string;
  /**
   * The ids 'folio' and 'total' name fields of a sale. The 'estado' column gives no valor because
   * the appCelda template of that name draws it.
   */
  protected readonly columnas: Columna<Venta>[] = [
    { id: 'folio', titulo: 'Folio' },
    {
      id: 'created_at',
      titulo: this.#textos.instant('CLIENTES.FECHA'),
      valor: ({ created_at }) => formatFecha(created_at),
    },
    { id: 'estado', titulo: this.#textos.instant('CLIENTES.ESTADO'), flexible: true },
    {
      id: 'total',
      titulo: 'Total',
      alineacion: 'fin',
      // Each total is written in its own sale's currency, so one list may mix them.
      valor: ({ total, moneda }) => dinero(total, moneda),
    },
  ];
  protected readonly vacio = {
    icono: 'point_of_sale',
    titulo: this.#textos.instant('CLIENTES.SIN_COMPRAS') as string,
  };

  /**
   * Both the table cell and the card call this, so a state looks alike in both: 'pagada' gives
   * 'exito', and a state not listed gives 'neutro'.
   */
  protected tono(estado: string) {
    return TONOS[estado] ?? 'neutro';
  }
}
