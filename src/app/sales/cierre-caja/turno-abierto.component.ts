import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { FormField, FormRoot, form, maxLength } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../core/ui/dinero-entrada.component';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import type { TurnoCaja } from '../data/turno-caja';
import { CierreCajaStore } from './cierre-caja.store';
import { ImportePipe } from './importe.pipe';
import { PasosComponent } from './pasos.component';
import { RetirosComponent } from './retiros.component';

/** The shift under way: its facts, its withdrawals and the count that ends it. */
@Component({
  selector: 'app-caja-turno-abierto',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DatePipe,
    DineroEntradaComponent,
    FormField,
    FormRoot,
    EtiquetaComponent,
    IconoComponent,
    ImportePipe,
    SeccionComponent,
    PasosComponent,
    PermisoDirective,
    RetirosComponent,
    TranslatePipe,
  ],
  templateUrl: './turno-abierto.component.html',
  host: { class: 'grid items-start gap-4 @ancho:grid-cols-[1fr_20rem]' },
})
export class TurnoAbiertoComponent {
  readonly turno = input.required<TurnoCaja>();
  protected readonly store = inject(CierreCajaStore);
  protected readonly forma = form(this.store.datosCierre, (campos) => maxLength(campos.notas, 1000), {
    submission: this.store.cierre,
  });
  protected readonly cierreSteps = [
    { n: 1, texto: 'Al terminar tu turno, cuenta todo el efectivo físico en la caja.' },
    { n: 2, texto: 'Ingresa el total contado en el campo "Monto de cierre".' },
    { n: 3, texto: 'El sistema calculará la diferencia contra las ventas en efectivo del turno.' },
    { n: 4, texto: 'Anota observaciones si hay diferencia o alguna incidencia.' },
  ];
  protected readonly calculos = [
    {
      icono: 'calculate',
      color: 'text-primario-fuerte',
      titulo: 'Monto esperado',
      texto: 'Fondo inicial + ventas en efectivo del turno − retiros de efectivo registrados.',
    },
    {
      icono: 'trending_up',
      color: 'text-exito',
      titulo: 'Diferencia positiva (sobrante)',
      texto: 'Tienes más efectivo del esperado. Puede indicar un error de conteo o un ingreso no registrado.',
    },
    {
      icono: 'trending_down',
      color: 'text-peligro',
      titulo: 'Diferencia negativa (faltante)',
      texto: 'Tienes menos efectivo del esperado. Puede ser un gasto, error de cambio o faltante real.',
    },
  ];
}
