import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CifraComponent, CifrasComponent } from '../../../core/ui/cifras.component';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { SegmentosComponent } from '../../../core/ui/segmentos.component';
import type { Segmento } from '../../../core/ui/segmentos.component';
import { VentasStore } from '../ventas.store';
import { VentasListaStore } from './ventas-lista.store';

/** Today's figures, of the user's own sales or of everybody's. */
@Component({
  selector: 'app-cifras-hoy',
  imports: [CifraComponent, CifrasComponent, DineroPipe, SegmentosComponent, TranslatePipe],
  templateUrl: './cifras-hoy.component.html',
})
export class CifrasHoyComponent {
  readonly #ventas = inject(VentasStore);
  readonly #textos = inject(TranslateService);
  protected readonly lista = inject(VentasListaStore);

  protected readonly cargando = computed(
    () => this.#ventas.ventas.cargando() && !this.#ventas.ventas.valor().length,
  );
  protected readonly alcances = computed((): Segmento<'propio' | 'todo'>[] => {
    const todo = this.lista.puedeVerTodo();
    return [
      { id: 'propio', texto: this.#textos.instant('VENTAS.KPI_SCOPE_MINE'), icono: 'person' },
      {
        id: 'todo',
        texto: this.#textos.instant('VENTAS.KPI_SCOPE_ALL'),
        icono: todo ? 'storefront' : 'lock',
        deshabilitado: !todo,
        ayuda: todo ? undefined : this.#textos.instant('VENTAS.KPI_SCOPE_HINT'),
      },
    ];
  });
}
