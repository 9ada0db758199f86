/*
 * Manages the phone numbers from which a catalogue's contact is picked: it lists, adds, verifies
 * and deletes them, and shares the chosen id with the parent through a model. A number that has
 * been added leads straight to its verification, and a verified one is chosen if there was no
 * choice yet. Server answers are applied to the loaded list, so it is not read again after each
 * step.
 */
import { Component, inject, model, signal } from '@angular/core';
import { map } from 'rxjs';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { EsqueletoComponent } from '../../../core/ui/esqueleto.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { CatalogoFunnelTelefonosService } from '../../../storefront/data/catalogo-funnel-telefonos.service';
import type { TelefonoCatalogo } from '../../../storefront/data/telefono-catalogo';

const NUMERO_INVALIDO = 'Número inválido — solo dígitos, incluye lada (ej. 525512345678)';

/** Chooses the WhatsApp number of a catalogue among those that the company has proved to be its own. */
@Component({
  selector: 'app-telefonos-catalogo',
  imports: [BotonDirective, CampoComponent, EsqueletoComponent, IconoComponent],
  templateUrl: './telefonos-catalogo.component.html',
  host: { class: 'grid gap-3' },
})
export class TelefonosCatalogoComponent {
  readonly elegido = model.required<string | null>();
  readonly #api = inject(CatalogoFunnelTelefonosService);

  protected readonly telefonos = lectura<true, TelefonoCatalogo[]>({
    de: () => true,
    pide: () => this.#api.listar().pipe(map((r) => r.telefonos)),
    inicial: [],
  });

  protected readonly mostrarAltaNumero = signal(false);
  protected readonly nuevoNumero = signal('');
  protected readonly nuevaEtiqueta = signal('');
  protected readonly errorAlta = signal('');
  /**
   * On success the form closes, the number joins the list and its verification opens. An entry
   * with the same id is taken out first, so that adding a known number again moves it to the end
   * and does not double it.
   */
  protected readonly agregando = new Envio({
    pide: ({ numero, etiqueta }: { numero: string; etiqueta: string }) => this.#api.agregar(numero, etiqueta),
    hecho: (telefono) => {
      this.mostrarAltaNumero.set(false);
      this.telefonos.valor.update((lista) => [...lista.filter(({ id }) => id !== telefono.id), telefono]);
      this.abrirVerificacion(telefono);
    },
    fallo: 'No se pudo agregar el número',
  });

  protected readonly numeroAVerificar = signal<TelefonoCatalogo | null>(null);
  protected readonly codigoVerificacion = signal('');
  protected readonly errorVerificacion = signal('');
  protected readonly verificando = new Envio({
    pide: ({ id, code }: { id: string; code: string }) => this.#api.verificar(id, code),
    // A wrong code arrives here as a normal answer with verificado false, not as a failure. The
    // number then stays open with the message, and the list is left as it was.
    hecho: ({ verificado, message }, { id }) => {
      if (!verificado) {
        this.errorVerificacion.set(message || 'Código incorrecto');
        return;
      }
      this.numeroAVerificar.set(null);
      // The row is found by the id that was sent with the code; the other rows keep their objects.
      this.telefonos.valor.update((lista) =>
        lista.map((telefono) => (telefono.id === id ? { ...telefono, verificado } : telefono)),
      );
      // Whoever has just proved a number wants to use it.
      if (!this.elegido()) this.elegido.set(id);
    },
    fallo: 'No se pudo verificar el código',
  });

  /**
   * Whatever points to the number is cleared before its row goes: the choice, which the parent
   * sees become null, and a verification in progress.
   */
  readonly #eliminando = new Envio({
    pide: (id: string) => this.#api.eliminar(id),
    hecho: (_, id) => {
      if (this.elegido() === id) this.elegido.set(null);
      if (this.numeroAVerificar()?.id === id) this.numeroAVerificar.set(null);
      this.telefonos.valor.update((lista) => lista.filter((telefono) => telefono.id !== id));
    },
    alerta: true,
  });

  protected nombreDe({ numero, etiqueta }: TelefonoCatalogo): string {
    return etiqueta ? `${numero} · ${etiqueta}` : numero;
  }

  protected abrirAltaNumero(): void {
    this.mostrarAltaNumero.set(true);
    // Empties the number, the label and the message of the previous attempt, so the form opens
    // blank.
    for (const texto of [this.nuevoNumero, this.nuevaEtiqueta, this.errorAlta]) texto.set('');
    this.agregando.olvidar();
  }

  protected agregarNumero(): void {
    const numero = this.nuevoNumero();
    // Accepts 10 to 15 digits and nothing else: 12 digits in a row pass, while a plus sign, a
    // space or a hyphen is refused. The message doubles as the condition for sending.
    this.errorAlta.set(/^\d{10,15}$/.test(numero) ? '' : NUMERO_INVALIDO);
    if (!this.errorAlta()) this.agregando.enviar({ numero, etiqueta: this.nuevaEtiqueta().trim() });
  }

  /**
   * Used for a number just added as well as for one already listed, so the code and error of the
   * number before must not remain.
   */
  protected abrirVerificacion(telefono: TelefonoCatalogo): void {
    this.numeroAVerificar.set(telefono);
    this.codigoVerificacion.set('');
    this.errorVerificacion.set('');
    this.verificando.olvidar();
  }

  protected verificarCodigo(): void {
    const [id, code] = [this.numeroAVerificar()?.id, this.codigoVerificacion()];
    this.errorVerificacion.set('');
    // Sends only with a number open and a code of exactly 4 characters; otherwise nothing goes
    // out.
    if (id && code.length === 4) this.verificando.enviar({ id, code });
  }

  protected eliminarNumero(id: string): void {
    this.#eliminando.enviar(id);
  }
}
