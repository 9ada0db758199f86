import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EsqueletoComponent } from '../../../core/ui/esqueleto.component';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { VentasStore } from '../ventas.store';
import { VentasListaStore } from './ventas-lista.store';

/** Today's figures, of the user's own sales or of everybody's. */
@Component({
  selector: 'app-cifras-hoy',
  imports: [DineroPipe, EsqueletoComponent, IconoComponent, TranslatePipe],
  templateUrl: './cifras-hoy.component.html',
})
export class CifrasHoyComponent {
  readonly #ventas = inject(VentasStore);
  protected readonly lista = inject(VentasListaStore);

  protected readonly cargando = computed(
    () => this.#ventas.ventas.cargando() && !this.#ventas.ventas.valor().length,
  );
  protected readonly alcances = computed(() => [
    { id: 'propio' as const, texto: 'VENTAS.KPI_SCOPE_MINE', icono: 'person', bloqueado: false },
    {
      id: 'todo' as const,
      texto: 'VENTAS.KPI_SCOPE_ALL',
      icono: this.lista.puedeVerTodo() ? 'storefront' : 'lock',
      bloqueado: !this.lista.puedeVerTodo(),
    },
  ]);
  protected readonly tarjetas = computed(() => {
    const c = this.lista.cifras();
    return [
      { titulo: 'VENTAS.KPI_SALES_TODAY', icono: 'receipt_long', cuenta: c.ventas, monto: c.vendido },
      { titulo: 'VENTAS.KPI_COLLECTED_TODAY', icono: 'payments', monto: c.cobrado },
      {
        titulo: 'VENTAS.KPI_CREDIT_PENDING_TODAY',
        icono: 'schedule',
        monto: c.creditoPendiente,
        creditos: c.creditos,
      },
      { titulo: 'VENTAS.KPI_AVG_TICKET_TODAY', icono: 'trending_up', monto: c.ticketPromedio },
    ];
  });
}
