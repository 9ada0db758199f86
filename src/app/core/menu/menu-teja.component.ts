import { Component, input } from '@angular/core';
import { MenuChipComponent } from './menu-chip.component';
import type { ItemMenu } from './menu-tablas';

/** A tile of the phone's sheet; its content is the label. */
@Component({
  selector: 'button[appMenuTeja], a[appMenuTeja]',
  imports: [MenuChipComponent],
  template: `
    <app-menu-chip class="size-11 text-2xl" [item]="item()" />
    <span class="line-clamp-2"><ng-content /></span>
  `,
  host: {
    class: `flex min-w-0 flex-col items-center gap-2 rounded-lg border border-borde bg-papel px-1.5 py-3 text-center
      text-xs leading-tight font-medium active:bg-fondo aria-[current=page]:border-primario
      aria-[current=page]:bg-primario-suave aria-[current=page]:ring-1 aria-[current=page]:ring-primario scroll-my-4`,
    '[attr.aria-current]': "activa() ? 'page' : null",
  },
})
export class MenuTejaComponent {
  readonly item = input.required<Pick<ItemMenu, 'icon' | 'color' | 'bg'>>();
  readonly activa = input(false);
}
