import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { VentaFormStore } from '../venta-form.store';

@Component({
  selector: 'app-totales-venta',
  imports: [DineroPipe, IconoComponent, TranslatePipe],
  template: `
    @let t = form.totales();
    @if (form.formMoneda() !== form.sucursalMonedaBase()) {
      <p class="mb-1 flex items-center gap-1.5 text-sm font-medium text-info">
        <app-icono nombre="currency_exchange" />
        {{ 'VENTAS.PRICES_IN' | translate: { moneda: form.formMoneda() } }}
      </p>
    }
    <dl class="tabular-nums">
      <div>
        <dt>{{ 'VENTAS.SUBTOTAL' | translate }}</dt>
        <dd>{{ t.subtotal | dinero: form.formMoneda() }}</dd>
      </div>
      @if (t.descuento > 0) {
        <div>
          <dt>{{ 'VENTAS.DISCOUNT_TOTAL' | translate }}</dt>
          <dd class="text-peligro">-{{ t.descuento | dinero: form.formMoneda() }}</dd>
        </div>
      }
      <div>
        <dt>{{ 'VENTAS.IVA' | translate }}</dt>
        <dd>{{ t.iva | dinero: form.formMoneda() }}</dd>
      </div>
      <div class="total">
        <dt>{{ 'VENTAS.TOTAL_LABEL' | translate }}</dt>
        <dd>{{ t.total | dinero: form.formMoneda() }}</dd>
      </div>
    </dl>
  `,
  styleUrl: './totales-venta.component.css',
  host: { class: 'block' },
})
export class TotalesVentaComponent {
  protected readonly form = inject(VentaFormStore);
}
