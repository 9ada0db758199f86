import { Component, computed, input } from '@angular/core';
import type { Tono } from './etiqueta.component';
import { IconoComponent } from './icono.component';

const ICONOS: Record<Tono, string> = {
  exito: 'check_circle',
  alerta: 'warning',
  peligro: 'error',
  info: 'info',
  neutro: 'info',
};

/** A notice that stays in the page. A button marked `accion` stands at its end. */
@Component({
  selector: 'app-aviso',
  styleUrl: './aviso.component.css',
  imports: [IconoComponent],
  host: { '[attr.data-tono]': 'tono()', '[attr.role]': "tono() === 'peligro' ? 'alert' : 'status'" },
  template: `
    <app-icono [nombre]="icono() || porTono()" />
    <div><ng-content /></div>
    <ng-content select="[accion]" />
  `,
})
export class AvisoComponent {
  readonly tono = input<Tono>('info');
  readonly icono = input('');
  protected readonly porTono = computed(() => ICONOS[this.tono()]);
}
