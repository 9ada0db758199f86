import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { SucursalesComponent } from '../../core/sucursal/sucursales.component';
import { BarraListaComponent } from '../../core/ui/barra-lista.component';
import type { Lista } from '../../core/ui/lista';
import { SegmentosComponent } from '../../core/ui/segmentos.component';
import type { Segmento } from '../../core/ui/segmentos.component';
import type { FiltrosDocumento } from './filtros-documentos';

/** Over a list of quotes or orders: its states, its search and the branches, side by side where there is room. */
@Component({
  selector: 'app-filtros-documentos',
  imports: [BarraListaComponent, SegmentosComponent, SucursalesComponent, TranslatePipe],
  template: `
    <app-segmentos
      pildoras
      class="mb-2 block shrink-0"
      [etiqueta]="'APP.UI.FILTROS' | translate"
      [opciones]="estados()"
      [value]="lista().filtros().estado"
      (valueChange)="filtrar({ estado: $event })"
    />
    <app-barra-lista class="min-w-0 flex-1 @min-[69rem]:flex-nowrap" [lista]="lista()" [buscar]="buscar()">
      <select
        class="entrada @min-[69rem]:w-50! @min-[69rem]:flex-none!"
        [attr.aria-label]="rotuloSucursal()"
        [appSucursales]="sucursales()"
        [ninguna]="todasSucursales()"
        [elegida]="lista().filtros().sucursal"
        (elegidaChange)="filtrar({ sucursal: $event })"
      ></select>
    </app-barra-lista>
  `,
  host: { class: 'block @min-[69rem]:flex @min-[69rem]:gap-3' },
})
export class FiltrosDocumentosComponent {
  readonly lista = input.required<Pick<Lista<unknown, FiltrosDocumento>, 'busqueda' | 'filtros'>>();
  readonly estados = input.required<readonly Segmento[]>();
  readonly buscar = input.required<string>();
  readonly sucursales = input.required<readonly Sucursal[]>();
  readonly rotuloSucursal = input.required<string>();
  readonly todasSucursales = input.required<string>();

  protected filtrar(cambio: Partial<FiltrosDocumento>): void {
    this.lista().filtros.update((filtros) => ({ ...filtros, ...cambio }));
  }
}
