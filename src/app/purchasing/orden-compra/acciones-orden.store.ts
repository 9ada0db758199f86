/*
 * Issues and cancels orders and links them to an edited PDF design. Each Envio calls the API and
 * hands the answer to OrdenCompraStore, whose cambiada updates the detail and the list together.
 * The dialog signal is the only order held here.
 */
import { Injectable, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { Envio } from '../../core/http/envio';
import { EdicionPdf } from '../../core/pdf/edicion-pdf';
import type { OrdenConLineas } from '../data/orden-compra';
import { OrdenCompraService } from '../data/orden-compra.service';
import { OrdenCompraStore } from './orden-compra.store';

/** The steps in the life of an order. */
@Injectable()
export class AccionesOrdenStore {
  readonly #api = inject(OrdenCompraService);
  readonly #store = inject(OrdenCompraStore);
  readonly #confirma = inject(ConfirmService);

  /** The order whose emission dialog is open. */
  readonly confirmarEmitirOC = signal<OrdenConLineas | null>(null);

  readonly edicionPdf = new EdicionPdf({
    volverA: 'orden-compra',
    pdf: (id) => this.#api.descargarPDF(id),
    vincular: (id, token) => this.#api.vincularDisenoPdf(id, token).pipe(map((r) => r.oc.diseno_pdf_token)),
    // The detail and the dialog each hold an order, so both are patched. The id is compared
    // because another order may be open by now; that one stays untouched.
    vinculado: (id, diseno_pdf_token) => {
      const con = (una: OrdenConLineas | null) => (una?.id === id ? { ...una, diseno_pdf_token } : una);
      this.#store.detalleOC.update(con);
      this.confirmarEmitirOC.update(con);
    },
  });

  readonly emision = new Envio({
    pide: ({ id, conCorreo }: { id: string; conCorreo: boolean }, clave) =>
      this.#api.emitirOC(id, conCorreo, clave),
    // conCorreo comes from the request itself, so the message tells what was really asked for.
    hecho: ({ oc }, { conCorreo }) => {
      this.#store.cambiada(oc);
      this.#store.avisar(conCorreo ? 'OC.OK_EMIT' : 'OC.OK_EMIT_SIN_CORREO');
    },
    fallo: 'OC.ERR_EMIT',
    alerta: true,
  });
  readonly cancelacion = new Envio({
    pide: (id: string, clave) => this.#api.cancelarOC(id, clave),
    hecho: ({ oc }) => this.#store.cambiada(oc),
    fallo: 'OC.ERR_CANCEL',
    alerta: true,
  });

  emitir({ id }: OrdenConLineas, conCorreo: boolean): void {
    // The dialog closes before the request leaves; a failure is told by an alert.
    this.confirmarEmitirOC.set(null);
    this.emision.enviar({ id, conCorreo });
  }

  /**
   * Nothing is sent until the question, which names the folio, is answered with yes.
   */
  async cancelar({ id, folio }: OrdenConLineas): Promise<void> {
    const message = this.#store.texto('OC.CONFIRM_CANCEL', { folio });
    if (await this.#confirma.ask({ message, danger: true })) this.cancelacion.enviar(id);
  }
}
