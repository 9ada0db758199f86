import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AlPieDirective } from '../../../core/ui/al-pie.directive';
import { sumarDias } from '../../../core/ui/calendario';
import { CampoComponent } from '../../../core/ui/campo.component';
import { FechaPickerComponent } from '../../../core/ui/fecha-picker.component';
import { diaDe } from '../../../core/ui/formatos';
import { IconoComponent } from '../../../core/ui/icono.component';
import { importe } from '../../../core/ui/importe.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import { LineasResumenComponent } from '../../line-editor/lineas-resumen.component';
import { PieDocumentoComponent } from '../../line-editor/pie-documento.component';
import { CotizacionesStore } from '../cotizaciones.store';
import { CotizacionFormStore } from './cotizacion-form.store';

/** What is quoted, in which currency, until when and for how much. */
@Component({
  selector: 'app-cuenta-cotizacion',
  imports: [
    AlPieDirective,
    CampoComponent,
    DecimalPipe,
    FechaPickerComponent,
    FormField,
    IconoComponent,
    LineasResumenComponent,
    NumeroEntradaComponent,
    PieDocumentoComponent,
    TranslatePipe,
  ],
  templateUrl: './cuenta-cotizacion.component.html',
  styleUrl: '../../line-editor/cuenta.css',
})
export class CuentaCotizacionComponent {
  /** On a phone total and button stand in the bar above the menu. */
  readonly barra = input(false);
  protected readonly store = inject(CotizacionesStore);
  protected readonly form = inject(CotizacionFormStore);
  protected readonly importe = importe;
  protected readonly manana = diaDe(sumarDias(new Date(), 1));

  protected readonly filas = computed(() => {
    const { subtotal, iva } = this.form.totales();
    const moneda = this.form.moneda();
    return [
      { rotulo: 'Subtotal', importe: importe(subtotal, moneda) },
      { rotulo: this.store.texto('COTIZACIONES.IVA'), importe: importe(iva, moneda) },
    ];
  });
}
