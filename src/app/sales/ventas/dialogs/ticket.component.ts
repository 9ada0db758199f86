import { Component, ViewEncapsulation, computed, inject, input, signal } from '@angular/core';
import { Envio } from '../../../core/http/envio';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import type { VentaConLineas } from '../../data/venta';
import { VentasService } from '../../data/ventas.service';
import { ConsultaStore } from '../consulta.store';
import { reciboDe } from '../recibo';
import { VentasStore } from '../ventas.store';

/** The receipt of a sale, to print or to send by e-mail. */
@Component({
  selector: 'app-ticket',
  imports: [AvisoComponent, BotonDirective, CampoComponent, DialogoComponent, IconoComponent],
  templateUrl: './ticket.component.html',
  styleUrl: './ticket.component.css',
  // Its print style takes the rest of the page away.
  encapsulation: ViewEncapsulation.None,
})
export class TicketComponent {
  readonly venta = input.required<VentaConLineas>();
  readonly #api = inject(VentasService);
  readonly #consulta = inject(ConsultaStore);
  protected readonly store = inject(VentasStore);

  /** Nothing prints before the heading is known. */
  protected readonly listo = computed(() => !this.#consulta.cargandoEmpresa());
  protected readonly logo = computed(() => this.#consulta.empresaTicket()?.logo_url);
  protected readonly recibo = computed(() => {
    const venta = this.venta();
    const formaPago = this.#consulta.formaPagoLabel(venta.forma_pago_sat);
    return reciboDe(venta, this.#consulta.empresaTicket(), formaPago);
  });
  protected readonly ticketEmail = signal('');
  protected readonly errorTicket = signal('');
  protected readonly ticketSentOk = signal(false);
  protected readonly envio = new Envio({
    pide: ({ id, email }: { id: string; email?: string }) => this.#api.enviarTicket(id, email),
    hecho: () => {
      this.ticketSentOk.set(true);
      this.store.showSuccess('VENTAS.TICKET_SEND_OK');
    },
    fallo: 'No se pudo enviar el ticket por correo.',
  });

  protected imprimirTicket(): void {
    print();
  }

  protected enviarTicketCorreo(): void {
    const { id, cliente_email } = this.venta();
    const email = cliente_email ? undefined : this.ticketEmail().trim();
    this.ticketSentOk.set(false);
    if (email === '') {
      return this.errorTicket.set(
        'Esta venta no tiene un cliente con correo — escribe un correo para enviar el ticket.',
      );
    }
    this.errorTicket.set('');
    this.envio.enviar({ id, email });
  }
}
