import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { VentaFormStore } from '../venta-form.store';

/** The cash that the customer hands over, and the change. */
@Component({
  selector: 'app-paga-con',
  imports: [CampoComponent, DineroEntradaComponent, DineroPipe, TranslatePipe],
  template: `
    <app-campo [etiqueta]="'VENTAS.PAYS_WITH' | translate">
      <app-dinero-entrada
        [(valor)]="form.formMontoRecibido"
        [moneda]="form.formMoneda()"
        [disabled]="form.saving()"
      />
    </app-campo>
    <div role="status">
      @if (form.cambioCalculado(); as cambio) {
        <p
          class="mt-2 flex items-baseline justify-between gap-3 rounded-md px-3 py-2 font-semibold"
          [class]="cambio.falta ? 'bg-peligro-suave text-peligro' : 'bg-exito-suave text-exito'"
        >
          {{ (cambio.falta ? 'VENTAS.MISSING_TO_COLLECT' : 'VENTAS.CHANGE_TO_GIVE') | translate }}
          <strong class="text-xl tabular-nums">{{ cambio.monto | dinero: form.formMoneda() }}</strong>
        </p>
      }
    </div>
  `,
  host: { class: 'block' },
})
export class PagaConComponent {
  protected readonly form = inject(VentaFormStore);
}
