/*
 * Keeps a design of several pages in `paginas` while one sheet, held by `HojaStore`, shows a
 * single page at a time. `abrir` fetches the design and shows its first page. From then on the
 * sheet holds the newest state of the active page, so `irAPagina`, `guardar` and `exportarPdf`
 * copy it back into the array before they go on. Saving and exporting draw their PDF through the
 * same `#construir`.
 */
import { Location } from '@angular/common';
import { Injectable, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { descargar } from '../../core/archivos/descargar';
import { AlertService } from '../../core/avisos/alert.service';
import { mensajeDe } from '../../core/http/error';
import type { PaginaDiseno } from '../../core/pdf/pagina-diseno';
import { HerramientasService } from '../data/herramientas.service';
import { HojaStore } from './hoja.store';
import { RegresoStore } from './regreso.store';

const RUTA = '/herramientas/editor-pdf';

/** The design as a whole: its pages, of which one is on the sheet, and the ways in and out. */
@Injectable()
export class DisenoStore {
  readonly #api = inject(HerramientasService);
  readonly #hoja = inject(HojaStore);
  readonly #regreso = inject(RegresoStore);
  readonly #direccion = inject(Location);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);

  /**
   * Read from the route once, and null for a design without an address of its own. `guardar` sets
   * it from the answer, so the next save sends it along.
   */
  readonly tokenPublico = signal(inject(ActivatedRoute).snapshot.paramMap.get('token'));
  readonly nombre = signal('Mi documento');
  /** Of the active page only what it was when it was last left. */
  readonly paginas = signal<readonly PaginaDiseno[]>([{}]);
  readonly paginaActiva = signal(0);
  /**
   * True from the start, which keeps `lista` false until `abrir` has ended; a save before that
   * would send the blank first page instead of the design.
   */
  readonly cargando = signal(true);
  readonly errorCarga = signal(false);
  readonly guardando = signal(false);
  readonly guardadoOk = signal(false);
  readonly exportando = signal(false);
  readonly lista = computed(() => !this.cargando() && !this.errorCarga());

  async abrir(elemento: HTMLCanvasElement, zona: HTMLElement): Promise<void> {
    const token = this.tokenPublico();
    try {
      // Sheet and design are prepared side by side. Without a token the second entry is no
      // promise, and `Promise.all` passes it through. The first page can be shown only after both,
      // as it needs the sheet and the pages.
      await Promise.all([this.#hoja.abrir(elemento, zona), token && this.cargarDiseno(token)]);
      await this.#hoja.mostrar(this.paginas()[0]);
    } catch {
      this.errorCarga.set(true);
    }
    this.cargando.set(false);
  }

  async cargarDiseno(token: string): Promise<void> {
    const { diseno } = await firstValueFrom(this.#api.obtenerDiseno(token));
    this.nombre.set(diseno.nombre);
    this.#hoja.formatoHoja.set(diseno.formato_hoja);
    this.#hoja.aplicarDimensiones(diseno.ancho_pt, diseno.alto_pt);
    // An empty or absent content leaves the single blank page in place, so there is a page 0 to
    // show.
    if (diseno.contenido?.length) this.paginas.set(diseno.contenido as PaginaDiseno[]);
  }

  irAPagina(indice: number): void {
    if (indice === this.paginaActiva()) return;
    // Must come before the index changes: the sheet is stored under `paginaActiva`, and after the
    // switch it would overwrite the page being opened.
    this.guardarPaginaActivaEnMemoria();
    this.cargarPaginaEnCanvas(indice);
  }

  agregarPagina(): void {
    this.paginas.update((paginas) => [...paginas, {}]);
    this.irAPagina(this.paginas().length - 1);
  }

  eliminarPagina(indice: number): void {
    // The last page cannot be removed, so the array never becomes empty.
    if (this.paginas().length === 1) return;
    this.paginas.update((paginas) => paginas.filter((_, i) => i !== indice));
    const activa = this.paginaActiva();
    // The sheet keeps its page and only the number moves: with page 2 active, removing page 0
    // makes it page 1.
    if (indice < activa) this.paginaActiva.set(activa - 1);
    // Shows the page that moved into the gap, or the new last one: removing index 2 of three pages
    // shows index 1. The sheet is not stored first, since its page is gone.
    if (indice === activa) this.cargarPaginaEnCanvas(Math.min(indice, this.paginas().length - 1));
  }

  cargarPaginaEnCanvas(indice: number): void {
    this.paginaActiva.set(indice);
    // A page that fails to show makes `lista` false, which stops saving and exporting from then
    // on.
    this.#hoja.mostrar(this.paginas()[indice]).catch(() => this.errorCarga.set(true));
  }

  guardarPaginaActivaEnMemoria(): void {
    const actual = this.#hoja.contenido();
    // When the sheet has nothing to give, the page keeps what was stored for it.
    if (!actual) return;
    this.paginas.update((paginas) => paginas.map((p, i) => (i === this.paginaActiva() ? actual : p)));
  }

  async guardar(): Promise<void> {
    if (this.guardando() || !this.lista()) return;
    this.guardarPaginaActivaEnMemoria();
    this.guardando.set(true);
    this.guardadoOk.set(false);
    // Pages and measures are taken before the request, so the PDF made after it matches what was
    // sent, even if the user has drawn on meanwhile.
    const [token, contenido] = [this.tokenPublico(), [...this.paginas()]];
    const { ancho, alto } = this.#hoja.medidas();
    try {
      const { diseno } = await firstValueFrom(
        this.#api.guardarDiseno({
          ...(token && { token_publico: token }),
          nombre: this.nombre(),
          formato_hoja: this.#hoja.formatoHoja(),
          ancho_pt: ancho,
          alto_pt: alto,
          contenido,
        }),
      );
      this.tokenPublico.set(diseno.token_publico);
      // Changes the address without navigating, so this store and the sheet live on. The query
      // string comes from the browser's own `location` and is kept.
      this.#direccion.replaceState(`${RUTA}/${encodeURIComponent(diseno.token_publico)}`, location.search);
      this.guardadoOk.set(true);
      setTimeout(() => this.guardadoOk.set(false), 2500);
      // Handed over as a function: the PDF is drawn only if it is called. Nothing waits for it
      // here, so `guardando` ends with the save itself.
      this.#regreso.subirArchivoFinal(() => this.#construir(contenido, ancho, alto));
    } catch (error) {
      this.#avisar('SIN_GUARDAR', error);
    } finally {
      this.guardando.set(false);
    }
  }

  async exportarPdf(): Promise<void> {
    if (this.exportando() || !this.lista()) return;
    this.guardarPaginaActivaEnMemoria();
    this.exportando.set(true);
    try {
      const { ancho, alto } = this.#hoja.medidas();
      const pdf = await this.#construir(this.paginas(), ancho, alto);
      descargar(pdf, `${this.nombre().trim() || 'documento'}.pdf`);
    } catch (error) {
      this.#avisar('SIN_PDF', error);
    } finally {
      this.exportando.set(false);
    }
  }

  async #construir(paginas: readonly PaginaDiseno[], ancho: number, alto: number): Promise<Blob> {
    // Loaded when the first PDF is wanted; later calls get the same module again.
    const { construirDocumentoPdf } = await import('./documento-pdf');
    return construirDocumentoPdf(paginas, ancho, alto);
  }

  #avisar(clave: string, error: unknown): void {
    const texto = this.#textos.instant(`HERRAMIENTAS.EDITOR_PDF.${clave}`) as string;
    this.#alertas.setMessageAlert(mensajeDe(error, texto), 'falla');
  }
}
