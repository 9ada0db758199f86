import { Component, input } from '@angular/core';
import { IconoComponent } from '../ui/icono.component';

/** The heading that opens and closes a part of the side menu; its arrow points down while it is open. */
@Component({
  selector: 'button[appMenuPliegue]',
  imports: [IconoComponent],
  template: `
    <ng-content />
    <app-icono
      class="ml-auto text-tinta-suave transition-transform"
      [class.-rotate-90]="!abierto()"
      nombre="expand_more"
    />
  `,
  host: {
    type: 'button',
    class:
      'flex w-full items-center gap-2 rounded-md px-2 py-1.5 text-left text-xs font-semibold text-tinta-suave hover:text-tinta',
    '[attr.aria-expanded]': 'abierto()',
  },
})
export class MenuPliegueComponent {
  readonly abierto = input.required<boolean>();
}
