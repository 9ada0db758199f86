/*
 * Shows a small dialog with one button for each kind of event, leaving out those hidden by the
 * permission directive, and reports the kind that was pressed. It creates nothing itself: the
 * parent supplies the slot and the element to sit beside, then reacts to the choice or to the wish
 * to close. Below 640 pixels the styles pin the box to the lower edge with `!important`, which
 * also beats positions set inline on the element.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { CapaDirective } from '../../core/ui/capa.directive';
import { FlotanteDirective } from '../../core/ui/flotante.directive';
import { formatFecha } from '../../core/ui/formatos';
import { IconoComponent } from '../../core/ui/icono.component';
import type { TipoEventoCalendario } from '../data/evento';
import { TIPO_EVENTO_META, bajoBlanco, tipoLabelKey } from './tipos';
import type { SlotHorario } from './vista-horas.component';

/**
 * The permission that each kind of event needs before it is offered. Holidays hang on the
 * permission to manage them, not on one to create. `as const` keeps the exact strings as types.
 */
export const PERMISOS_CREAR = {
  tarea: 'calendario.tarea.crear',
  reunion: 'calendario.reunion.crear',
  cita: 'calendario.cita.crear',
  vacacion: 'calendario.vacaciones.gestionar',
} as const;

/** Asks what kind of event begins at a day or hour, right beside what was pressed; on a phone from the lower edge. */
@Component({
  selector: 'app-selector-tipo',
  imports: [CapaDirective, FlotanteDirective, IconoComponent, PermisoDirective, TranslatePipe],
  template: `
    <div class="velo" appCapa (escape)="cerrar.emit()" (mousedown)="alVelo($event)">
      <div
        role="dialog"
        aria-modal="true"
        tabindex="-1"
        class="caja"
        [attr.aria-label]="'CALENDARIO.NEW_EVENT' | translate"
        [appFlotante]="ancla()"
      >
        <h2>{{ titulo() }}</h2>
        <div class="tipos">
          @for (uno of tipos; track uno.tipo) {
            <button
              *appPermiso="uno.permiso"
              type="button"
              data-foco
              [style.background]="uno.color"
              (click)="elige.emit(uno.tipo)"
            >
              <app-icono [nombre]="uno.icono" />
              {{ uno.clave | translate }}
            </button>
          }
        </div>
      </div>
    </div>
  `,
  styles: `
    .velo {
      position: fixed;
      inset: 0;
      z-index: 50;
    }
    .caja {
      width: 17rem;
      padding: 0.75rem;
      border-radius: var(--radius-lg);
    }
    h2 {
      padding: 0 0.25rem 0.5rem;
      font-size: 0.9375rem;
      font-weight: 650;
    }
    .tipos {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 0.5rem;
    }
    button {
      display: grid;
      gap: 0.25rem;
      justify-items: start;
      padding: 0.625rem 0.75rem;
      border-radius: var(--radius-md);
      color: white;
      font-weight: 600;
    }
    button:hover {
      filter: brightness(0.9);
    }
    @media (width < 640px) {
      .velo {
        background: rgb(28 25 20 / 48%);
      }
      .caja {
        inset: auto 0 0 !important;
        width: 100%;
        padding: 1rem 1rem max(1rem, env(safe-area-inset-bottom));
        border-radius: var(--radius-lg) var(--radius-lg) 0 0;
      }
    }
  `,
})
export class SelectorTipoComponent {
  readonly slot = input.required<SlotHorario>();
  /**
   * Required here although the slot's own anchor is optional, so the parent has to settle on an
   * element first.
   */
  readonly ancla = input.required<HTMLElement>();
  readonly elige = output<TipoEventoCalendario>();
  /**
   * Sent on Escape and on a press outside the box. Choosing a kind does not send it, so the parent
   * has to close the dialog after a choice as well.
   */
  readonly cerrar = output();

  /**
   * Built once, as nothing in it depends on an input. The order here is the order of the buttons,
   * and the colours are darkened to carry white text.
   */
  protected readonly tipos = (['tarea', 'reunion', 'cita', 'vacacion'] as const).map((tipo) => ({
    tipo,
    permiso: PERMISOS_CREAR[tipo],
    clave: tipoLabelKey(tipo),
    icono: TIPO_EVENTO_META[tipo].icono,
    color: bajoBlanco(TIPO_EVENTO_META[tipo].color),
  }));
  protected readonly titulo = computed(() => {
    const { fecha, hora } = this.slot();
    // Compares with undefined because hour 0 is midnight and must be shown. The hour is not
    // padded: 9 reads "9:00".
    return formatFecha(fecha) + (hora === undefined ? '' : ` · ${hora}:00`);
  });

  protected alVelo(evento: Event): void {
    // Presses inside the box bubble up here too, but with another target. Listening to mousedown
    // also means that a drag begun in the box and released outside does not close it.
    if (evento.target === evento.currentTarget) this.cerrar.emit();
  }
}
