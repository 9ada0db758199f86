import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { dinero } from '../../../core/ui/formatos';
import { IconoComponent } from '../../../core/ui/icono.component';
import { TotalesDocumentoComponent } from '../../line-editor/totales-documento.component';
import { VentaFormStore } from '../venta-form.store';

@Component({
  selector: 'app-totales-venta',
  imports: [IconoComponent, TotalesDocumentoComponent, TranslatePipe],
  template: `
    <app-totales-documento
      [filas]="filas()"
      [rotulo]="'VENTAS.TOTAL_LABEL' | translate"
      [total]="dinero(form.totales().total, form.formMoneda())"
    >
      @if (form.formMoneda() !== form.sucursalMonedaBase()) {
        <p class="mb-1 flex items-center gap-1.5 text-sm font-medium text-info">
          <app-icono nombre="currency_exchange" />
          {{ 'VENTAS.PRICES_IN' | translate: { moneda: form.formMoneda() } }}
        </p>
      }
    </app-totales-documento>
  `,
  host: { class: 'block' },
})
export class TotalesVentaComponent {
  readonly #textos = inject(TranslateService);
  protected readonly form = inject(VentaFormStore);
  protected readonly dinero = dinero;
  protected readonly filas = computed(() => {
    const { subtotal, descuento, iva } = this.form.totales();
    const fila = (clave: string, monto: number) => ({
      rotulo: this.#textos.instant(clave) as string,
      importe: dinero(monto, this.form.formMoneda()),
    });
    return [
      fila('VENTAS.SUBTOTAL', subtotal),
      ...(descuento > 0 ? [fila('VENTAS.DISCOUNT_TOTAL', -descuento)] : []),
      fila('VENTAS.IVA', iva),
    ];
  });
}
