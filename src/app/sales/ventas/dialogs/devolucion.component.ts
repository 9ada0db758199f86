import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { estadoDe, mensajeDe } from '../../../core/http/error';
import { Intento } from '../../../core/http/intento';
import { Comando } from '../../../core/http/comando';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { VentasService } from '../../data/ventas.service';
import { LineaNumeroComponent } from '../../line-editor/linea-numero.component';
import { lineasDevolvibles, prepararDevolucion } from '../venta-detalle/detalle-reglas';
import { VentaDetalleStore } from '../venta-detalle/venta-detalle.store';
import { VentasStore } from '../ventas.store';

const NEGATIVAS: Record<number, string> = {
  404: 'VENTAS.ERROR_NOT_FOUND',
  409: 'VENTAS.ERROR_STATE_INVALID_RETURN',
};

/** Takes goods of the open sale back, line by line. */
@Component({
  selector: 'app-devolucion',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DialogoComponent,
    LineaNumeroComponent,
    TranslatePipe,
  ],
  templateUrl: './devolucion.component.html',
})
export class DevolucionComponent {
  readonly #api = inject(VentasService);
  readonly #ventas = inject(VentasStore);
  readonly #detalle = inject(VentaDetalleStore);
  readonly #intento = new Intento();

  /** The sale as it was when the dialog opened. */
  readonly #venta = this.#detalle.venta()!;
  protected readonly lineas = lineasDevolvibles(this.#venta.lineas);
  protected readonly cantidades = signal<Record<string, number | null>>({});
  protected readonly envio = new Comando();
  protected readonly error = signal('');

  protected anotar(id: string, cantidad: number | null): void {
    this.cantidades.update((todas) => ({ ...todas, [id]: cantidad }));
  }

  protected cerrar(): void {
    this.#detalle.dialogo.set(null);
    // After a failure nobody here knows whether the return was registered.
    if (this.error()) this.#detalle.recargar();
  }

  protected confirmarDevolucion(motivo: string): void {
    const devolucion = prepararDevolucion(this.lineas, this.cantidades(), motivo);
    if (typeof devolucion === 'string') return this.error.set(devolucion);
    const { id } = this.#venta;
    this.envio
      .correr(() => {
        this.error.set('');
        return this.#intento.enviar(devolucion, (clave) => this.#api.devolverVenta(id, devolucion, clave));
      })
      .subscribe({
        next: ({ venta }) => {
          this.#detalle.dialogo.set(null);
          this.#detalle.aplicar(venta);
          this.#ventas.showSuccess(
            venta.estado === 'devuelta' ? 'VENTAS.RETURN_OK' : 'VENTAS.RETURN_PARTIAL_OK',
          );
        },
        error: (error) => {
          this.error.set(NEGATIVAS[estadoDe(error)] ?? mensajeDe(error, 'VENTAS.ERROR_SAVE'));
        },
      });
  }
}
