import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { VentasStore } from '../ventas.store';
import { PERMISOS_ACCION } from './detalle-reglas';
import type { AccionVenta } from './detalle-reglas';
import { VentaDetalleStore } from './venta-detalle.store';

/** What can be done with the open sale, first what its state asks for; cancelling it comes last. */
@Component({
  selector: 'app-acciones-venta',
  imports: [BotonDirective, IconoComponent, PermisoDirective, TranslatePipe],
  templateUrl: './acciones-venta.component.html',
})
export class AccionesVentaComponent {
  protected readonly store = inject(VentasStore);
  protected readonly detalle = inject(VentaDetalleStore);
  protected readonly permisos = PERMISOS_ACCION;

  protected readonly botones: Record<
    AccionVenta,
    { texto: string; icono: string; principal?: boolean; hacer: () => unknown }
  > = {
    confirmar: {
      texto: 'VENTAS.BTN_CONFIRM',
      icono: 'task_alt',
      principal: true,
      hacer: () => this.detalle.confirmar(),
    },
    pagar: {
      texto: 'VENTAS.BTN_PAY',
      icono: 'payments',
      principal: true,
      hacer: () => this.detalle.pagar(),
    },
    abonar: {
      texto: 'VENTAS.BTN_ABONO',
      icono: 'payments',
      principal: true,
      hacer: () => this.detalle.dialogo.set('abono'),
    },
    devolver: {
      texto: 'VENTAS.BTN_RETURN',
      icono: 'assignment_return',
      hacer: () => this.detalle.dialogo.set('devolucion'),
    },
    cancelar: {
      texto: 'VENTAS.BTN_CANCEL_SALE',
      icono: 'cancel',
      hacer: () => this.detalle.cancelar(),
    },
  };

  /** One command at a time; a payment needs to know what is owed. */
  protected bloqueada(accion: AccionVenta): boolean {
    const enCurso = this.detalle.enCurso();
    return (enCurso !== null && enCurso !== accion) || (accion === 'abonar' && !this.detalle.cxcVenta());
  }
}
