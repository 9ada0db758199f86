/*
 * Lays a month out as whole weeks, each with its days and the bar segments that cross it. The
 * segments are calculated week by week, so an event running over a weekend yields one in each
 * week, joined again to its event by id. Clicks leave as an event id or a day for the parent to
 * act on.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { diaDe } from '../../core/ui/formatos';
import type { EventoCalendario } from '../data/evento';
import { calcularSegmentosSemana, semanasDelMes } from './disposicion';
import { CalendarioEventoBarComponent } from './evento-bar.component';

/** The weeks of a month, with every event as a bar over its days. */
@Component({
  selector: 'app-calendario-vista-mes',
  imports: [CalendarioEventoBarComponent, TranslatePipe],
  templateUrl: './vista-mes.component.html',
  styleUrl: './vista-mes.component.css',
})
export class CalendarioVistaMesComponent {
  readonly eventos = input.required<readonly EventoCalendario[]>();
  /** Any day of the month. */
  readonly mes = input.required<Date>();
  readonly abrirEvento = output<string>();
  readonly verDia = output<Date>();

  /**
   * Monday comes first, and the headings have to keep the order of the days within each week.
   */
  protected readonly diasSemana = ['MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT', 'SUN'].map(
    (dia) => `CALENDARIO.WEEKDAY_${dia}`,
  );
  readonly #porId = computed(() => new Map(this.eventos().map((evento) => [evento.id, evento])));
  protected readonly semanas = computed(() => {
    // Read once per calculation, so every day is compared with the same today.
    const hoy = diaDe(new Date());
    return semanasDelMes(this.mes()).map((semana) => ({
      clave: diaDe(semana[0]!),
      dias: semana.map((fecha) => ({
        fecha,
        esHoy: diaDe(fecha) === hoy,
        ajeno: fecha.getMonth() !== this.mes().getMonth(),
        nombre: fecha.toLocaleDateString('es-MX', { weekday: 'long', day: 'numeric', month: 'long' }),
      })),
      segmentos: calcularSegmentosSemana(this.eventos(), semana).map((segmento) => ({
        ...segmento,
        evento: this.#porId().get(segmento.eventoId)!,
      })),
    }));
  });
}
