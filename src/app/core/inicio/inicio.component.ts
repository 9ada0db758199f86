import { Component, computed, inject, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BotonDirective } from '../ui/boton.directive';
import { CargandoComponent } from '../ui/cargando.component';
import { PageHeaderComponent } from '../ui/page-header.component';
import { VacioComponent } from '../ui/vacio.component';
import { InicioStore } from './inicio.store';
import { TarjetaComponent } from './tarjeta.component';
import { tarjetas } from './tarjetas';
import type { Destino } from './tarjetas';

/** The start screen: one card for each kind of work that waits for the user. */
@Component({
  selector: 'app-inicio',
  imports: [BotonDirective, CargandoComponent, PageHeaderComponent, TarjetaComponent, VacioComponent],
  providers: [InicioStore],
  templateUrl: './inicio.component.html',
  host: { class: 'mx-auto block max-w-7xl' },
})
export class InicioComponent {
  readonly #textos = inject(TranslateService);
  protected readonly store = inject(InicioStore);
  protected readonly tarjetas = computed(() =>
    tarjetas(
      this.store.resumen(),
      this.store.alertasSinResolver(),
      this.store.alertasFallidas(),
      (clave, valores) => this.#textos.instant(clave, valores) as string,
    ),
  );

  readonly irAVentas = output();
  readonly irAOrdenCompra = output();
  readonly irAProyectos = output();
  readonly irACotizaciones = output();
  readonly irACalendario = output();

  protected ir(destino: Destino | undefined): void {
    if (destino) this[destino].emit();
  }
}
