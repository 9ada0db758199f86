/*
 * Turns the kind of a credit condition into an icon and a pair of colours, both taken from what
 * `estadoCredito` gives for it.
 */
import { Component, computed, input } from '@angular/core';
import { IconoComponent } from '../../../core/ui/icono.component';
import type { TipoCondicionCredito } from '../../data/cliente';
import { estadoCredito } from '../../data/credito';

/**
 * Each class is written out whole, because Tailwind finds only names that stand unbroken in the
 * source.
 */
const COLORES = {
  neutro: 'bg-borde text-tinta-suave',
  exito: 'bg-exito-suave text-exito',
  alerta: 'bg-alerta-suave text-alerta',
  peligro: 'bg-peligro-suave text-peligro',
};

/** The kind of a credit condition in its circle; grey where a block takes its effect away. */
@Component({
  selector: 'app-icono-condicion',
  imports: [IconoComponent],
  template: `<app-icono [nombre]="estado().icono" />`,
  host: { class: 'grid size-8 shrink-0 place-items-center rounded-full', '[class]': 'color()' },
})
export class IconoCondicionComponent {
  readonly tipo = input.required<TipoCondicionCredito>();
  readonly inactiva = input(false);
  protected readonly estado = computed(() => estadoCredito(this.tipo()));
  /**
   * Being inactive wins over the kind's own tone; the icon stays the same.
   */
  protected readonly color = computed(() => COLORES[this.inactiva() ? 'neutro' : this.estado().tono]);
}
