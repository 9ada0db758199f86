import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { FormField, form, maxLength, required, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { nombreFormaPago } from '../../../core/referencias/catalogos-sat';
import type { FormaPagoSat } from '../../../core/referencias/catalogos-sat';
import { ClavesSatComponent } from '../../../core/referencias/claves-sat.component';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoFormaComponent } from '../../../core/ui/dialogo-forma.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { DineroPipe, FechaHoraPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { hoyLocal } from '../../../core/ui/formatos';
import { estaVencida } from '../../data/cuenta-por-cobrar';
import type { Abono, CuentaPorCobrar } from '../../data/cuenta-por-cobrar';
import { CuentasPorCobrarService } from '../../data/cuentas-por-cobrar.service';
import { plazoPagoLabel } from '../../data/plazo-pago';
import { abonoValido } from '../venta-detalle/detalle-reglas';

interface Pago {
  monto: number | null;
  forma_pago_sat: string;
  notas: string;
}

/** Takes a payment on what is owed for a sale. */
@Component({
  selector: 'app-abono',
  imports: [
    ClavesSatComponent,
    CampoComponent,
    DialogoFormaComponent,
    DineroEntradaComponent,
    DineroPipe,
    FechaHoraPipe,
    FechaPipe,
    FormField,
    TranslatePipe,
  ],
  templateUrl: './abono.component.html',
})
export class AbonoComponent {
  readonly ventaId = input.required<string>();
  readonly cuenta = input.required<CuentaPorCobrar>();
  /** The payments so far. */
  readonly abonos = input<readonly Abono[]>([]);
  readonly formasPago = input.required<readonly FormaPagoSat[]>();
  readonly abonado = output();
  readonly cerrar = output();

  readonly #api = inject(CuentasPorCobrarService);
  protected readonly plazoPagoLabel = plazoPagoLabel;
  protected readonly vencida = () => estaVencida(this.cuenta(), hoyLocal());
  protected readonly envio = new Envio({
    pide: ({ monto, forma_pago_sat, notas }: Pago, clave) => {
      const abono = { monto: monto!, forma_pago_sat, notas: notas.trim() || undefined };
      return this.#api.registrarAbono('venta', this.ventaId(), abono, clave);
    },
    hecho: () => this.abonado.emit(),
    fallo: 'VENTAS.ERROR_SAVE',
  });
  protected readonly forma = form(
    linkedSignal<Pago>(() => ({ monto: this.cuenta().saldo_pendiente, forma_pago_sat: '', notas: '' })),
    (campos) => {
      validate(campos.monto, ({ value }) =>
        abonoValido(value(), this.cuenta())
          ? undefined
          : { kind: 'monto', message: 'VENTAS.ABONO_MONTO_INVALIDO' },
      );
      required(campos.forma_pago_sat, { message: 'VENTAS.ABONO_FORMA_PAGO_REQUERIDA' });
      maxLength(campos.notas, 1000);
    },
    { submission: this.envio },
  );

  protected nombreDe(clave: string): string {
    return nombreFormaPago(this.formasPago(), clave);
  }
}
