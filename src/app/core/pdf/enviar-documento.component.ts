import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { lectura } from '../http/lectura';
import { BotonDirective } from '../ui/boton.directive';
import { DialogoComponent } from '../ui/dialogo.component';
import { IconoComponent } from '../ui/icono.component';
import type { DocumentoConPdf, EdicionPdf } from './edicion-pdf';
import { PdfPreviewComponent } from './pdf-preview.component';

/**
 * The last look at a document before it goes out: its PDF, which may still be changed, and whether a mail goes with it.
 *
 *     <app-enviar-documento titulo="Enviar COT-00220" accion="Enviar al cliente" sinCorreo="No enviar correo al cliente"
 *       [documento]="cotizacion" [edicion]="edicionPdf" (enviar)="enviar(cotizacion, $event)" (cerrar)="cerrar()" />
 */
@Component({
  selector: 'app-enviar-documento',
  imports: [BotonDirective, DialogoComponent, IconoComponent, PdfPreviewComponent, TranslatePipe],
  template: `
    <app-dialogo tamano="lg" [titulo]="titulo()" (cerrar)="cerrar.emit()">
      <button
        junto
        type="button"
        appBoton="secundario"
        [disabled]="edicion().preparando()"
        (click)="edicion().editar(documento())"
      >
        <app-icono nombre="edit_document" />
        {{ (edicion().preparando() ? 'APP.PDF.PREPARANDO' : 'APP.PDF.EDITAR') | translate }}
      </button>
      <app-pdf-preview
        class="h-[62dvh]!"
        [blob]="vista.valor()"
        [cargando]="vista.cargando()"
        [nombreArchivo]="documento().folio + '.pdf'"
      />
      <label pie class="mr-auto flex min-h-10 items-center gap-2.5">
        <input #sin type="checkbox" class="size-5 accent-primario-fuerte" />
        {{ sinCorreo() }}
      </label>
      <ng-container pie>
        <button type="button" appBoton="secundario" (click)="cerrar.emit()">
          {{ cancelar() || ('APP.CANCEL' | translate) }}
        </button>
        <button
          type="button"
          appBoton="primario"
          data-foco
          [disabled]="disabled()"
          (click)="enviar.emit(!sin.checked)"
        >
          {{ accion() }}
        </button>
      </ng-container>
    </app-dialogo>
  `,
  host: {
    '(window:blur)': 'salir()',
    '(window:focus)': 'volver()',
    '(document:visibilitychange)': 'volver()',
  },
})
export class EnviarDocumentoComponent {
  readonly titulo = input.required<string>();
  readonly documento = input.required<DocumentoConPdf>();
  readonly edicion = input.required<EdicionPdf>();
  readonly accion = input.required<string>();
  /** What the box says that keeps the mail back. */
  readonly sinCorreo = input.required<string>();
  readonly cancelar = input('');
  readonly disabled = input(false);
  /** True when the mail goes, too. */
  readonly enviar = output<boolean>();
  readonly cerrar = output();

  protected readonly vista = lectura<string, Blob | null>({
    de: () => this.documento().id,
    pide: (id) => this.edicion().pdf(id),
    inicial: null,
  });
  #fuera = false;

  protected salir(): void {
    // Whoever scrolls in the preview has gone nowhere.
    this.#fuera = !(document.activeElement instanceof HTMLIFrameElement);
  }

  /** Back from the editor's tab, the PDF may be another. */
  protected volver(): void {
    if (document.visibilityState === 'hidden') this.#fuera = true;
    else if (this.#fuera) {
      this.#fuera = false;
      this.vista.recargar();
    }
  }
}
