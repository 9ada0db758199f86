/*
 * Shows one branch as a list item, with a button to edit it and another to switch it on or off.
 * The edit button's ::after is stretched over the whole item, so a click on the card edits; the
 * other button sits above that layer by its z-index and keeps its own clicks. Editing is left to
 * the parent, while switching is sent from here and the changed branch is emitted. The card itself
 * goes on showing its input until the parent passes in the new one.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../core/http/envio';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { SucursalService } from '../../core/sucursal/sucursal.service';
import { BotonDirective } from '../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { InicialesComponent } from '../../core/ui/iniciales.component';

/** One branch: what it is, where it is, and what can be done with it. */
@Component({
  selector: 'li[app-sucursal-tarjeta]',
  imports: [
    BotonDirective,
    EtiquetaComponent,
    IconoComponent,
    InicialesComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  host: {
    class:
      'relative flex flex-col gap-3 rounded-lg border border-borde bg-papel p-4 shadow-sm has-[.abre:hover]:border-borde-fuerte',
  },
  template: `
    <div class="flex items-start gap-3">
      <app-iniciales
        [nombre]="sucursal().nombre"
        [class]="sucursal().activo ? 'size-11' : 'size-11 bg-fondo text-tinta-suave'"
      />
      <div class="min-w-0 grow">
        <h2 class="font-semibold break-words">{{ sucursal().nombre }}</h2>
        <p class="truncate text-nota text-tinta-suave">{{ sucursal().moneda }} · {{ zona() }}</p>
      </div>
      <app-etiqueta [tono]="sucursal().activo ? 'exito' : 'neutro'">
        {{ 'CONFIGURACION.SUCURSALES.' + (sucursal().activo ? 'ACTIVE' : 'INACTIVE') | translate }}
      </app-etiqueta>
    </div>
    <p class="flex grow items-start gap-1.5 text-sm text-tinta-suave">
      <app-icono class="mt-0.5 shrink-0" nombre="place" />
      <span class="line-clamp-2">
        {{ sucursal().direccion || ('CONFIGURACION.SUCURSALES.NO_ADDRESS' | translate) }}
      </span>
    </p>
    <div class="-mx-2 -mb-2 flex flex-wrap gap-1 empty:hidden">
      <!-- The whole card answers for it. -->
      <button
        *appPermiso="'suc.editar'"
        type="button"
        appBoton="texto"
        class="abre static! after:absolute after:inset-0 after:rounded-lg"
        [attr.aria-label]="('CONFIGURACION.SUCURSALES.EDIT_BUTTON' | translate) + ' ' + sucursal().nombre"
        (click)="editar.emit()"
      >
        <app-icono nombre="edit" />
        {{ 'CONFIGURACION.SUCURSALES.EDIT_BUTTON' | translate }}
      </button>
      <button
        *appPermiso="'suc.activar'"
        type="button"
        appBoton="texto"
        class="z-1"
        [style.--letra]="sucursal().activo ? 'var(--color-peligro)' : 'var(--color-exito)'"
        [attr.aria-label]="(accion() | translate) + ' ' + sucursal().nombre"
        [ocupado]="alternar.ocupado()"
        (click)="alternar.enviar(sucursal())"
      >
        <app-icono [nombre]="sucursal().activo ? 'pause' : 'play_arrow'" />
        {{ accion() | translate }}
      </button>
    </div>
  `,
})
export class SucursalTarjetaComponent {
  readonly sucursal = input.required<Sucursal>();
  /**
   * Carries no branch, since the parent already knows which one it gave this card.
   */
  readonly editar = output();
  /** As it is after it was switched on or off. */
  readonly cambiada = output<Sucursal>();

  readonly #api = inject(SucursalService);
  /**
   * The template sends the whole branch, though the request needs just its id: `hecho` gets the
   * same object back as `antes` and builds the new state from it.
   */
  protected readonly alternar = new Envio({
    // No target state goes with the id, so the request asks for a switch and not for "on" or
    // "off".
    pide: ({ id }: Sucursal) => this.#api.toggleActivoSucursal(id),
    fallo: 'CONFIGURACION.SUCURSALES.TOGGLE_ERROR',
    alerta: true,
    // The answer is not read. The new state is the opposite of the one sent: a branch sent with
    // activo true is emitted with false. The emitted object is a copy, so the parent's own stays
    // unchanged until it takes this one in.
    hecho: (_respuesta, antes) => this.cambiada.emit({ ...antes, activo: !antes.activo }),
  });

  /** The zone's place: "Mexico_City". */
  protected readonly zona = computed(() => this.sucursal().timezone?.replace(/^[^/]*\//, '') ?? '');
  /**
   * Names what a click will do, not how things stand: an active branch gives the key that ends in
   * DEACTIVATE. The button's text and its aria-label share it.
   */
  protected readonly accion = computed(
    () => `CONFIGURACION.SUCURSALES.${this.sucursal().activo ? 'DEACTIVATE' : 'ACTIVATE'}`,
  );
}
