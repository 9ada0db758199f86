import { Component, input, output } from '@angular/core';
import { IconoComponent } from '../ui/icono.component';
import type { Sucursal } from './sucursal';

/** The branches a collaborator may work in; one press chooses. */
@Component({
  selector: 'app-sucursal-picker',
  imports: [IconoComponent],
  template: `
    <h2 class="text-xl font-semibold">Elige tu sucursal</h2>
    <p class="mt-1 text-tinta-suave">Selecciona la sucursal en la que vas a trabajar.</p>
    <ul class="mt-5 grid grid-cols-1 max-h-[360px] gap-2 overflow-y-auto p-0.5">
      @for (sucursal of sucursales(); track sucursal.id) {
        <li>
          <button
            type="button"
            class="flex w-full items-center gap-3 rounded-md border border-borde bg-papel px-4 py-3 text-left transition-colors hover:border-primario hover:bg-primario-suave"
            (click)="elegido.emit(sucursal.id)"
          >
            <span class="min-w-0 flex-1">
              <span class="block truncate font-semibold">{{ sucursal.nombre }}</span>
              @if (sucursal.direccion) {
                <span class="block truncate text-sm text-tinta-suave">{{ sucursal.direccion }}</span>
              }
            </span>
            <app-icono class="text-tinta-suave" nombre="chevron_right" />
          </button>
        </li>
      }
    </ul>
  `,
})
export class SucursalPickerComponent {
  readonly sucursales = input<readonly Sucursal[]>([]);
  readonly elegido = output<string>();
}
