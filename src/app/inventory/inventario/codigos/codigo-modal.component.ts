/*
 * Turns a text into an image of a QR code or barcode and offers it for download and printing. The
 * inputs feed a resource, whose state decides what the dialog shows: the image, an error or a
 * loading sign. Both buttons wait for the image, and closing is left to the parent through cerrar.
 */
import { Component, inject, input, output, resource } from '@angular/core';
import { CodigosService } from '../../../core/codigos/codigos.service';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CargandoComponent } from '../../../core/ui/cargando.component';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { IconoComponent } from '../../../core/ui/icono.component';

/** Shows a text as a QR code or barcode, to be saved or printed. */
@Component({
  selector: 'app-codigo-modal',
  imports: [BotonDirective, CargandoComponent, DialogoComponent, IconoComponent],
  template: `
    <app-dialogo tamano="sm" [titulo]="titulo()" (cerrar)="cerrar.emit()">
      <div class="grid min-h-44 place-items-center rounded-md border border-borde bg-white p-2">
        @if (imagen.hasValue()) {
          <div class="print-tool-root">
            <img class="max-h-64 max-w-full" alt="Código generado" [src]="imagen.value()" />
          </div>
        } @else if (imagen.error()) {
          <p class="text-sm text-peligro" role="alert">No se pudo generar el código.</p>
        } @else {
          <app-cargando />
        }
      </div>
      <p class="mt-3 text-center text-sm font-medium break-all">{{ valor() }}</p>
      @if (nota()) {
        <p class="mt-1 text-center text-[0.8125rem] text-tinta-suave">{{ nota() }}</p>
      }
      <ng-container pie>
        <button type="button" appBoton="secundario" [disabled]="!imagen.hasValue()" (click)="descargar()">
          <app-icono nombre="download" />
          Descargar
        </button>
        <button type="button" appBoton [disabled]="!imagen.hasValue()" (click)="imprimir()">
          <app-icono nombre="print" />
          Imprimir
        </button>
      </ng-container>
    </app-dialogo>
  `,
  styles: `
    /* A code keeps its size on a sheet and fits on a label of 50 mm. */
    @media print {
      .print-tool-root img {
        width: min(100%, 80mm);
        max-height: 100vh;
        object-fit: contain;
        break-inside: avoid;
      }
    }
  `,
})
export class CodigoModalComponent {
  readonly #codigos = inject(CodigosService);

  readonly tipo = input.required<'qr' | 'barcode'>();
  readonly valor = input('');
  readonly titulo = input('');
  readonly nota = input('');
  readonly nombreArchivo = input('codigo.png');
  readonly cerrar = output();

  protected readonly imagen = resource({
    // A change of text or type makes a new image. For a blank text this gives undefined, and a
    // resource doesn't run its loader then. Trimming serves only this test: " A1 " is encoded with
    // its spaces.
    params: () => (this.valor().trim() ? { tipo: this.tipo(), valor: this.valor() } : undefined),
    // A rejected promise ends up in imagen.error(), which the template turns into its message, so
    // there is no catch here.
    loader: async ({ params: { tipo, valor } }) =>
      tipo === 'qr' ? this.#codigos.generarQr(valor) : this.#codigos.generarCodigoBarras(valor),
  });

  protected descargar(): void {
    const imagen = this.imagen.value();
    // The image is a data URL that is already loaded, so saving it doesn't generate the code a
    // second time.
    if (imagen) this.#codigos.descargarDataUrl(imagen, this.nombreArchivo());
  }

  protected imprimir(): void {
    // Prints the current page, so the dialog has to be open; the print rule in the styles limits
    // the image to 80 mm or the width available.
    window.print();
  }
}
