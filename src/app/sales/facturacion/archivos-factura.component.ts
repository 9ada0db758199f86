import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { descargar } from '../../core/archivos/descargar';
import { enlaceWeb } from '../../core/http/enlace';
import { Envio } from '../../core/http/envio';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import type { Factura } from '../data/factura';
import { FacturacionService } from '../data/facturacion.service';

/** The buttons of a valid invoice's files: its PDF, made anew where there is none, and its XML. */
@Component({
  selector: 'app-archivos-factura',
  imports: [BotonDirective, IconoComponent, TranslatePipe],
  host: { class: 'contents' },
  template: `
    @if (pdfUrl(); as url) {
      <a appBoton="secundario" target="_blank" rel="noopener noreferrer" [href]="url">
        <app-icono nombre="picture_as_pdf" />
        {{ 'FACTURACION.PDF' | translate }}
      </a>
    } @else {
      <button type="button" appBoton="secundario" [disabled]="pdf.ocupado()" (click)="pdf.enviar(factura())">
        <app-icono nombre="picture_as_pdf" />
        {{ (pdf.ocupado() ? 'FACTURACION.PDF_GENERANDO' : 'FACTURACION.PDF_REINTENTAR') | translate }}
      </button>
    }
    <button type="button" appBoton="secundario" [disabled]="xml.ocupado()" (click)="xml.enviar(factura())">
      <app-icono nombre="download" />
      {{ (xml.ocupado() ? 'FACTURACION.XML_BAJANDO' : 'FACTURACION.XML') | translate }}
    </button>
  `,
})
export class ArchivosFacturaComponent {
  readonly factura = input.required<Factura>();
  /** The invoice with its new PDF; another one may be on the screen by then. */
  readonly conPdf = output<Factura>();

  readonly #api = inject(FacturacionService);
  protected readonly pdfUrl = computed(() => enlaceWeb(this.factura().pdf_url));
  protected readonly xml = new Envio({
    pide: ({ id }: Factura) => this.#api.descargarXml(id),
    hecho: (xml, { folio }) => descargar(xml, `${folio}.xml`),
    fallo: 'FACTURACION.XML_ERROR',
    alerta: true,
  });
  protected readonly pdf = new Envio({
    pide: ({ id }: Factura) => this.#api.reintentarPdf(id),
    hecho: ({ pdf_url }, factura) => this.conPdf.emit({ ...factura, pdf_url }),
    fallo: 'FACTURACION.PDF_ERROR',
    alerta: true,
  });
}
