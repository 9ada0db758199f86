/*
 * Presents a created transfer that still awaits its end. The transfer comes in as a required
 * input, while the actions and their progress come from the `NuevoTraspasoStore` that the whole
 * transfers screen shares.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import type { TraspasoConLineas } from '../../data/traspaso';
import { EstadoLineaComponent } from '../estado-linea.component';
import { NombreLineaPipe } from '../nombre-linea.pipe';
import { NuevoTraspasoStore } from './nuevo-traspaso.store';

/** The draft: what is ready, what must be resolved, and the buttons that end it. */
@Component({
  selector: 'app-borrador-traspaso',
  imports: [
    BotonDirective,
    EstadoLineaComponent,
    IconoComponent,
    NombreLineaPipe,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './borrador-traspaso.component.html',
})
export class BorradorTraspasoComponent {
  readonly borrador = input.required<TraspasoConLineas>();
  /**
   * Provided by an ancestor, not here: a provider on this component would create a second store
   * without the draft.
   */
  protected readonly store = inject(NuevoTraspasoStore);
}
