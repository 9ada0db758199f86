import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { InicialesComponent } from '../../core/ui/iniciales.component';
import { VacioComponent } from '../../core/ui/vacio.component';
import { AccesoSucursalesStore } from './acceso-sucursales.store';

/** The company's branches as cards; the chosen ones are where the collaborator works. */
@Component({
  selector: 'app-sucursales-usuario',
  imports: [
    AvisoComponent,
    BotonDirective,
    CargandoComponent,
    IconoComponent,
    InicialesComponent,
    TranslatePipe,
    VacioComponent,
  ],
  template: `
    @if (acceso.leidas.error()) {
      <app-aviso tono="peligro">
        {{ 'CONFIGURACION.USUARIOS.ERROR_SUCURSALES' | translate }}
        <button accion type="button" appBoton="secundario" (click)="acceso.leidas.recargar()">
          {{ 'APP.UI.REINTENTAR' | translate }}
        </button>
      </app-aviso>
    } @else if (!acceso.leidas.valor()) {
      <app-cargando class="py-10" />
    } @else if (!acceso.todasSucursales().length) {
      <app-vacio icono="store" [titulo]="'CONFIGURACION.USUARIOS.SIN_SUCURSALES' | translate" />
    } @else {
      <p class="mb-3 text-sm text-tinta-suave">
        {{ 'CONFIGURACION.USUARIOS.ELIGE_SUCURSALES' | translate }}
      </p>
      <div class="grid grid-cols-1 gap-2">
        @for (sucursal of acceso.todasSucursales(); track sucursal.id) {
          @let elegida = acceso.sucursalesUsuario().has(sucursal.id);
          @let ajena = acceso.ajena(sucursal.id);
          <button
            type="button"
            role="checkbox"
            class="flex items-center gap-3 rounded-md border border-borde-fuerte bg-papel p-3 text-left enabled:hover:bg-fondo disabled:border-borde disabled:opacity-60 aria-checked:border-primario-fuerte aria-checked:bg-primario-suave"
            [attr.aria-checked]="elegida"
            [disabled]="ajena"
            (click)="acceso.toggleSucursal(sucursal.id)"
          >
            <app-iniciales [class.grayscale]="!elegida" [nombre]="sucursal.nombre" />
            <span class="min-w-0 grow text-sm leading-5">
              <b class="block truncate font-semibold">{{ sucursal.nombre }}</b>
              @if (ajena) {
                <span class="text-tinta-suave">{{
                  'CONFIGURACION.USUARIOS.SUCURSAL_AJENA' | translate
                }}</span>
              } @else if (sucursal.direccion) {
                <span class="block truncate text-tinta-suave">{{ sucursal.direccion }}</span>
              }
            </span>
            <app-icono
              [class]="elegida ? 'text-primario-fuerte' : 'text-borde-fuerte'"
              [nombre]="elegida ? 'check_circle' : 'radio_button_unchecked'"
            />
          </button>
        }
      </div>
    }
  `,
})
export class SucursalesUsuarioComponent {
  protected readonly acceso = inject(AccesoSucursalesStore);
}
