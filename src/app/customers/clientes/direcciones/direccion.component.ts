/*
 * Presents one address and its contacts, working through the address book passed in, and turns a
 * contact into a link.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AccionComponent } from '../../../core/ui/accion.component';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import type { ContactoCliente, DireccionCliente } from '../../data/cliente';
import type { Libreta } from './libreta';

/** One of a customer's addresses with its telephones and e-mail addresses, which call and write. */
@Component({
  selector: 'app-direccion',
  imports: [AccionComponent, EtiquetaComponent, IconoComponent, PermisoDirective, TranslatePipe],
  templateUrl: './direccion.component.html',
  host: { class: 'block p-4' },
})
export class DireccionComponent {
  readonly libreta = input.required<Libreta>();
  readonly direccion = input.required<DireccionCliente>();

  /**
   * A 'correo' becomes a mailto link; any other tipo is taken as a telephone and stripped to
   * digits and plus signs, so '+1 (55) 12-34' gives 'tel:+1551234'. The stored value is untouched.
   */
  protected enlace({ tipo, valor }: ContactoCliente): string {
    return tipo === 'correo' ? `mailto:${valor}` : `tel:${valor.replace(/[^\d+]/g, '')}`;
  }
}
