import { DOCUMENT, Injectable, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { Envio } from '../../core/http/envio';
import { EdicionPdf } from '../../core/pdf/edicion-pdf';
import type { CotizacionConLineas } from '../data/cotizacion';
import { CotizacionesService } from '../data/cotizaciones.service';
import { CotizacionesStore } from './cotizaciones.store';

/** The steps in the life of a quote. */
@Injectable()
export class AccionesCotizacionStore {
  readonly #api = inject(CotizacionesService);
  readonly #store = inject(CotizacionesStore);
  readonly #confirma = inject(ConfirmService);
  readonly #documento = inject(DOCUMENT);

  /** The quote whose send dialog is open. */
  readonly confirmarEnviar = signal<CotizacionConLineas | null>(null);

  readonly edicionPdf = new EdicionPdf({
    volverA: 'cotizacion',
    pdf: (id) => this.#api.descargarPDF(id),
    vincular: (id, token) =>
      this.#api.vincularDisenoPdf(id, token).pipe(map((r) => r.cotizacion.diseno_pdf_token)),
    vinculado: (id, diseno_pdf_token) => {
      this.#store.actualizar({ id, diseno_pdf_token });
      this.confirmarEnviar.update((una) => (una?.id === id ? { ...una, diseno_pdf_token } : una));
    },
  });

  readonly envio = new Envio({
    pide: ({ id, conCorreo }: { id: string; conCorreo: boolean }, clave) =>
      this.#api.enviar(id, conCorreo, clave),
    hecho: ({ cotizacion }) => this.#cambiada(cotizacion, 'COTIZACIONES.SEND_SUCCESS'),
    fallo: 'COTIZACIONES.ERROR_ENVIAR',
    alerta: true,
  });
  readonly conversion = new Envio({
    pide: (id: string, clave) => this.#api.convertirAVenta(id, { clave }),
    hecho: ({ cotizacion }, id) => {
      this.#cambiada(cotizacion, 'COTIZACIONES.CONVERT_SUCCESS');
      if (this.#store.selected()?.id === id) this.#store.goList();
    },
    fallo: 'COTIZACIONES.ERROR_CONVERTIR',
    alerta: true,
  });
  readonly cancelacion = new Envio({
    pide: (id: string, clave) => this.#api.cancelar(id, clave),
    hecho: ({ cotizacion }) => this.#cambiada(cotizacion, 'COTIZACIONES.CANCEL_SUCCESS'),
    fallo: 'COTIZACIONES.ERROR_CANCELAR',
    alerta: true,
  });

  enviar({ id }: CotizacionConLineas, conCorreo: boolean): void {
    this.confirmarEnviar.set(null);
    this.envio.enviar({ id, conCorreo });
  }

  async convertir({ id }: CotizacionConLineas): Promise<void> {
    const si = await this.#confirma.ask({ message: this.#texto('CONFIRM_CONVERTIR') });
    if (si) this.conversion.enviar(id);
  }

  async cancelar({ id }: CotizacionConLineas): Promise<void> {
    const si = await this.#confirma.ask({ message: this.#texto('CONFIRM_CANCELAR'), danger: true });
    if (si) this.cancelacion.enviar(id);
  }

  async copiarLink({ token_publico }: CotizacionConLineas): Promise<void> {
    const link = `${this.#documento.location.origin}/cotizacion/${encodeURIComponent(token_publico)}`;
    try {
      await navigator.clipboard.writeText(link);
      this.#store.avisar('COTIZACIONES.LINK_COPIADO');
    } catch {
      // A refused clipboard says so itself.
    }
  }

  #cambiada(cotizacion: CotizacionConLineas, aviso: string): void {
    this.#store.actualizar(cotizacion);
    this.#store.cotizaciones.recargar();
    this.#store.avisar(aviso);
  }

  #texto(clave: string): string {
    return this.#store.texto(`COTIZACIONES.${clave}`);
  }
}
