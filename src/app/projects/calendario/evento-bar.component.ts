/*
 * Draws one event as a button whose corners, opacity and background all follow from its inputs,
 * and answers a click by sending the event's id to the parent instead of opening anything itself.
 * A parent that shows an event in several pieces can set the two edge flags for each piece. The
 * full title stays in the tooltip and the accessible label, so a piece without visible text can
 * still be told apart.
 */
import { Component, computed, input, output } from '@angular/core';
import type { EventoCalendario } from '../data/evento';
import { COLOR_TIPO_EVENTO, bajoBlanco } from './tipos';

/** One event as a coloured bar; where it goes on from the week before it has a square end and no title. */
@Component({
  selector: 'app-calendario-evento-bar',
  template: `
    <button
      type="button"
      [title]="evento().titulo"
      [attr.aria-label]="evento().titulo"
      [class.inicio]="esInicio()"
      [class.fin]="esFin()"
      [class.pasado]="evento().estado === 'completado' || evento().estado === 'cancelado'"
      [style.background]="color()"
      (click)="abrir.emit(evento().id)"
    >
      <span>{{ esInicio() ? evento().titulo : '&nbsp;' }}</span>
    </button>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
      height: 100%;
    }
    button {
      display: flex;
      align-items: start;
      width: 100%;
      height: 100%;
      padding-inline: 0.375rem;
      color: white;
      font-size: 11px;
      font-weight: 600;
      /* A quarter of an hour is 14 pixels high, and still read. */
      line-height: min(20px, 100cqh);
      transition:
        transform 0.12s ease-out,
        box-shadow 0.12s ease-out;
    }
    span {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    .inicio {
      border-radius: 5px 0 0 5px;
    }
    .fin {
      border-start-end-radius: 5px;
      border-end-end-radius: 5px;
    }
    .pasado {
      opacity: 0.6;
    }
    button:hover {
      position: relative;
      z-index: 1;
      box-shadow: var(--shadow-md);
      transform: scale(1.03);
    }
    @media (prefers-reduced-motion: reduce) {
      button {
        transition: none;
      }
    }
  `,
})
export class CalendarioEventoBarComponent {
  readonly evento = input.required<EventoCalendario>();
  /**
   * Both edges default to true, so a bar given nothing but an event is closed at both ends and
   * shows its title.
   */
  readonly esInicio = input(true);
  readonly esFin = input(true);
  /** Id of the event. */
  readonly abrir = output<string>();

  /**
   * The event's own colour wins over that of its kind, and `||` lets an empty string fall through
   * as null does. The theme variable is the last resort and is not darkened for the white text.
   */
  protected readonly color = computed(() => {
    const { color, tipo } = this.evento();
    const suyo = color || COLOR_TIPO_EVENTO[tipo];
    return suyo ? bajoBlanco(suyo) : 'var(--color-primario-fuerte)';
  });
}
