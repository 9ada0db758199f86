import { Injectable, computed, inject, signal } from '@angular/core';
import { map, of, switchMap } from 'rxjs';
import type { Observable } from 'rxjs';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { mensajeDe } from '../../../core/http/error';
import { lectura } from '../../../core/http/lectura';
import { Comando } from '../../../core/http/comando';
import { Vigencia } from '../../../core/http/vigencia';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { EFECTIVO } from '../../../core/referencias/catalogos-sat';
import { hoyLocal } from '../../../core/ui/formatos';
import { estaVencida } from '../../data/cuenta-por-cobrar';
import type { Abono, CuentaPorCobrar } from '../../data/cuenta-por-cobrar';
import { CuentasPorCobrarService } from '../../data/cuentas-por-cobrar.service';
import type { VentaConLineas } from '../../data/venta';
import { VentasService } from '../../data/ventas.service';
import { conPaciencia } from '../../../core/http/paciencia';
import { TurnoStore } from '../turno.store';
import { VentasStore } from '../ventas.store';
import { PERMISOS_ACCION, accionesDe } from './detalle-reglas';

interface Adeudo {
  cuenta: CuentaPorCobrar | null;
  abonos: Abono[];
}

/** The open sale, what is owed on it, and the steps that its state allows. */
@Injectable()
export class VentaDetalleStore {
  readonly #api = inject(VentasService);
  readonly #cuentas = inject(CuentasPorCobrarService);
  readonly #ventas = inject(VentasStore);
  readonly #turnoCaja = inject(TurnoStore);
  readonly #permisos = inject(MisPermisosService);
  readonly #confirma = inject(ConfirmService);
  readonly #comando = new Comando();
  readonly #ultimo = signal('');
  readonly #vigencia = new Vigencia();

  readonly venta = this.#ventas.ventaDetalle;
  readonly dialogo = signal<'abono' | 'devolucion' | null>(null);
  /** Name of the command whose answer is awaited. */
  readonly enCurso = computed(() => (this.#comando.ocupado() ? this.#ultimo() : null));

  readonly #cxc = lectura<string, Adeudo>({
    de: () => {
      const venta = this.venta();
      const debe = venta?.es_credito && venta.estado !== 'borrador' && venta.estado !== 'cancelada';
      return debe ? venta.id : undefined;
    },
    pide: (id) => this.#cuentas.getCuentaPorDocumento('venta', id),
    inicial: { cuenta: null, abonos: [] },
  });
  readonly cxcVenta = computed(() => this.#cxc.valor().cuenta);
  readonly abonosVenta = computed(() => this.#cxc.valor().abonos);
  readonly vencida = computed(() => {
    const cuenta = this.cxcVenta();
    return !!cuenta && estaVencida(cuenta, hoyLocal());
  });

  readonly acciones = computed(() => {
    const venta = this.venta();
    return venta ? accionesDe(venta, this.cxcVenta()) : [];
  });
  readonly sinAccionesPrincipales = computed(() => {
    const permisos = this.acciones().map((accion) => PERMISOS_ACCION[accion]);
    return permisos.length > 0 && !this.#permisos.hasAlguno(permisos);
  });

  confirmar(): void {
    this.#cambiar('confirmar', 'VENTAS.CONFIRM_OK', ({ id, forma_pago_sat, sucursal_id }) => {
      const turno = forma_pago_sat === EFECTIVO ? this.#turnoCaja.turnoDe(sucursal_id) : of(null);
      return turno.pipe(switchMap((turnoId) => this.#api.confirmarVenta(id, turnoId)));
    });
  }

  pagar(): void {
    this.#cambiar('pagar', 'VENTAS.PAY_OK', ({ id }) => this.#api.pagarVenta(id));
  }

  async cancelar(): Promise<void> {
    const id = this.venta()?.id;
    const message = '¿Cancelar esta venta? Se devolverá el stock al inventario.';
    const acepta = await this.#confirma.ask({ message, danger: true });
    if (!acepta || this.venta()?.id !== id) return;
    this.#cambiar('cancelar', 'VENTAS.CANCEL_OK', ({ id }) => this.#api.cancelarVenta(id));
  }

  toggleFacturada(): void {
    const aviso = this.venta()?.facturada ? 'VENTAS.UNMARKED_INVOICED_OK' : 'VENTAS.MARKED_INVOICED_OK';
    this.#cambiar('facturada', aviso, ({ id, facturada }) => this.#api.marcarFacturada(id, !facturada));
  }

  /** A dialog given up may have sent something whose answer never came. */
  cerrarDialogo(): void {
    this.dialogo.set(null);
    this.recargar();
  }

  abonada(): void {
    this.cerrarDialogo();
    this.#ventas.showSuccess('VENTAS.ABONO_OK');
  }

  devuelta(venta: VentaConLineas): void {
    this.dialogo.set(null);
    this.aplicar(venta);
    this.#ventas.showSuccess(venta.estado === 'devuelta' ? 'VENTAS.RETURN_OK' : 'VENTAS.RETURN_PARTIAL_OK');
  }

  /** Shows the sale as the server answered it; what is owed may have changed with it. */
  aplicar(venta: VentaConLineas): void {
    this.#vigencia.nueva();
    this.#ventas.actualizarDetalle(venta);
    this.#cxc.recargar();
  }

  /** Asks the server how the sale stands now. */
  recargar(): void {
    const id = this.venta()?.id;
    if (!id) return;
    const vigente = this.#vigencia.nueva();
    this.#cxc.recargar();
    this.#api.getOneVenta(id).subscribe({
      next: ({ venta }) => vigente() && this.#ventas.actualizarDetalle(venta),
      // The sale stays as it is shown.
      error: () => undefined,
    });
  }

  #cambiar(
    nombre: string,
    aviso: string,
    pide: (venta: VentaConLineas) => Observable<{ venta: VentaConLineas }>,
  ): void {
    const venta = this.venta();
    if (!venta) return;
    this.#comando
      .correr(() => {
        this.#ultimo.set(nombre);
        this.#ventas.errorMsg.set('');
        return pide(venta).pipe(
          conPaciencia(),
          map((respuesta) => respuesta.venta),
        );
      })
      .subscribe({
        next: (nueva) => {
          this.aplicar(nueva);
          this.#ventas.showSuccess(aviso);
        },
        error: (error) => {
          // A refusal that comes when another sale is open would be read as being about that one.
          if (this.venta()?.id === venta.id) this.#ventas.errorMsg.set(mensajeDe(error, 'VENTAS.ERROR_SAVE'));
        },
      });
  }
}
