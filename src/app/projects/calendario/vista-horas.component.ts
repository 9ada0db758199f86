/*
 * Turns events and days into the columns of an hour grid. The layout function places the events as
 * timed blocks or all-day pieces, and the columns then gather the pieces of each day and join them
 * to their events by id. All of it is computed from the inputs, so new events or days lay the grid
 * out again. After rendering, an effect scrolls to the first useful hour and to today.
 */
import { Component, afterRenderEffect, computed, input, output, viewChild } from '@angular/core';
import type { ElementRef } from '@angular/core';
import { diaDe } from '../../core/ui/formatos';
import type { EventoCalendario } from '../data/evento';
import { calcularBloquesHorario } from './disposicion';
import { CalendarioEventoBarComponent } from './evento-bar.component';

export interface SlotHorario {
  fecha: Date;
  hora?: number;
  /** What was pressed, for what opens beside it. */
  ancla?: HTMLElement;
}

/**
 * Sets the height of the grid and the scroll position alike, so the two stay in step.
 */
const altoHoraPx = 56;

/** One column for each day, with its events at their hours. */
@Component({
  selector: 'app-calendario-vista-horas',
  imports: [CalendarioEventoBarComponent],
  templateUrl: './vista-horas.component.html',
  styleUrl: './vista-horas.component.css',
  host: { '[style.--dias]': 'dias().length' },
})
export class CalendarioVistaHorasComponent {
  readonly eventos = input.required<readonly EventoCalendario[]>();
  readonly dias = input.required<readonly Date[]>();
  /**
   * The hours shown run from the first up to but not including the second: 8 and 20 give twelve
   * rows, labelled 08:00 to 19:00.
   */
  readonly horaDesde = input(0);
  readonly horaHasta = input(24);
  readonly horaInicialVisible = input(7);
  readonly abrirEvento = output<string>();
  readonly crearEnSlot = output<SlotHorario>();
  private readonly marco = viewChild.required<ElementRef<HTMLElement>>('marco');

  readonly #porId = computed(() => new Map(this.eventos().map((evento) => [evento.id, evento])));
  readonly #disposicion = computed(() =>
    calcularBloquesHorario(this.eventos(), this.dias(), this.horaDesde(), this.horaHasta()),
  );
  protected readonly alturaGridPx = computed(() => (this.horaHasta() - this.horaDesde()) * altoHoraPx);
  protected readonly etiquetasHora = computed(() =>
    Array.from(
      { length: this.horaHasta() - this.horaDesde() },
      (_, i) => `${String(this.horaDesde() + i).padStart(2, '0')}:00`,
    ),
  );
  protected readonly hayEventosTodoElDia = computed(() => this.#disposicion().todoElDia.length > 0);
  protected readonly columnas = computed(() => {
    const { bloques, todoElDia } = this.#disposicion();
    // Picks the pieces of one day by its position in the list of days. The `!` relies on each
    // piece carrying the id of an event in the current input.
    const suyos = <T extends { diaIndex: number; eventoId: string }>(lista: readonly T[], dia: number) =>
      lista
        .filter(({ diaIndex }) => diaIndex === dia)
        .map((pieza) => ({ ...pieza, evento: this.#porId().get(pieza.eventoId)! }));
    return this.dias().map((fecha, i) => ({
      fecha,
      clave: diaDe(fecha),
      esHoy: diaDe(fecha) === diaDe(new Date()),
      nombre: fecha.toLocaleDateString('es-MX', { weekday: 'short' }).replace('.', ''),
      largo: fecha.toLocaleDateString('es-MX', { weekday: 'long', day: 'numeric', month: 'long' }),
      bloques: suyos(bloques, i),
      todoElDia: suyos(todoElDia, i),
    }));
  });

  constructor() {
    // Runs after rendering because the scroll width can only be measured then. It runs again when
    // the days or the hours change, but not when only the events do.
    afterRenderEffect(() => {
      // Gives -1 when today is not among the days, which is clamped to the first column below.
      const hoy = this.dias().findIndex((dia) => diaDe(dia) === diaDe(new Date()));
      // Leaves one hour visible above the starting one: with 7 and 0 this is 6 × 56 = 336 pixels.
      const arriba = (this.horaInicialVisible() - this.horaDesde() - 1) * altoHoraPx;
      const marco = this.marco().nativeElement;
      // Where a week is wider than the screen, today comes first.
      marco.scrollTo({
        top: Math.max(0, arriba),
        left: (Math.max(0, hoy) * (marco.scrollWidth - 56)) / this.dias().length,
        behavior: 'instant',
      });
    });
  }

  protected onClickSlot(fecha: Date, indice: number, ancla: HTMLElement): void {
    // The index counts rows from the first hour shown, so row 2 of a grid from 8 is hour 10.
    this.crearEnSlot.emit({ fecha, hora: this.horaDesde() + indice, ancla });
  }
}
