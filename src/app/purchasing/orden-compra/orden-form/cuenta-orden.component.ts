/*
 * Shows the running account of the order being written, with its amounts and the earliest delivery
 * day. It keeps no form data of its own: the figures come from OrdenFormStore, so it must stand
 * inside the component that provides that store, and within the page that provides
 * OrdenCompraStore.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AlPieDirective } from '../../../core/ui/al-pie.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { sumarDias } from '../../../core/ui/calendario';
import { CampoComponent } from '../../../core/ui/campo.component';
import { FechaPickerComponent } from '../../../core/ui/fecha-picker.component';
import { diaDe } from '../../../core/ui/formatos';
import { importeConSigno as importe } from '../../../core/ui/importe.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import { LineasResumenComponent } from '../../../sales/line-editor/lineas-resumen.component';
import { PieDocumentoComponent } from '../../../sales/line-editor/pie-documento.component';
import { OrdenCompraStore } from '../orden-compra.store';
import { OrdenFormStore } from './orden-form.store';

/** What is bought, in which currency, for when and for how much. */
@Component({
  selector: 'app-cuenta-orden',
  imports: [
    AlPieDirective,
    BotonDirective,
    CampoComponent,
    FechaPickerComponent,
    FormField,
    LineasResumenComponent,
    NumeroEntradaComponent,
    PieDocumentoComponent,
    TranslatePipe,
  ],
  templateUrl: './cuenta-orden.component.html',
  styleUrl: '../../../sales/line-editor/cuenta.css',
})
export class CuentaOrdenComponent {
  /** On a phone total and button stand in the bar above the menu. */
  readonly barra = input(false);
  protected readonly store = inject(OrdenCompraStore);
  protected readonly form = inject(OrdenFormStore);
  protected readonly importe = importe;
  /**
   * Tomorrow is the first day that can be chosen: opened on 14 March, it gives 15 March. It is
   * worked out once, when the component is created.
   */
  protected readonly minFechaEntrega = diaDe(sumarDias(new Date(), 1));

  /**
   * Recomputed whenever the form's totals change. These are the form's own figures for an order
   * still being written, while the detail shows those the server returned.
   */
  protected readonly filas = computed(() => {
    const { subtotal, iva } = this.form.totales();
    return [
      { rotulo: this.store.texto('OC.SUBTOTAL'), importe: importe(subtotal) },
      { rotulo: this.store.texto('OC.IVA_TOTAL'), importe: importe(iva) },
    ];
  });
}
