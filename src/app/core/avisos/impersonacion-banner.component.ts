import { Component, inject } from '@angular/core';
import { ImpersonacionService } from '../sesion/impersonacion.service';
import { siempreAlcanzable } from '../ui/siempre';

/** Tells the platform's operator whose eyes he is looking through, and lets him leave. */
@Component({
  selector: 'app-impersonacion-banner',
  styleUrl: './impersonacion-banner.component.css',
  template: `
    @if (impersonacion.empresa(); as empresa) {
      <div class="barra" role="status">
        <p>
          Viendo como <strong>{{ empresa.nombre }}</strong> (modo administrador)
        </p>
        <button type="button" (click)="impersonacion.salir()">Salir</button>
      </div>
    }
  `,
})
export class ImpersonacionBannerComponent {
  protected readonly impersonacion = inject(ImpersonacionService);

  constructor() {
    siempreAlcanzable();
  }
}
