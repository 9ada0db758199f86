/*
 * Shows one inventory as a card with its first few fields and a count of the rest. An inventory
 * that is not active gets a transparent background and softer text through the host classes. The
 * shared store is at hand for the template, whereas deleting is left to the parent through an
 * output.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { tipoCampoIcon } from '../../data/campos-inventario';
import type { Inventario } from '../../data/inventario';
import { InventarioStore } from '../inventario.store';

const CAMPOS_VISIBLES = 4;

@Component({
  selector: 'app-inventario-tarjeta',
  imports: [BotonDirective, EtiquetaComponent, FechaPipe, IconoComponent, PermisoDirective, TranslatePipe],
  templateUrl: './inventario-tarjeta.component.html',
  host: {
    class: 'flex flex-col rounded-lg border border-borde bg-papel p-4 shadow-sm',
    '[class.bg-transparent]': '!inventario().activo',
    '[class.text-tinta-suave]': '!inventario().activo',
  },
})
export class InventarioTarjetaComponent {
  readonly inventario = input.required<Inventario>();
  /**
   * Carries no value, since the parent already knows which inventory it gave to the card.
   */
  readonly eliminar = output();
  protected readonly store = inject(InventarioStore);
  /**
   * A template sees only members of its class, so the imported function is made one.
   */
  protected readonly tipoCampoIcon = tipoCampoIcon;

  protected readonly campos = computed(() => this.inventario().campos.slice(0, CAMPOS_VISIBLES));
  /**
   * With 6 fields 4 are shown and this is 2; with 3 it is 0, because slice stops at the end.
   */
  protected readonly otros = computed(() => this.inventario().campos.length - this.campos().length);
}
