import { Component, input } from '@angular/core';
import { IconoComponent } from '../ui/icono.component';

/** A view's icon on its own tint; translucent white on the highlighted entry. */
@Component({
  selector: 'app-menu-chip',
  imports: [IconoComponent],
  template: `<app-icono [nombre]="item().icon" />`,
  host: {
    class: 'grid shrink-0 place-items-center rounded-[9px] transition-colors',
    '[style.color]': "resaltado() ? '#fff' : item().color",
    '[style.background-color]': "resaltado() ? 'rgba(255,255,255,0.22)' : item().bg",
  },
})
export class MenuChipComponent {
  readonly item = input.required<{ icon: string; color: string; bg: string }>();
  readonly resaltado = input(false);
}
