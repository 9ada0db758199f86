import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { ClienteProyectoFacturacionComponent } from '../../line-editor/cliente-proyecto-facturacion.component';
import { CobroStore } from '../cobro.store';
import { ConsultaStore } from '../consulta.store';
import { VentaFormStore } from '../venta-form.store';
import { focoInicial } from '../../line-editor/foco-inicial';
import { TotalesVentaComponent } from './totales-venta.component';

/** Second step of a sale that is not a quick one: customer, project, credit and invoice. */
@Component({
  selector: 'app-cliente-venta',
  imports: [
    BotonDirective,
    ClienteProyectoFacturacionComponent,
    IconoComponent,
    TotalesVentaComponent,
    TranslatePipe,
  ],
  templateUrl: './cliente-venta.component.html',
  host: { class: 'block' },
})
export class ClienteVentaComponent {
  protected readonly form = inject(VentaFormStore);
  protected readonly cobro = inject(CobroStore);
  protected readonly consulta = inject(ConsultaStore);
  protected readonly clientesParaPicker = computed(() =>
    this.consulta.clientes().map(({ id, nombre, email }) => ({ id, nombre, email })),
  );

  constructor() {
    focoInicial('app-cliente-proyecto-facturacion button');
  }
}
