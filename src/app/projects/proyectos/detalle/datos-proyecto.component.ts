/*
 * Shows a project's main data and carries two actions on it as a whole: moving it to another stage
 * and archiving it. Both requests pass through the store's cambio, and both use the same text for
 * a failure. After a move the store is told to refresh that project; after archiving it shows a
 * message and goes back to the board.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { Envio } from '../../../core/http/envio';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { legible } from '../../../core/ui/color';
import { DatoComponent, FichaComponent } from '../../../core/ui/ficha.component';
import { DineroPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { InicialesComponent } from '../../../core/ui/iniciales.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { ProyectoDetalle } from '../../data/proyecto';
import { ProyectosService } from '../../data/proyectos.service';
import { ProyectosStore } from '../proyectos.store';

/** What a project is, its stage, and what can be done with it as a whole. */
@Component({
  selector: 'app-datos-proyecto',
  imports: [
    BotonDirective,
    DatoComponent,
    DineroPipe,
    FechaPipe,
    FichaComponent,
    IconoComponent,
    InicialesComponent,
    PermisoDirective,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './datos-proyecto.component.html',
  styleUrl: './datos-proyecto.component.css',
})
export class DatosProyectoComponent {
  readonly proyecto = input.required<ProyectoDetalle>();
  protected readonly store = inject(ProyectosStore);
  protected readonly permisos = inject(MisPermisosService);
  readonly #api = inject(ProyectosService);
  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);

  /**
   * Takes the project's id along with the stage instead of reading the input, so that hecho
   * refreshes the project that was moved, even if the input holds another one by the time the
   * answer comes.
   */
  protected readonly mover = new Envio({
    pide: ({ id, etapa }: { id: string; etapa: string }) =>
      this.store.cambio(this.#api.moverEtapa(id, etapa)),
    hecho: (_, { id }) => this.store.refrescar(id),
    fallo: 'PROYECTOS.ERROR_SAVE',
    alerta: true,
  });
  /**
   * Needs only the id, and doesn't refresh the project, since success leaves its page.
   */
  protected readonly archivo = new Envio({
    pide: (id: string) => this.store.cambio(this.#api.archivarProyecto(id)),
    hecho: () => {
      this.store.successMsg.mostrar('PROYECTOS.ARCHIVE_OK');
      this.store.backToKanban();
    },
    fallo: 'PROYECTOS.ERROR_SAVE',
    alerta: true,
  });

  /** White can be read on it, whatever colour the stage has. */
  protected readonly fondo = (color: string): string => legible(color, '#ffffff', '#000000');

  protected async archivar(): Promise<void> {
    // Read before the question is asked: the wait may be long, and what gets archived must be the
    // project that was on show when the user pressed the button.
    const { id } = this.proyecto();
    const message = this.#textos.instant('PROYECTOS.CONFIRM_ARCHIVE') as string;
    if (await this.#confirm.ask({ message })) this.archivo.enviar(id);
  }
}
