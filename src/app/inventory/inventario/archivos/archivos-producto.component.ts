/*
 * Uploads and deletes files of one product and keeps the list in step without reading it again.
 * That list belongs to the parent: it comes in as a Lectura, and both operations write their
 * result into its valor signal once the server has answered. One Comando carries the uploads,
 * while deletions are tracked by id, so several can be under way at once. Both share a single
 * error signal, which each new attempt clears.
 */
import { Component, booleanAttribute, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, map } from 'rxjs';
import { ElegirArchivosComponent } from '../../../core/archivos/elegir-archivos.component';
import { claseDe } from '../../../core/archivos/revisar-archivo';
import { SubidasService } from '../../../core/archivos/subidas.service';
import type { Subida } from '../../../core/archivos/subidas.service';
import { tamanoLegible } from '../../../core/archivos/tamano';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { enlaceWeb } from '../../../core/http/enlace';
import { Comando } from '../../../core/http/comando';
import { estadoDe, mensajeDe } from '../../../core/http/error';
import type { Lectura } from '../../../core/http/lectura';
import { ruta } from '../../../core/http/ruta';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import type { DocumentoAdjunto } from '../../../core/referencias/documento-adjunto';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EsqueletoComponent } from '../../../core/ui/esqueleto.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { InventarioService } from '../../data/inventario.service';

const ACEPTA = { imagen: 5, documento: 10 };

/** The files of a product, newest first: seen, added and deleted. */
@Component({
  selector: 'app-archivos-producto',
  imports: [BotonDirective, ElegirArchivosComponent, EsqueletoComponent, IconoComponent, TranslatePipe],
  templateUrl: './archivos-producto.component.html',
  host: { class: 'grid gap-3' },
})
export class ArchivosProductoComponent {
  readonly inventarioId = input.required<string>();
  readonly productoId = input.required<string>();
  readonly archivos = input.required<Lectura<DocumentoAdjunto[]>>();
  /** Whoever may upload: a right for pictures, and one for all else. */
  readonly permisos = input({ imagen: 'inv.producto.editar', documento: 'inv.producto.editar' });
  /** Offers to show the next file in the online catalogue. */
  readonly publicables = input(false, { transform: booleanAttribute });

  readonly #api = inject(InventarioService);
  readonly #subidas = inject(SubidasService);
  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);
  readonly #permisos = inject(MisPermisosService);

  protected readonly acepta = ACEPTA;
  protected readonly tamano = tamanoLegible;
  protected readonly enlace = enlaceWeb;
  /**
   * Checks the rights for both classes together, because the class of a file isn't known until one
   * is chosen; subir then checks the right for that class.
   */
  protected readonly puedeSubir = computed(() => this.#permisos.hasAlguno(Object.values(this.permisos())));
  protected readonly puedeBorrar = computed(() => this.#permisos.hasPermiso('inv.producto.editar'));

  protected readonly visiblePublico = signal(false);
  protected readonly error = signal('');
  protected readonly borrando = signal<ReadonlySet<string>>(new Set());
  readonly #subida = new Comando();
  protected readonly subiendo = this.#subida.ocupado;

  protected subir(archivo: File): void {
    const categoria = claseDe(archivo);
    // The class picks both the right and the message: a refused picture gives
    // INVENTARIO.ERROR_NO_PERMISO_IMAGEN. Nothing is sent in that case.
    if (!this.#permisos.hasPermiso(this.permisos()[categoria])) {
      this.error.set(`INVENTARIO.ERROR_NO_PERMISO_${categoria.toUpperCase()}`);
      return;
    }
    // Taken before the upload starts, so the new file lands in the list it was meant for even if
    // the input has switched to another product's list by the time the answer arrives.
    const { valor } = this.archivos();
    const direccion = ruta`inventario/${this.inventarioId()}/productos/${this.productoId()}/archivos`;
    // The flag travels as the text "true" or "false", next to the file and its class.
    const campos = { archivo, categoria, visible_publico: String(this.visiblePublico()) };
    this.error.set('');
    this.#subida
      .correr(() =>
        this.#subidas.subir<{ documento: DocumentoAdjunto }>(direccion, campos).pipe(
          map(({ respuesta }: Subida<{ documento: DocumentoAdjunto }>) => respuesta?.documento),
          filter((documento) => !!documento),
        ),
      )
      .subscribe({
        next: (documento) => {
          // Puts the document in front to keep the newest first. An answer without a document is
          // filtered out above and never gets here, so the list holds no gaps.
          valor.update((lista) => [documento, ...lista]);
          // Falls back to private after each success, so that the next file isn't published by
          // accident; after a failure the choice stays for another try.
          this.visiblePublico.set(false);
        },
        // Status 501 gets a message of its own; for other failures mensajeDe receives the general
        // key along with the error.
        error: (error: unknown) =>
          this.error.set(
            estadoDe(error) === 501
              ? 'INVENTARIO.ERROR_R2_NOT_CONFIGURED'
              : mensajeDe(error, 'INVENTARIO.ERROR_UPLOAD_FILE_GENERIC'),
          ),
      });
  }

  protected async eliminar({ id, nombre }: DocumentoAdjunto): Promise<void> {
    const message = this.#textos.instant('INVENTARIO.CONFIRM_DELETE_FILE', { name: nombre }) as string;
    // A file already being deleted doesn't open the question again, because the check on the left
    // runs before the dialog.
    if (this.borrando().has(id) || !(await this.#confirm.ask({ message, danger: true }))) return;
    const { valor } = this.archivos();
    this.error.set('');
    // Builds a new Set, since a signal compares by identity and wouldn't notice an id added to the
    // old one.
    this.borrando.update((ids) => new Set([...ids, id]));
    // Removes only this id, leaving other deletions marked. It runs on success and on failure
    // alike; without it the file would stay marked, and the check above would block another try.
    const termina = () => this.borrando.update((ids) => new Set([...ids].filter((uno) => uno !== id)));
    this.#api.eliminarArchivoProducto(this.inventarioId(), this.productoId(), id).subscribe({
      next: () => {
        termina();
        valor.update((lista) => lista.filter((archivo) => archivo.id !== id));
      },
      error: (error: unknown) => {
        termina();
        this.error.set(mensajeDe(error, 'INVENTARIO.ERROR_DELETE_FILE_GENERIC'));
      },
    });
  }
}
