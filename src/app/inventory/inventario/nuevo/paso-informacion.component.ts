/*
 * Binds the first step of the wizard to the shared store. It has no state of its own, so what was
 * typed is still there after a visit to the second step.
 */
import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { InterruptorComponent } from '../../../core/ui/interruptor.component';
import { ElegirSucursalComponent } from './elegir-sucursal.component';
import { NuevoInventarioStore } from './nuevo-inventario.store';

@Component({
  selector: 'app-paso-informacion',
  imports: [
    BotonDirective,
    CampoComponent,
    ElegirSucursalComponent,
    FormField,
    InterruptorComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './paso-informacion.component.html',
})
export class PasoInformacionComponent {
  /**
   * Comes from the providers of NuevoInventarioComponent; with no providedIn on the store, this
   * component can't be created outside a parent that provides it.
   */
  protected readonly store = inject(NuevoInventarioStore);
  protected readonly monedas = this.store.inventarios.monedas;
}
