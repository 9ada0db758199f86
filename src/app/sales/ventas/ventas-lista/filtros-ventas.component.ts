import { Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BarraListaComponent } from '../../../core/ui/barra-lista.component';
import { SegmentosComponent } from '../../../core/ui/segmentos.component';
import { VentasStore } from '../ventas.store';
import { VentasListaStore } from './ventas-lista.store';
import { SucursalesComponent } from '../../../core/sucursal/sucursales.component';

/** Search, state and branch; on phones also the states one looks for most, a tap away. */
@Component({
  selector: 'app-filtros-ventas',
  imports: [SucursalesComponent, BarraListaComponent, SegmentosComponent, TranslatePipe],
  templateUrl: './filtros-ventas.component.html',
})
export class FiltrosVentasComponent {
  readonly #textos = inject(TranslateService);
  protected readonly ventas = inject(VentasStore);
  protected readonly lista = inject(VentasListaStore).lista;
  protected readonly filtros = this.lista.filtros;

  protected readonly estados = [
    ['', 'VENTAS.FILTER_ALL'],
    ['borrador', 'VENTAS.STATE_DRAFT'],
    ['confirmada', 'VENTAS.STATE_CONFIRMED'],
    ['pagada', 'VENTAS.STATE_PAID'],
    ['cancelada', 'VENTAS.STATE_CANCELLED'],
    ['devuelta', 'VENTAS.STATE_RETURNED'],
  ].map(([id, clave]) => ({ id, texto: this.#textos.instant(clave) as string }));
  protected readonly rapidos = ['', 'confirmada', 'borrador'].map((id) =>
    this.estados.find((estado) => estado.id === id)!,
  );

  protected filtrar(cambio: { estado: string } | { sucursal: string }): void {
    this.filtros.update((filtros) => ({ ...filtros, ...cambio }));
  }
}
