import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from './icono.component';

/** Short-lived notices at the top right of the window; `pasajero` takes their keys away again. */
@Component({
  selector: 'app-aviso-breve',
  imports: [IconoComponent, TranslatePipe],
  host: {
    class: 'pointer-events-none fixed top-4 right-4 z-40 grid max-w-sm justify-items-end gap-2 pl-4',
    role: 'status',
  },
  template: `
    @if (exito(); as clave) {
      <p class="aviso"><app-icono nombre="check_circle" />{{ clave | translate: datos() }}</p>
    }
    @if (bloqueo(); as clave) {
      <p class="aviso falla"><app-icono nombre="block" />{{ clave | translate }}</p>
    }
  `,
  styles: `
    .aviso {
      display: flex;
      align-items: center;
      gap: 0.5rem;
      padding: 0.5rem 0.875rem;
      border-radius: var(--radius-md);
      box-shadow: var(--shadow-lg);
      background: var(--color-tinta);
      color: white;
      font-size: 0.875rem;
      font-weight: 500;
    }
    .aviso app-icono {
      color: color-mix(in oklab, var(--color-exito), white 45%);
    }
    .falla {
      background: var(--color-peligro);
    }
    .falla app-icono {
      color: white;
    }
  `,
})
export class AvisoBreveComponent {
  /** Key of what was done. */
  readonly exito = input<string | null>();
  readonly datos = input<Record<string, string>>();
  /** Key of what stands in the way. */
  readonly bloqueo = input<string | null>();
}
