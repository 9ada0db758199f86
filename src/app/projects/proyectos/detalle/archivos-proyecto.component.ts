/*
 * Shows a project's files and lets the user upload or delete them, with one Envio for each action.
 * On success neither asks for the project again: each hands the store a function that makes a new
 * archivos array from the current one. Deleting goes through a confirmation first, uploading does
 * not.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ElegirArchivosComponent } from '../../../core/archivos/elegir-archivos.component';
import { claseDe } from '../../../core/archivos/revisar-archivo';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { enlaceWeb } from '../../../core/http/enlace';
import { Envio } from '../../../core/http/envio';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import type { DocumentoAdjunto } from '../../../core/referencias/documento-adjunto';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { ProyectoDetalle } from '../../data/proyecto';
import { ProyectosService } from '../../data/proyectos.service';
import { ProyectosStore } from '../proyectos.store';

/** The files of a project, newest first; some of them the customer may see too. */
@Component({
  selector: 'app-archivos-proyecto',
  imports: [
    BotonDirective,
    ElegirArchivosComponent,
    FechaPipe,
    IconoComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './archivos-proyecto.component.html',
})
export class ArchivosProyectoComponent {
  readonly proyecto = input.required<ProyectoDetalle>();
  readonly #api = inject(ProyectosService);
  readonly #store = inject(ProyectosStore);
  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);
  readonly #permisos = inject(MisPermisosService);

  protected readonly acepta = { imagen: 5, documento: 10 };
  protected readonly enlace = enlaceWeb;
  /**
   * Computed, so that the template follows a change if the permission service reads from signals.
   */
  protected readonly puedeSubir = computed(() => this.#permisos.hasPermiso('proy.archivos.subir'));
  protected readonly archivoVisibleCliente = signal(false);

  /**
   * The category is derived from the file by claseDe, while the visibility is whatever the signal
   * holds when the request is built. A 501 answer has a text of its own, apart from the general
   * failure.
   */
  protected readonly subir = new Envio({
    pide: (archivo: File) =>
      this.#api.subirArchivo(this.proyecto().id, archivo, claseDe(archivo), this.archivoVisibleCliente()),
    hecho: ({ documento }) => {
      // The new document goes in front, which keeps the list newest first without sorting.
      this.#store.actualizar(this.proyecto().id, ({ archivos }) => ({ archivos: [documento, ...archivos] }));
      // Back to hidden after each success, so that sharing one file with the customer doesn't
      // carry over to the next. After a failure the choice stays for another try.
      this.archivoVisibleCliente.set(false);
    },
    fallo: 'PROYECTOS.ERROR_UPLOAD',
    negativas: { 501: 'PROYECTOS.ERROR_NO_STORAGE' },
  });
  /**
   * The answer is ignored; the second argument is the document that was sent to be deleted, and
   * its id says which one leaves the list.
   */
  protected readonly borrar = new Envio({
    pide: ({ id }: DocumentoAdjunto) => this.#api.eliminarArchivo(this.proyecto().id, id),
    hecho: (_, borrado) =>
      this.#store.actualizar(this.proyecto().id, ({ archivos }) => ({
        archivos: archivos.filter(({ id }) => id !== borrado.id),
      })),
    cual: ({ id }) => id,
    fallo: 'PROYECTOS.ERROR_DELETE_FILE',
    alerta: true,
  });

  protected async eliminar(archivo: DocumentoAdjunto): Promise<void> {
    const message = this.#textos.instant('PROYECTOS.CONFIRM_DELETE_FILE', {
      nombre: archivo.nombre,
    }) as string;
    // Nothing is sent unless the user agrees.
    if (await this.#confirm.ask({ message, danger: true })) this.borrar.enviar(archivo);
  }
}
