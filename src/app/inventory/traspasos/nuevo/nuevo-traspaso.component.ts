/*
 * Puts together the steps of a new transfer: inventories, items, draft and the dialog for
 * differing products. The data sits in two injected stores, provided higher up, so it survives
 * this component being destroyed when the user changes tab.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { RotuloComponent } from '../../../core/ui/rotulo.component';
import { VacioComponent } from '../../../core/ui/vacio.component';
import { nombreInventario } from '../traspaso-reglas';
import { TraspasosStore } from '../traspasos.store';
import { BorradorTraspasoComponent } from './borrador-traspaso.component';
import { DiferenciasProductoModalComponent } from './diferencias-producto-modal.component';
import { ElegirArticulosComponent } from './elegir-articulos.component';
import { NuevoTraspasoStore } from './nuevo-traspaso.store';

/** From where and to where, then the items, then the draft that moves them. */
@Component({
  selector: 'app-nuevo-traspaso',
  imports: [
    AvisoComponent,
    BorradorTraspasoComponent,
    DiferenciasProductoModalComponent,
    ElegirArticulosComponent,
    IconoComponent,
    RotuloComponent,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './nuevo-traspaso.component.html',
})
export class NuevoTraspasoComponent {
  protected readonly traspasos = inject(TraspasosStore);
  protected readonly store = inject(NuevoTraspasoStore);
  protected readonly nombreDe = nombreInventario;
  /** A transfer stays between the inventories that it was made for. */
  protected readonly fijos = computed(() => !!this.store.borrador() || this.store.creacion.ocupado());
  /**
   * State of this component and not of the store, so it starts folded again after a change of tab.
   */
  protected readonly verDiferencias = signal(false);
}
