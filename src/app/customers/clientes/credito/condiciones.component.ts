/*
 * Takes a customer's credit terms and the place where they are shown, and leaves the rest to its
 * template and the components that it imports. It loads and stores nothing itself.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CargandoComponent } from '../../../core/ui/cargando.component';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { CondicionComponent } from './condicion.component';
import type { Credito } from './credito';
import { IconoCondicionComponent } from './icono-condicion.component';
import { NuevaCondicionComponent } from './nueva-condicion.component';
import { RenglonCondicionComponent } from './renglon-condicion.component';

/** Whether a customer pays at once or may owe, in his form and in his detail. */
@Component({
  selector: 'app-condiciones',
  imports: [
    AvisoComponent,
    BotonDirective,
    CargandoComponent,
    CondicionComponent,
    EtiquetaComponent,
    IconoComponent,
    IconoCondicionComponent,
    NuevaCondicionComponent,
    PermisoDirective,
    RenglonCondicionComponent,
    TranslatePipe,
  ],
  templateUrl: './condiciones.component.html',
})
export class CondicionesComponent {
  /**
   * Made and owned by the host. The customer form reads the conditions from this same instance
   * when it creates a customer, so it must not be swapped for a copy.
   */
  readonly credito = input.required<Credito>();
  /**
   * NuevaCondicionComponent takes the same two values.
   */
  readonly sitio = input.required<'forma' | 'panel'>();
}
