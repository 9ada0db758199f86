import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { FormField, disabled, form, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import type { Sucursal } from '../../../core/sucursal/sucursal';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoFormaComponent } from '../../../core/ui/dialogo-forma.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { FechaPipe } from '../../../core/ui/formatos.pipes';
import { CajaService } from '../../data/caja.service';
import type { TurnoCaja } from '../../data/turno-caja';

interface Apertura {
  sucursal_id: string;
  monto: number | null;
}

/** Opens the cash shift of a branch; one left open there has to be closed first. */
@Component({
  selector: 'app-abrir-caja',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DialogoFormaComponent,
    DineroEntradaComponent,
    FechaPipe,
    FormField,
    TranslatePipe,
  ],
  templateUrl: './abrir-caja.component.html',
})
export class AbrirCajaComponent {
  readonly sucursales = input.required<readonly Pick<Sucursal, 'id' | 'nombre'>[]>();
  /** The branch proposed. */
  readonly sucursalId = input('');
  /** Id of the branch. */
  readonly abierta = output<string>();
  readonly cerrarTurno = output<TurnoCaja>();
  readonly cerrar = output();

  readonly #api = inject(CajaService);
  readonly #datos = linkedSignal<Apertura>(() => ({ sucursal_id: this.sucursalId(), monto: null }));
  readonly #turno = lectura({
    de: () => this.#datos().sucursal_id || undefined,
    pide: (id) => this.#api.getTurnoActivo(id).pipe(map(({ turno }) => turno)),
    inicial: null,
  });
  /** The refusal named a shift that is still open. */
  readonly #rechazado = signal(false);
  protected readonly pendiente = computed(() => {
    const turno = this.#turno.valor();
    return turno && (!turno.es_de_hoy || this.#rechazado()) ? turno : null;
  });

  protected readonly envio = new Envio({
    pide: ({ sucursal_id, monto }: Apertura, clave) =>
      this.#api.abrirTurno({ sucursal_id, monto_apertura: monto ?? 0 }, clave),
    hecho: (_, { sucursal_id }) => this.abierta.emit(sucursal_id),
    fallo: 'CAJA.ERROR_OPEN',
    rechazo: (error) => {
      if (!(error instanceof HttpErrorResponse) || !error.error?.turno_id) return;
      this.#rechazado.set(true);
      this.#turno.recargar();
    },
  });
  protected readonly forma = form(
    this.#datos,
    (campos) => {
      required(campos.sucursal_id);
      disabled(campos.monto, () => !!this.pendiente());
    },
    { submission: this.envio },
  );

  protected otraSucursal(): void {
    this.envio.olvidar();
    this.#rechazado.set(false);
  }
}
