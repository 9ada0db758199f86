import { Component, booleanAttribute, computed, input } from '@angular/core';
import { legible } from '../../core/ui/color';
import { IconoComponent } from '../../core/ui/icono.component';

/** A button of the settings' side bar, in its tab's colours once it is chosen. */
@Component({
  selector: 'button[appBotonTab]',
  imports: [IconoComponent],
  styleUrl: './boton-tab.component.css',
  template: `<app-icono [nombre]="icono()" /><ng-content />`,
  host: {
    type: 'button',
    '[attr.aria-current]': "elegido() ? 'page' : null",
    '[style.--tono]': 'colores().color',
    '[style.--letra]': 'letra()',
    '[style.--fondo]': 'colores().bg',
  },
})
export class BotonTabComponent {
  readonly icono = input.required<string>();
  readonly colores = input.required<{ color: string; bg: string }>();
  readonly elegido = input(false, { transform: booleanAttribute });

  /** Dark enough to be read on the tab's own ground. */
  protected readonly letra = computed(() => legible(this.colores().color, this.colores().bg, '#000000'));
}
