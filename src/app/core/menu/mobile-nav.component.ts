import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../ui/icono.component';
import { MenuOption } from './menu-option';
import { MenuVisibilidadService } from './menu-visibilidad.service';
import { MobileSlotComponent } from './mobile-slot.component';

/** The phone's bottom bar: the daily views round the charge button, and the way to all the others. */
@Component({
  selector: 'app-mobile-nav',
  imports: [IconoComponent, MobileSlotComponent, TranslatePipe],
  templateUrl: './mobile-nav.component.html',
  host: { class: 'relative z-10 block border-t border-borde bg-papel pb-[env(safe-area-inset-bottom)]' },
})
export class MobileNavComponent {
  readonly #visibilidad = inject(MenuVisibilidadService);
  protected readonly barra = this.#visibilidad.barra;
  protected readonly puedeCobrar = this.#visibilidad.puedeCobrar;

  readonly activeOption = input<MenuOption>(MenuOption.VENTAS);
  readonly masAbierto = input(false);
  readonly option = output<MenuOption>();
  readonly cobrar = output();
  readonly mas = output();

  select(option: MenuOption): void {
    this.option.emit(option);
  }
}
