import { Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { mensajeDe } from '../../../core/http/error';
import { Intento } from '../../../core/http/intento';
import { Comando } from '../../../core/http/comando';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { FechaPipe } from '../../../core/ui/formatos.pipes';
import { CajaService } from '../../data/caja.service';
import type { TurnoCaja } from '../../data/turno-caja';
import { CajaDialogosStore } from '../caja-dialogos.store';
import { montosLegibles } from './montos-legibles';

/** Closes a cash shift with the money counted in the drawer. */
@Component({
  selector: 'app-cerrar-turno',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DialogoComponent,
    DineroEntradaComponent,
    FechaPipe,
    TranslatePipe,
  ],
  templateUrl: './cerrar-turno.component.html',
})
export class CerrarTurnoComponent {
  readonly turno = input.required<TurnoCaja>();
  readonly #api = inject(CajaService);
  readonly #intento = new Intento();
  protected readonly montosLegibles = montosLegibles;
  protected readonly dialogos = inject(CajaDialogosStore);

  protected readonly formMontoCierre = signal<number | null>(null);
  protected readonly cierre = new Comando();
  protected readonly errorCerrarTurno = signal('');

  protected confirmarCerrarTurno(notas: string): void {
    const turno = this.turno();
    const datos = { monto_cierre: this.formMontoCierre() ?? 0, notas: notas.trim() || undefined };
    this.errorCerrarTurno.set('');
    this.cierre
      .correr(() => this.#intento.enviar(datos, (clave) => this.#api.cerrarTurno(turno.id, datos, clave)))
      .subscribe({
        next: () => this.dialogos.cerrado(turno),
        error: (error) => this.errorCerrarTurno.set(mensajeDe(error, 'CAJA.ERROR_CLOSE')),
      });
  }
}
