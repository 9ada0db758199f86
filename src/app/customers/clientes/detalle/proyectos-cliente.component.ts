/*
 * Shows projects as cards from a reading the parent owns, and emits a project's id when its card
 * is clicked. The stage's own colour paints its label twice: as text with its lightness held to
 * 0.45 at most, so that pale colours stay legible, and as a background with '22' appended. That
 * suffix is an alpha of 34/255, about 13%, and needs the colour to be six-digit hex: '#3366cc'
 * becomes '#3366cc22'.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Lectura } from '../../../core/http/lectura';
import { FechaPipe } from '../../../core/ui/formatos.pipes';
import { TABLA } from '../../../core/ui/tabla';
import type { Proyecto } from '../../../projects/data/proyecto';

/** The projects made for a customer, finished ones too. */
@Component({
  selector: 'app-proyectos-cliente',
  imports: [FechaPipe, TABLA],
  template: `
    @let filas = proyectos().valor();
    <app-tabla
      siempreTarjetas
      [titulo]="titulo"
      [filas]="filas"
      [cargando]="proyectos().cargando()"
      [error]="proyectos().error()"
      [columnas]="[]"
      [vacio]="vacio"
      (reintentar)="proyectos().recargar()"
      (fila)="abrir.emit($event.id)"
    >
      <ng-template appTarjeta [de]="filas" let-proyecto>
        <app-renglon>
          <span titulo>{{ proyecto.nombre }}</span>
          <span detalle>{{ proyecto.fecha_inicio | fecha }}</span>
          <span
            final
            class="rounded-full px-2.5 py-0.5 text-xs font-semibold"
            [style.color]="'oklch(from ' + proyecto.etapa_color + ' min(l, 0.45) c h)'"
            [style.background-color]="proyecto.etapa_color + '22'"
          >
            {{ proyecto.etapa_nombre }}
          </span>
        </app-renglon>
      </ng-template>
    </app-tabla>
  `,
})
export class ProyectosClienteComponent {
  readonly #textos = inject(TranslateService);
  readonly proyectos = input.required<Lectura<Proyecto[]>>();
  readonly abrir = output<string>();

  protected readonly titulo = this.#textos.instant('CLIENTES.PESTANA.proyectos') as string;
  /**
   * Shown by the table when the customer has no projects.
   */
  protected readonly vacio = {
    icono: 'folder',
    titulo: this.#textos.instant('CLIENTES.SIN_PROYECTOS') as string,
  };
}
