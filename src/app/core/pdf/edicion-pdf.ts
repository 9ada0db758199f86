import { inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { Observable } from 'rxjs';
import { HerramientasService } from '../../public-site/data/herramientas.service';
import { AlertService } from '../avisos/alert.service';
import { conPaciencia } from '../http/paciencia';
import { pdfAPaginasDiseno } from './pdf-a-paginas-diseno';

/** A quote or a purchase order, as far as its PDF goes. */
export interface DocumentoConPdf {
  id: string;
  folio: string;
  /** Public token of the design that its PDF was changed in. */
  diseno_pdf_token?: string | null;
}

export interface OpcionesEdicion {
  /** How the editor leads back to the document. */
  volverA: 'cotizacion' | 'orden-compra';
  pdf: (id: string) => Observable<Blob>;
  /** Links the design to the document and gives the token that it now has. */
  vincular: (id: string, token: string) => Observable<string | null | undefined>;
  /** Writes the token into the copies on the screen. */
  vinculado: (id: string, token: string) => void;
}

/**
 * "Editar PDF" of a document: copies its pages into a design, the first time, and opens the editor on it in a new tab.
 *
 *     readonly edicionPdf = new EdicionPdf({
 *       volverA: 'cotizacion',
 *       pdf: (id) => this.#api.descargarPDF(id),
 *       vincular: (id, token) => this.#api.vincularDisenoPdf(id, token).pipe(map((r) => r.cotizacion.diseno_pdf_token)),
 *       vinculado: (id, diseno_pdf_token) => this.actualizar({ id, diseno_pdf_token }),
 *     });
 *
 * `app-enviar-documento` takes it whole for its preview.
 */
export class EdicionPdf {
  readonly #opciones: OpcionesEdicion;
  readonly #herramientas = inject(HerramientasService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #preparando = signal(false);

  readonly preparando = this.#preparando.asReadonly();
  readonly pdf: OpcionesEdicion['pdf'];

  constructor(opciones: OpcionesEdicion) {
    this.#opciones = opciones;
    this.pdf = opciones.pdf;
  }

  async editar(documento: DocumentoConPdf): Promise<void> {
    if (this.#preparando()) return;
    const { diseno_pdf_token: token } = documento;
    // Only a tab opened by the press itself is let through; it gets its address when the pages are ready.
    const pestana = window.open(token ? this.#direccion(documento, token) : '', '_blank');
    if (token) return pestana ? undefined : this.#avisar('BLOQUEADA');
    this.#preparando.set(true);
    pestana?.document.body.append(this.#texto('PREPARANDO'));
    try {
      const nuevo = await this.#copiar(documento);
      if (!nuevo) pestana?.close();
      else if (!pestana) this.#avisar('BLOQUEADA');
      else if (!pestana.closed) pestana.location.replace(this.#direccion(documento, nuevo));
    } catch (paso) {
      pestana?.close();
      this.#avisar(String(paso));
    } finally {
      this.#preparando.set(false);
    }
  }

  /** The token of a new design with the document's pages; nothing when it has none. Throws the key of what failed. */
  async #copiar({ id, folio }: DocumentoConPdf): Promise<string | undefined> {
    const { pdf, vincular, vinculado } = this.#opciones;
    const o = <T>(promesa: Promise<T>, clave: string): Promise<T> =>
      promesa.catch(() => Promise.reject(clave));

    const actual = await o(firstValueFrom(pdf(id).pipe(conPaciencia())), 'SIN_PDF');
    const paginas = await o(pdfAPaginasDiseno(actual), 'SIN_PAGINAS');
    const primera = paginas[0];
    if (!primera) return undefined;
    const { diseno } = await o(
      firstValueFrom(
        this.#herramientas.guardarDiseno({
          nombre: folio,
          formato_hoja: 'personalizado',
          ancho_pt: primera.anchoPt,
          alto_pt: primera.altoPt,
          contenido: paginas.map(({ pagina }) => pagina),
        }),
      ),
      'SIN_DISENO',
    );
    const token =
      (await o(firstValueFrom(vincular(id, diseno.token_publico)), 'SIN_ENLACE')) || diseno.token_publico;
    vinculado(id, token);
    return token;
  }

  #direccion({ id, folio }: DocumentoConPdf, token: string): string {
    const consulta = new URLSearchParams({ volverA: this.#opciones.volverA, id, folio });
    return `/herramientas/editor-pdf/${encodeURIComponent(token)}?${consulta}`;
  }

  #texto(clave: string): string {
    return this.#textos.instant(`APP.PDF.${clave}`) as string;
  }

  #avisar(clave: string): void {
    this.#alertas.setMessageAlert(this.#texto(clave), 'falla');
  }
}
