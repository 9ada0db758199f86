import type { ElementRef } from '@angular/core';
import { Component, afterNextRender, computed, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../ui/boton.directive';
import { CapaDirective } from '../ui/capa.directive';
import { IconoComponent } from '../ui/icono.component';
import { MenuOption } from './menu-option';
import { MenuTejaComponent } from './menu-teja.component';
import { MenuVisibilidadService } from './menu-visibilidad.service';

/** Every view the user may open, on a sheet that rises over the phone's screen. Open while it is rendered. */
@Component({
  selector: 'app-mobile-mas-sheet',
  imports: [BotonDirective, CapaDirective, IconoComponent, MenuTejaComponent, TranslatePipe],
  templateUrl: './mobile-mas-sheet.component.html',
})
export class MobileMasSheetComponent {
  readonly #menu = inject(MenuVisibilidadService).menu;

  readonly activeOption = input<MenuOption>(MenuOption.INICIO);
  readonly option = output<MenuOption>();
  readonly salir = output();
  readonly cerrar = output();

  /** Loose tiles first, then the groups under their headings, the system's last. */
  protected readonly bloques = computed(() => {
    const { sueltos, grupos, sistema } = this.#menu();
    return [
      { cat: null, items: sueltos },
      ...grupos,
      {
        cat: { id: 'sistema', icon: 'tune', labelKey: 'MENU.SECTION_SYSTEM', color: '#475569' },
        items: sistema,
      },
    ].filter(({ items }) => items.length > 0);
  });
  protected readonly herramientas = { icon: 'construction', color: '#92400e', bg: '#fdf0d5' };

  protected readonly hoja = viewChild.required<ElementRef<HTMLElement>>('hoja');

  constructor() {
    // Read phase: the layer has been moved to its place by then, which resets what was scrolled.
    afterNextRender({
      read: () =>
        this.hoja().nativeElement.querySelector('[aria-current]')?.scrollIntoView({ block: 'nearest' }),
    });
  }

  ir(option: MenuOption): void {
    this.option.emit(option);
    this.cerrar.emit();
  }

  onEscape(): void {
    this.cerrar.emit();
  }
}
