import { Component, input } from '@angular/core';
import { IconoComponent } from '../ui/icono.component';

/** One place of the phone's bottom bar: an icon over its caption. */
@Component({
  selector: 'button[appMobileSlot]',
  imports: [IconoComponent],
  template: `
    <app-icono class="text-[24px]!" [nombre]="icono()" />
    <span class="w-full truncate text-center"><ng-content /></span>
  `,
  host: {
    type: 'button',
    class: `relative flex min-w-0 flex-auto flex-col items-center justify-end gap-0.5 px-1 pb-[7px] text-[11px] font-medium
      before:absolute before:top-0 before:h-[3px] before:w-8 before:rounded-b-full`,
    '[class]': "activo() ? 'text-primario-fuerte before:bg-primario' : 'text-tinta-suave'",
  },
})
export class MobileSlotComponent {
  readonly icono = input.required<string>();
  readonly activo = input(false);
}
