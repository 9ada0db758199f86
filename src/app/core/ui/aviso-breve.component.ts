import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from './icono.component';

/** The text of a short-lived notice, or its key. The end of an older notice never takes a newer one away. */
export class AvisoBreve {
  readonly #mensaje = signal<{ clave: string; datos?: Record<string, string> } | null>(null);
  readonly mensaje = this.#mensaje.asReadonly();
  #fin: ReturnType<typeof setTimeout> | undefined;

  mostrar(clave: string, datos?: Record<string, string>, duracion = 3000): void {
    clearTimeout(this.#fin);
    this.#mensaje.set({ clave, datos });
    this.#fin = setTimeout(() => this.#mensaje.set(null), duracion);
  }
}

/** Shows that something was done, at the top right of the window. */
@Component({
  selector: 'app-aviso-breve',
  imports: [IconoComponent, TranslatePipe],
  host: { class: 'pointer-events-none fixed top-4 right-4 z-40 max-w-[calc(100vw-2rem)]', role: 'status' },
  template: `
    @if (aviso().mensaje(); as mensaje) {
      <p
        class="flex items-center gap-2 rounded-md bg-exito px-4 py-3 text-sm font-medium text-white shadow-lg"
      >
        <app-icono class="text-xl" nombre="check_circle" />
        {{ mensaje.clave | translate: mensaje.datos }}
      </p>
    }
  `,
})
export class AvisoBreveComponent {
  readonly aviso = input.required<AvisoBreve>();
}
