import { Component, input } from '@angular/core';

/**
 * One subject of a settings tab: what it is about at the left, its card at the right, and below the card's content the
 * buttons marked `pie`.
 *
 *     <app-seccion-config titulo="Módulos" texto="Elige qué módulos usa tu negocio"> … <app-guardar pie [envio]="guardar" /></app-seccion-config>
 */
@Component({
  selector: 'app-seccion-config',
  styleUrl: './seccion-config.component.css',
  host: { class: 'grid gap-x-8 gap-y-3 @ancho:grid-cols-[minmax(0,1fr)_minmax(0,3.2fr)]' },
  template: `
    <header>
      <h2>{{ titulo() }}</h2>
      @if (texto()) {
        <p>{{ texto() }}</p>
      }
    </header>
    <div class="tarjeta">
      <div class="cuerpo"><ng-content /></div>
      <footer><ng-content select="[pie]" /></footer>
    </div>
  `,
})
export class SeccionConfigComponent {
  readonly titulo = input.required<string>();
  readonly texto = input('');
}
