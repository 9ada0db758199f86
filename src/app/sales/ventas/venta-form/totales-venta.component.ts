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
    <dl class="grid grid-cols-[1fr_auto] gap-x-4 gap-y-0.5 tabular-nums">
      <dt class="text-tinta-suave">{{ 'VENTAS.SUBTOTAL' | translate }}</dt>
      <dd class="text-right">{{ t.subtotal | dinero: form.formMoneda() }}</dd>
      @if (t.descuento > 0) {
        <dt class="text-tinta-suave">{{ 'VENTAS.DISCOUNT_TOTAL' | translate }}</dt>
        <dd class="text-right text-peligro">-{{ t.descuento | dinero: form.formMoneda() }}</dd>
      }
      <dt class="text-tinta-suave">{{ 'VENTAS.IVA' | translate }}</dt>
      <dd class="text-right">{{ t.iva | dinero: form.formMoneda() }}</dd>
      <dt class="self-end text-lg font-bold">{{ 'VENTAS.TOTAL_LABEL' | translate }}</dt>
      <dd class="text-right text-2xl font-bold">{{ t.total | dinero: form.formMoneda() }}</dd>
    </dl>
  `,
  host: { class: 'block' },
})
export class TotalesVentaComponent {
  protected readonly form = inject(VentaFormStore);
}
