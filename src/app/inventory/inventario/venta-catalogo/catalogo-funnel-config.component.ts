/*
 * Holds the choice of sales level and WhatsApp number for one catalogue and saves both together.
 * The current values come in as inputs and are copied into editable signals, so nothing reaches
 * the parent until the server has accepted the update; then guardado emits what was sent.
 */
import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { Envio } from '../../../core/http/envio';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import type { Inventario, NivelFunnel } from '../../data/inventario';
import { InventarioService } from '../../data/inventario.service';
import { TelefonosCatalogoComponent } from './telefonos-catalogo.component';

const NIVELES: readonly { id: NivelFunnel; titulo: string; texto: string }[] = [
  {
    id: 'solo_whatsapp',
    titulo: 'Solo WhatsApp',
    texto: 'Botón "Preguntar por WhatsApp" en cada producto. Sin carrito.',
  },
  {
    id: 'carrito_cotizacion',
    titulo: 'Carrito + cotización',
    texto: 'El visitante arma un carrito; se genera una cotización que te llega por correo/SMS.',
  },
  {
    id: 'funnel_completo',
    titulo: 'Pagos en línea',
    texto:
      'Cobro con tarjeta (Stripe), retenido hasta que confirmes la entrega. Requiere conectar tu cuenta de cobros en Configuración.',
  },
];

/**
 * The part of an inventory that is edited here; it serves as request data and as the emitted
 * value.
 */
export type VentaCatalogo = Pick<Inventario, 'nivel_funnel' | 'numero_whatsapp_id'>;

/** How far a visitor of an online catalogue can go in buying from it, and whom he can ask. */
@Component({
  selector: 'app-catalogo-funnel-config',
  imports: [BotonDirective, DialogoComponent, TelefonosCatalogoComponent],
  templateUrl: './catalogo-funnel-config.component.html',
})
export class CatalogoFunnelConfigComponent {
  readonly inventarioId = input.required<string>();
  readonly nombreInventario = input.required<string>();
  readonly nivelFunnelActual = input<NivelFunnel>('solo_whatsapp');
  readonly numeroWhatsappIdActual = input<string | null>(null);
  readonly cerrar = output();
  readonly guardado = output<VentaCatalogo>();
  readonly #api = inject(InventarioService);

  protected readonly niveles = NIVELES;
  /**
   * A draft that the user may change. It starts again from the input whenever the parent passes a
   * different value, which drops a choice not yet saved; the number below behaves alike.
   */
  protected readonly nivelSeleccionado = linkedSignal(() => this.nivelFunnelActual());
  protected readonly numeroSeleccionado = linkedSignal(() => this.numeroWhatsappIdActual());

  /**
   * The inventory's name goes along unchanged with the two settings. Id and name are read when the
   * request is made, so both inputs must be set by then.
   */
  protected readonly guardando = new Envio({
    pide: (venta: VentaCatalogo) =>
      this.#api.updateInventario(this.inventarioId(), { nombre: this.nombreInventario(), ...venta }),
    // Emits the values as they were sent, not the server's answer, so a choice changed meanwhile
    // is not reported as saved.
    hecho: (_, venta) => this.guardado.emit(venta),
    fallo: 'No se pudo guardar la configuración',
  });

  protected guardar(): void {
    this.guardando.enviar({
      nivel_funnel: this.nivelSeleccionado(),
      numero_whatsapp_id: this.numeroSeleccionado(),
    });
  }
}
