/*
 * Draws one project as a card and reports clicks to the parent, without opening or changing
 * anything itself. A click anywhere on the card emits `abrir`; the edit button stops its click
 * from reaching the host, so that editing does not also open the project.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import type { Proyecto } from '../../data/proyecto';

/**
 * One formatter serves all cards, since creating one is costly compared with using it. Amounts are
 * rounded to whole pesos: 1234.56 shows as $1,235.
 */
const PESOS = new Intl.NumberFormat('es-MX', {
  style: 'currency',
  currency: 'MXN',
  maximumFractionDigits: 0,
});

/** A project on the board. The whole card opens it; its name does so for the keyboard. */
@Component({
  selector: 'app-proyecto-tarjeta',
  imports: [IconoComponent, PermisoDirective, TranslatePipe],
  styleUrl: './tarjeta.component.css',
  host: { '(click)': 'abrir.emit()' },
  template: `
    @let uno = proyecto();
    <h3>
      <span role="button" tabindex="0" (keydown.enter)="abrir.emit()">{{ uno.nombre }}</span>
    </h3>
    @if (uno.nombre_cliente; as cliente) {
      <p class="cliente">
        <app-icono nombre="person" /><span>{{ cliente }}</span>
      </p>
    }
    <footer>
      <span class="creador" [title]="uno.nombre_creador || ('PROYECTOS.NO_USER' | translate)">
        @if (uno.nombre_creador; as creador) {
          {{ creador.charAt(0).toUpperCase() }}
        } @else {
          <app-icono nombre="person" />
        }
      </span>
      @if (uno.precio_total > 0) {
        <strong>{{ pesos.format(uno.precio_total) }}</strong>
      }
      @if (uno.fecha_fin; as fin) {
        <span class="fin">{{ corta(fin) }}</span>
      }
      <button
        *appPermiso="'proy.editar'"
        type="button"
        [title]="'PROYECTOS.EDIT_PROJECT' | translate"
        [attr.aria-label]="('PROYECTOS.EDIT_PROJECT' | translate) + ': ' + uno.nombre"
        (click)="$event.stopPropagation(); editar.emit()"
      >
        <app-icono nombre="edit" />
      </button>
    </footer>
  `,
})
export class TarjetaComponent {
  readonly proyecto = input.required<Proyecto>();
  readonly abrir = output();
  readonly editar = output();
  protected readonly pesos = PESOS;

  /** "2026-12-29" is 29/12/26. */
  protected corta(dia: string): string {
    // The string is cut by position and not parsed: a Date would take a bare day as midnight UTC
    // and show the day before in time zones west of it.
    return [dia.slice(8, 10), dia.slice(5, 7), dia.slice(2, 4)].join('/');
  }
}
