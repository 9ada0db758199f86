/*
 * Presents the whole address book that its parent owns and passes in, so the addresses and any
 * half-typed entries survive when this component is removed.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CargandoComponent } from '../../../core/ui/cargando.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { DireccionComponent } from './direccion.component';
import type { Libreta } from './libreta';

/** A customer's addresses and how to reach him at each, in his form and in his detail. */
@Component({
  selector: 'app-direcciones',
  imports: [
    AvisoComponent,
    BotonDirective,
    CargandoComponent,
    DireccionComponent,
    IconoComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './direcciones.component.html',
})
export class DireccionesComponent {
  readonly libreta = input.required<Libreta>();
  /**
   * Where it is placed, the form or the detail panel; required, so each host has to say which.
   */
  readonly sitio = input.required<'forma' | 'panel'>();
}
