/*
 * Sends and deletes a customer's notes and keeps the shared list in step without reading it again.
 * The list belongs to whoever constructs this and is updated in place once the server accepts. It
 * must be built where inject is allowed.
 */
import { inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { Envio } from '../../../core/http/envio';
import type { Lectura } from '../../../core/http/lectura';
import type { ComentarioCliente } from '../../data/cliente';
import { ClienteService } from '../../data/cliente.service';

/** Notes on a customer, and the one being written: it outlives a look at another tab and a refusal. */
export class Comentarios {
  readonly #api = inject(ClienteService);
  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);
  readonly #id: () => string;
  readonly lectura: Lectura<ComentarioCliente[]>;
  readonly texto = signal('');

  constructor(id: () => string, lectura: Lectura<ComentarioCliente[]>) {
    this.#id = id;
    this.lectura = lectura;
  }

  readonly alta = new Envio({
    pide: ({ id, texto }: { id: string; texto: string }, clave) =>
      this.#api.crearComentario(id, texto, clave),
    hecho: ({ comentario }, { texto }) => {
      // Put in front, which keeps the newest first.
      this.lectura.valor.update((lista) => [comentario, ...lista]);
      // Clears the box if it still holds what was sent. If 'Llamar' was sent and the box now says
      // 'Llamar hoy', the longer text stays.
      if (this.texto().trim() === texto) this.texto.set('');
    },
    fallo: 'CLIENTES.ERROR_COMENTARIO',
    alerta: true,
  });
  readonly #baja = new Envio({
    pide: ({ id, comentario }: { id: string; comentario: string }) =>
      this.#api.eliminarComentario(id, comentario),
    hecho: (_, { comentario }) =>
      this.lectura.valor.update((lista) => lista.filter(({ id }) => id !== comentario)),
    // Tells one deletion from another by the note's id.
    cual: ({ comentario }) => comentario,
    fallo: 'CLIENTES.ERROR_QUITAR_COMENTARIO',
    alerta: true,
  });

  agregar(): void {
    const texto = this.texto().trim();
    // A blank note is not sent.
    if (texto) this.alta.enviar({ id: this.#id(), texto });
  }

  async eliminar({ id: comentario }: ComentarioCliente): Promise<void> {
    const message = this.#textos.instant('CLIENTES.CONFIRM_COMENTARIO') as string;
    // The customer's id is read after the answer, not when the question opens.
    if (await this.#confirm.ask({ message, danger: true })) this.#baja.enviar({ id: this.#id(), comentario });
  }
}
