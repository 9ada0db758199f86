/*
 * Shows calendar events as cards, from a reading that the parent owns and passes in. Its rows,
 * loading flag and error go to the table, whose retry calls recargar on the same reading, so
 * nothing is fetched from here. A click on a card sends the event's id to the parent, which
 * decides where to go. An all-day event shows its date without an hour.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Lectura } from '../../../core/http/lectura';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { FechaHoraPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { TABLA } from '../../../core/ui/tabla';
import type { EventoCalendario } from '../../../projects/data/evento';

/** What the calendar holds about a customer, a year back and a year ahead. */
@Component({
  selector: 'app-citas-cliente',
  imports: [EtiquetaComponent, FechaHoraPipe, FechaPipe, TABLA],
  template: `
    @let filas = citas().valor();
    <app-tabla
      siempreTarjetas
      [titulo]="titulo"
      [filas]="filas"
      [cargando]="citas().cargando()"
      [error]="citas().error()"
      [columnas]="[]"
      [vacio]="vacio"
      (reintentar)="citas().recargar()"
      (fila)="abrir.emit($event.id)"
    >
      <ng-template appTarjeta [de]="filas" let-cita>
        <app-renglon>
          <span titulo>{{ cita.titulo }}</span>
          <span detalle>
            {{ cita.todo_el_dia ? (cita.fecha_inicio | fecha) : (cita.fecha_inicio | fechaHora) }}
          </span>
          <app-etiqueta final>{{ cita.tipo }}</app-etiqueta>
        </app-renglon>
      </ng-template>
    </app-tabla>
  `,
})
export class CitasClienteComponent {
  readonly #textos = inject(TranslateService);
  readonly citas = input.required<Lectura<EventoCalendario[]>>();
  readonly abrir = output<string>();

  /**
   * Translated once, as the component is built: a later change of language does not reach this
   * heading while the component lives.
   */
  protected readonly titulo = this.#textos.instant('CLIENTES.PESTANA.citas') as string;
  protected readonly vacio = {
    icono: 'event',
    titulo: this.#textos.instant('CLIENTES.SIN_CITAS') as string,
  };
}
