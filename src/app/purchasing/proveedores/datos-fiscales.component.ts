import { Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';

/** Whether the supplier's tax data are enough for his invoices. */
@Component({
  selector: 'app-datos-fiscales',
  imports: [EtiquetaComponent, TranslatePipe],
  template: `
    <app-etiqueta [tono]="completos() ? 'exito' : 'alerta'">
      {{ (completos() ? 'PROVEEDORES.FISCAL_OK' : 'PROVEEDORES.FISCAL_INCOMPLETE') | translate }}
    </app-etiqueta>
  `,
})
export class DatosFiscalesComponent {
  readonly completos = input.required({ transform: booleanAttribute });
}
