/*
 * Shows one credit condition and lets its limit and term be edited through drafts of their own.
 * Which editor is open is kept in the shared Credito, not here; saving hands the draft to it, and
 * once the server agrees it closes the editor and loads conditions and balances again.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AccionComponent } from '../../../core/ui/accion.component';
import { AvanceComponent } from '../../../core/ui/avance.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { plazoPagoLabel } from '../../../sales/data/plazo-pago';
import { PLAZOS_PAGO } from '../../data/cliente';
import type { CondicionCredito, PlazoPago } from '../../data/cliente';
import { estadoCreditoLabel } from '../../data/credito';
import type { Credito } from './credito';
import { IconoCondicionComponent } from './icono-condicion.component';

/** A credit condition in the customer's detail: limit, term and balance in columns, each changed in its place. */
@Component({
  selector: 'li[appCondicion]',
  imports: [
    AccionComponent,
    AvanceComponent,
    BotonDirective,
    DineroEntradaComponent,
    DineroPipe,
    EtiquetaComponent,
    IconoCondicionComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './condicion.component.html',
  styleUrl: './condicion.component.css',
  host: { '[attr.data-tono]': "inactiva() ? 'inactiva' : condicion().tipo" },
})
export class CondicionComponent {
  readonly credito = input.required<Credito>();
  readonly condicion = input.required<CondicionCredito>();

  protected readonly plazos = PLAZOS_PAGO;
  protected readonly plazoPagoLabel = plazoPagoLabel;
  protected readonly estadoCreditoLabel = estadoCreditoLabel;
  /**
   * One block among the conditions makes the others inactive, but never the block itself.
   */
  protected readonly inactiva = computed(
    () => this.credito().hayBloqueo() && this.condicion().tipo !== 'bloqueado',
  );
  /** Begin with what holds, each time that they open. */
  protected readonly limite = linkedSignal({
    // Opening or closing an editor changes this source and sets the draft back to the stored
    // limit, so an abandoned change is dropped. A reloaded condition does the same.
    source: () => this.credito().editandoLimite(),
    // The cast widens the type, so that an emptied input can hold null.
    computation: () => this.condicion().limite_credito as number | null,
  });
  protected readonly plazo = linkedSignal<string | null, PlazoPago | ''>({
    source: () => this.credito().editandoPlazo(),
    // A missing term is the empty string in the control; `guardarPlazo` turns it back into null.
    computation: () => this.condicion().plazo_pago ?? '',
  });

  /**
   * With a limit of 1000 a balance of 400 leaves 600; a balance of 1200 leaves 0, not -200.
   */
  protected disponible(saldo: number): number {
    return Math.max(0, this.condicion().limite_credito - saldo);
  }

  /**
   * Credito sends this only for a stored customer; for a new one `enviar` leaves the conditions as
   * they are.
   */
  protected guardarLimite(): void {
    const credito = this.credito();
    credito.enviar(credito.limite, { condicion: this.condicion().id, limite: this.limite() });
  }

  protected guardarPlazo(): void {
    const credito = this.credito();
    credito.enviar(credito.plazo, { condicion: this.condicion().id, plazo_pago: this.plazo() || null });
  }
}
