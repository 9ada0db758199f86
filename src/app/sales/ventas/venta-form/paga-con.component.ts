import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { VentaFormStore } from '../venta-form.store';

/** The cash that the customer hands over, and the change. */
@Component({
  selector: 'app-paga-con',
  imports: [DineroEntradaComponent, DineroPipe, TranslatePipe],
  template: `
    <div class="flex items-center gap-4">
      <span class="shrink-0 font-semibold" aria-hidden="true">{{ 'VENTAS.PAYS_WITH' | translate }}</span>
      <app-dinero-entrada
        class="grow"
        [(value)]="form.formMontoRecibido"
        [etiqueta]="'VENTAS.PAYS_WITH' | translate"
        [moneda]="form.formMoneda()"
        [disabled]="form.saving()"
      />
    </div>
    <div role="status">
      @if (form.cambioCalculado(); as cambio) {
        <p
          class="mt-2 flex items-baseline justify-between gap-3 rounded-md px-3 py-2 font-semibold"
          [class]="cambio.falta ? 'bg-peligro-suave text-peligro' : 'bg-exito-suave text-exito'"
        >
          {{ (cambio.falta ? 'VENTAS.MISSING_TO_COLLECT' : 'VENTAS.CHANGE_TO_GIVE') | translate }}
          <strong class="text-2xl leading-tight tabular-nums">{{
            cambio.monto | dinero: form.formMoneda()
          }}</strong>
        </p>
      }
    </div>
  `,
  host: { class: 'block' },
})
export class PagaConComponent {
  protected readonly form = inject(VentaFormStore);
}
