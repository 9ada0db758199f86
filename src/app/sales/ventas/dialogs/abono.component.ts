import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { mensajeDe } from '../../../core/http/error';
import { Intento } from '../../../core/http/intento';
import { Comando } from '../../../core/http/comando';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { DineroPipe, FechaHoraPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { CuentasPorCobrarService } from '../../data/cuentas-por-cobrar.service';
import { plazoPagoLabel } from '../../data/plazo-pago';
import { ConsultaStore } from '../consulta.store';
import { abonoValido } from '../venta-detalle/detalle-reglas';
import { VentaDetalleStore } from '../venta-detalle/venta-detalle.store';
import { VentasStore } from '../ventas.store';
import { montosLegibles } from './montos-legibles';

/** Takes a payment on what is owed for the open sale. */
@Component({
  selector: 'app-abono',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DialogoComponent,
    DineroEntradaComponent,
    DineroPipe,
    FechaHoraPipe,
    FechaPipe,
    TranslatePipe,
  ],
  templateUrl: './abono.component.html',
})
export class AbonoComponent {
  readonly #api = inject(CuentasPorCobrarService);
  readonly #ventas = inject(VentasStore);
  readonly #intento = new Intento();
  protected readonly consulta = inject(ConsultaStore);
  protected readonly detalle = inject(VentaDetalleStore);
  protected readonly montosLegibles = montosLegibles;
  protected readonly plazoPagoLabel = plazoPagoLabel;

  protected readonly monto = signal(this.detalle.cxcVenta()?.saldo_pendiente ?? null);
  protected readonly envio = new Comando();
  protected readonly error = signal('');

  protected cerrar(): void {
    this.detalle.dialogo.set(null);
    // After a failure nobody here knows whether the payment was registered.
    if (this.error()) this.detalle.recargar();
  }

  protected confirmarAbono(forma_pago_sat: string, notas: string): void {
    const [venta, cuenta, monto] = [this.detalle.venta(), this.detalle.cxcVenta(), this.monto()];
    if (!venta || !cuenta) return;
    if (monto === null || !abonoValido(monto, cuenta)) return this.error.set('VENTAS.ABONO_MONTO_INVALIDO');
    if (!forma_pago_sat) return this.error.set('VENTAS.ABONO_FORMA_PAGO_REQUERIDA');
    const abono = { monto, forma_pago_sat, notas: notas.trim() || undefined };
    this.envio
      .correr(() => {
        this.error.set('');
        return this.#intento.enviar(abono, (clave) =>
          this.#api.registrarAbono('venta', venta.id, abono, clave),
        );
      })
      .subscribe({
        next: () => {
          this.detalle.dialogo.set(null);
          this.detalle.recargar();
          this.#ventas.showSuccess('VENTAS.ABONO_OK');
        },
        error: (error) => this.error.set(mensajeDe(error, 'VENTAS.ERROR_SAVE')),
      });
  }
}
