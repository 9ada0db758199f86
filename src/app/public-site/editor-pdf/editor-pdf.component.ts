/*
 * Joins the editor's page to its stores. After the first render it hands the canvas and the
 * element around it to `DisenoStore`, which loads and shows the design; key presses and window
 * resizes go on to `HojaStore`. The four stores are provided here, so the panels inside share one
 * set of them, and it ends with the component.
 */
import { Component, afterNextRender, computed, inject, viewChild } from '@angular/core';
import type { ElementRef } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { SITIO } from '../../../settings';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { InfoHerramientaComponent } from '../info-herramienta.component';
import { SeoService } from '../seo.service';
import { WhatsappFabComponent } from '../whatsapp-fab.component';
import { BarraHerramientasComponent } from './barra-herramientas.component';
import { DisenoStore } from './diseno.store';
import { FirmaComponent } from './firma.component';
import { HerramientasStore } from './herramientas.store';
import { HojaStore } from './hoja.store';
import { PanelHerramientaComponent } from './panel-herramienta.component';
import { PanelSeleccionComponent } from './panel-seleccion.component';
import { RegresoStore } from './regreso.store';

const RUTA = '/herramientas/editor-pdf';

/** The free PDF editor, in which quotes and purchase orders have their PDF changed, too. */
@Component({
  selector: 'app-editor-pdf',
  imports: [
    BarraHerramientasComponent,
    BotonDirective,
    CargandoComponent,
    FirmaComponent,
    IconoComponent,
    InfoHerramientaComponent,
    PanelHerramientaComponent,
    PanelSeleccionComponent,
    RouterLink,
    TranslatePipe,
    WhatsappFabComponent,
  ],
  providers: [DisenoStore, HerramientasStore, HojaStore, RegresoStore],
  templateUrl: './editor-pdf.component.html',
  styleUrl: './editor-pdf.component.css',
  host: {
    '(document:keydown)': 'tecla($event)',
    '(window:resize)': 'hoja.ajustarZoom()',
  },
})
export class EditorPdfComponent {
  readonly #textos = inject(TranslateService);
  protected readonly diseno = inject(DisenoStore);
  protected readonly hoja = inject(HojaStore);
  protected readonly herramientas = inject(HerramientasStore);
  protected readonly regreso = inject(RegresoStore);

  /**
   * Both elements exist only once the view is made; reading them in the constructor would throw.
   */
  private readonly lienzo = viewChild.required<ElementRef<HTMLCanvasElement>>('lienzo');
  private readonly zona = viewChild.required<ElementRef<HTMLElement>>('zona');

  /**
   * A zoom of 0.756 reads as 76%.
   */
  protected readonly porcentaje = computed(() => `${Math.round(this.hoja.zoom() * 100)}%`);
  /** What stands in the sentences about the document that the pages came from. */
  protected readonly documento = computed(() => {
    const { volverA, volverAFolio: folio } = this.regreso;
    // Every value other than `cotizacion`, an absent one included, gives the purchase order
    // wording.
    const clave = volverA === 'cotizacion' ? 'COTIZACION' : 'ORDEN_COMPRA';
    const documento = this.#textos.instant(`HERRAMIENTAS.EDITOR_PDF.${clave}`) as string;
    // The space belongs to the value: folio 15 gives ` #15`, and without a folio the sentence has
    // no gap left in it.
    return { documento, folio: folio ? ` #${folio}` : '' };
  });

  constructor() {
    const seo = inject(SeoService);
    seo.watchRoute({
      path: RUTA,
      titleKey: 'HERRAMIENTAS.editorPdf.meta.title',
      descriptionKey: 'HERRAMIENTAS.editorPdf.meta.description',
    });
    // Structured data in the schema.org vocabulary, which lets search engines read that this is a
    // web application with a price of 0.
    seo.setJsonLd('herramienta', {
      '@context': 'https://schema.org',
      '@type': 'SoftwareApplication',
      name: 'Editor de PDF — Talvex',
      applicationCategory: 'BusinessApplication',
      operatingSystem: 'Web',
      offers: { '@type': 'Offer', price: '0', priceCurrency: 'MXN' },
      url: SITIO + RUTA,
      dateModified: '2026-08-31',
    });
    // Runs in the browser alone, never while rendering on a server, where there is no canvas to
    // draw on. The promise can be dropped because `abrir` catches a failed load itself and reports
    // it through `errorCarga`.
    afterNextRender(() => void this.diseno.abrir(this.lienzo().nativeElement, this.zona().nativeElement));
  }

  protected tecla(evento: KeyboardEvent): void {
    // Keys are heard on the whole document, so while the signature dialog is open they are held
    // back from the sheet behind it.
    if (!this.herramientas.mostrarFirma()) this.hoja.manejarTeclado(evento);
  }
}
