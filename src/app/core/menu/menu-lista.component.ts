import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuChipComponent } from './menu-chip.component';
import type { MenuOption } from './menu-option';
import type { ItemMenu } from './menu-tablas';

/** Views of the side menu, one row each. */
@Component({
  selector: 'app-menu-lista',
  imports: [MenuChipComponent, TranslatePipe],
  template: `
    <ul class="flex flex-col gap-0.5">
      @for (item of items(); track item.option) {
        @let activa = item.option === activeOption();
        <li>
          <button
            type="button"
            class="flex w-full items-center gap-2.5 rounded-md px-2 py-1 text-left text-sm font-medium transition-colors hover:bg-fondo aria-[current=page]:bg-primario-fuerte aria-[current=page]:text-white aria-[current=page]:shadow-sm"
            [attr.aria-current]="activa ? 'page' : null"
            [attr.data-tour-target]="item.option"
            (click)="elegida.emit(item.option)"
          >
            <app-menu-chip class="size-7 text-[17px]" [item]="item" [resaltado]="activa" />
            <span class="truncate">{{ item.labelKey | translate }}</span>
          </button>
        </li>
      }
    </ul>
  `,
})
export class MenuListaComponent {
  readonly items = input.required<readonly ItemMenu[]>();
  readonly activeOption = input.required<MenuOption>();
  readonly elegida = output<MenuOption>();
}
