import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { FormField, form, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoFormaComponent } from '../../../core/ui/dialogo-forma.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import type { Devolucion, VentaConLineas } from '../../data/venta';
import { VentasService } from '../../data/ventas.service';
import { lineasDevolvibles, prepararDevolucion } from '../venta-detalle/detalle-reglas';

const NEGATIVAS: Record<number, string> = {
  404: 'VENTAS.ERROR_NOT_FOUND',
  409: 'VENTAS.ERROR_STATE_INVALID_RETURN',
};

interface Devueltas {
  motivo: string;
  /** By line. */
  cantidades: Record<string, number | null>;
}

/** Takes goods of a sale back, line by line. */
@Component({
  selector: 'app-devolucion',
  imports: [
    AvisoComponent,
    CampoComponent,
    DialogoFormaComponent,
    FormField,
    NumeroEntradaComponent,
    TranslatePipe,
  ],
  templateUrl: './devolucion.component.html',
})
export class DevolucionComponent {
  /** The sale as it was when the dialog opened. */
  readonly venta = input.required<VentaConLineas>();
  readonly devuelta = output<VentaConLineas>();
  readonly cerrar = output();

  readonly #api = inject(VentasService);
  protected readonly lineas = computed(() => lineasDevolvibles(this.venta().lineas));
  protected readonly envio = new Envio({
    pide: ({ cantidades, motivo }: Devueltas, clave) => {
      const devolucion = prepararDevolucion(this.lineas(), cantidades, motivo) as Devolucion;
      return this.#api.devolverVenta(this.venta().id, devolucion, clave);
    },
    hecho: ({ venta }) => this.devuelta.emit(venta),
    fallo: 'VENTAS.ERROR_SAVE',
    negativas: NEGATIVAS,
  });
  protected readonly forma = form(
    linkedSignal<Devueltas>(() => ({
      motivo: '',
      cantidades: Object.fromEntries(this.lineas().map(({ id }) => [id, null])),
    })),
    (campos) => {
      validate(campos, ({ value }) => {
        const { cantidades, motivo } = value();
        const falla = prepararDevolucion(this.lineas(), cantidades, motivo);
        return typeof falla === 'string' ? { kind: 'devolucion', message: falla } : undefined;
      });
    },
    { submission: this.envio },
  );
}
