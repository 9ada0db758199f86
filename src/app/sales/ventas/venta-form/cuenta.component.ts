import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EmpresaContextService } from '../../../core/empresa/empresa-context.service';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { InterruptorComponent } from '../../../core/ui/interruptor.component';
import { FormaPagoQuickPickerComponent } from '../../line-editor/forma-pago-quick-picker.component';
import { LineasResumenComponent } from '../../line-editor/lineas-resumen.component';
import { CobroStore } from '../cobro.store';
import { ConsultaStore } from '../consulta.store';
import { VentaFormStore } from '../venta-form.store';
import { PagaConComponent } from './paga-con.component';
import { TotalesVentaComponent } from './totales-venta.component';

/** The customer's account: how it is paid, what is on it, how much it comes to. */
@Component({
  selector: 'app-cuenta',
  imports: [
    BotonDirective,
    FormaPagoQuickPickerComponent,
    IconoComponent,
    InterruptorComponent,
    LineasResumenComponent,
    PagaConComponent,
    TotalesVentaComponent,
    TranslatePipe,
  ],
  templateUrl: './cuenta.component.html',
  styleUrl: '../../line-editor/cuenta.css',
})
export class CuentaComponent {
  protected readonly form = inject(VentaFormStore);
  protected readonly cobro = inject(CobroStore);
  protected readonly formasPago = inject(ConsultaStore).formasPago;
  protected readonly esMexico = inject(EmpresaContextService).esMexico;
}
