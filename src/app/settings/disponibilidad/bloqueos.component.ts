/*
 * Lists the closed times with a form above to add one and a button on each row to delete it. The
 * list is never changed in place: both `crear` and `eliminar` ask for it again after success, so
 * it shows what the server holds. The form hands its submission to `crear`, and a failed creation
 * leaves what was typed.
 */
import { Component, inject, signal } from '@angular/core';
import { FormField, FormRoot, form, maxLength, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { FechaHoraComponent } from '../../core/ui/fecha-hora.component';
import { FechaHoraPipe } from '../../core/ui/formatos.pipes';
import { IconoComponent } from '../../core/ui/icono.component';
import type { BloqueoAgenda } from '../data/disponibilidad';
import { DisponibilidadService } from '../data/disponibilidad.service';

const TEXTOS = 'CONFIGURACION.DISPONIBILIDAD.';
/**
 * Both the starting value of the form and what it returns to after a creation. Its type is also
 * that of what `crear` receives, so a new field belongs here first.
 */
const VACIO = { fecha_inicio: '', fecha_fin: '', motivo: '' };

/** Times at which nobody can be booked. */
@Component({
  selector: 'app-bloqueos',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    FechaHoraComponent,
    FechaHoraPipe,
    FormField,
    FormRoot,
    IconoComponent,
    TranslatePipe,
  ],
  template: `
    <form class="grid gap-4 rounded-md border border-borde p-4" [formRoot]="forma">
      <h3 class="font-bold">{{ 'CONFIGURACION.DISPONIBILIDAD.BLOCK_NEW' | translate }}</h3>
      <div class="grid gap-4 sm:grid-cols-2">
        <app-campo [etiqueta]="'CONFIGURACION.DISPONIBILIDAD.BLOCK_START' | translate">
          <app-fecha-hora [formField]="forma.fecha_inicio" />
        </app-campo>
        <app-campo [etiqueta]="'CONFIGURACION.DISPONIBILIDAD.BLOCK_END' | translate">
          <app-fecha-hora [formField]="forma.fecha_fin" />
        </app-campo>
      </div>
      <app-campo oculta [etiqueta]="'CONFIGURACION.DISPONIBILIDAD.BLOCK_REASON' | translate">
        <input
          class="entrada"
          autocomplete="off"
          [placeholder]="'CONFIGURACION.DISPONIBILIDAD.BLOCK_REASON' | translate"
          [formField]="forma.motivo"
        />
      </app-campo>
      @if (crear.error(); as texto) {
        <p class="text-sm font-medium text-peligro" role="alert">{{ texto }}</p>
      }
      <button type="submit" appBoton="secundario" class="justify-self-end" [ocupado]="crear.ocupado()">
        {{ 'CONFIGURACION.DISPONIBILIDAD.BLOCK_ADD' | translate }}
      </button>
    </form>

    @if (bloqueos.error()) {
      <app-aviso class="mt-4" tono="peligro">
        {{ 'APP.UI.ERROR_CARGA' | translate }}
        <button accion type="button" appBoton="secundario" (click)="bloqueos.recargar()">
          {{ 'APP.UI.REINTENTAR' | translate }}
        </button>
      </app-aviso>
    }
    <ul class="mt-4 divide-y divide-borde">
      @for (bloqueo of bloqueos.valor(); track bloqueo.id) {
        <li class="flex items-center gap-3 py-2">
          <div class="min-w-0 grow">
            <p class="tabular-nums">
              {{ bloqueo.fecha_inicio | fechaHora }} – {{ bloqueo.fecha_fin | fechaHora }}
            </p>
            @if (bloqueo.motivo) {
              <p class="text-sm text-tinta-suave">{{ bloqueo.motivo }}</p>
            }
          </div>
          <button
            type="button"
            appBoton="icono"
            [attr.aria-label]="
              ('CONFIGURACION.DISPONIBILIDAD.BLOCK_DELETE' | translate) +
              ' ' +
              (bloqueo.fecha_inicio | fechaHora)
            "
            (click)="eliminar.enviar(bloqueo.id)"
          >
            <app-icono nombre="delete" />
          </button>
        </li>
      } @empty {
        @if (!bloqueos.cargando() && !bloqueos.error()) {
          <li class="py-6 text-center text-tinta-suave">
            {{ 'CONFIGURACION.DISPONIBILIDAD.BLOCK_EMPTY' | translate }}
          </li>
        }
      }
    </ul>
  `,
})
export class BloqueosComponent {
  readonly #api = inject(DisponibilidadService);
  /**
   * Starts as an empty list, which says nothing about the server yet. The template therefore shows
   * the text for no entries only when the read is neither running nor failed.
   */
  protected readonly bloqueos = lectura<true, BloqueoAgenda[]>({
    de: () => true,
    // The server wraps the list in an object; the map takes it out so that `valor` is the array
    // itself.
    pide: () => this.#api.getBloqueos().pipe(map(({ bloqueos }) => bloqueos)),
    inicial: [],
  });

  protected readonly crear = new Envio({
    // Leaves an empty reason out of the request altogether. With motivo '' the && gives '', and
    // spreading that adds no property, so only the two dates are sent; with "Inventario" the body
    // also has motivo: "Inventario".
    pide: ({ motivo, ...fechas }: typeof VACIO) =>
      this.#api.crearBloqueo({ ...fechas, ...(motivo && { motivo }) }),
    fallo: `${TEXTOS}BLOCK_ADD_ERROR`,
    // The reset also clears the touched state, not just the values; otherwise the emptied required
    // dates could show as errors at once. The reload brings the new entry with the id that
    // deleting it needs.
    hecho: () => {
      this.forma().reset(VACIO);
      this.bloqueos.recargar();
    },
  });
  /**
   * Has to follow `crear`, which is read here while the fields are initialised. The other way
   * round is no problem: `crear` uses `forma` only when an answer arrives.
   */
  protected readonly forma = form(
    signal(VACIO),
    (campos) => {
      required(campos.fecha_inicio);
      required(campos.fecha_fin);
      maxLength(campos.motivo, 300);
    },
    { submission: this.crear },
  );

  /**
   * Asks for an alert on failure because the template shows only the error of `crear` beside the
   * form; a failed deletion has no place of its own there. The row stays until the reload after a
   * success.
   */
  protected readonly eliminar = new Envio({
    pide: (id: string) => this.#api.eliminarBloqueo(id),
    fallo: `${TEXTOS}BLOCK_DELETE_ERROR`,
    alerta: true,
    hecho: () => this.bloqueos.recargar(),
  });
}
