/*
 * Asks for a name, a phone and a mail, and books the chosen slot with them. The parent holds the
 * entered data through the two-way `datos` model, which the signal form edits directly. Submitting
 * goes through `envio`, whose request takes company, staff member and slot from the inputs.
 * Success emits `confirmada`, a 409 emits `ocupada`, and the error text of `envio` stands above
 * the fields.
 */
import { Component, inject, input, model, output } from '@angular/core';
import { FormField, FormRoot, form, maxLength, validate } from '@angular/forms/signals';
import { Envio } from '../../core/http/envio';
import { estadoDe } from '../../core/http/error';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import type { SlotAgenda } from '../data/agenda-publica';
import { AgendaPublicaService } from '../data/agenda-publica.service';

export interface Contacto {
  nombre: string;
  telefono: string;
  correo: string;
}

/** Who comes, and how to reach him. */
@Component({
  selector: 'app-agenda-contacto',
  imports: [AvisoComponent, BotonDirective, CampoComponent, FormField, FormRoot],
  template: `
    <form class="grid gap-4" [formRoot]="forma">
      @if (envio.error(); as error) {
        <app-aviso tono="peligro">{{ error }}</app-aviso>
      }
      <app-campo obligatorio etiqueta="Tu nombre">
        <input
          class="entrada"
          type="text"
          autocomplete="name"
          placeholder="Nombre completo"
          [formField]="forma.nombre"
        />
      </app-campo>
      <app-campo etiqueta="Teléfono">
        <input
          class="entrada"
          type="tel"
          autocomplete="tel"
          placeholder="10 dígitos"
          [formField]="forma.telefono"
        />
      </app-campo>
      <app-campo etiqueta="Correo">
        <input
          class="entrada"
          type="email"
          autocomplete="email"
          placeholder="nombre@correo.com"
          [formField]="forma.correo"
        />
      </app-campo>
      <button type="submit" appBoton="primario" class="min-h-12" [ocupado]="envio.ocupado()">
        {{ envio.ocupado() ? 'Reservando…' : 'Confirmar cita' }}
      </button>
    </form>
  `,
})
export class AgendaContactoComponent {
  readonly empresaId = input.required<string>();
  readonly colaboradorId = input.required<string>();
  readonly slot = input.required<SlotAgenda>();
  /** The page keeps it while another time is chosen. */
  readonly datos = model.required<Contacto>();
  readonly confirmada = output();
  /** Somebody else was faster. */
  readonly ocupada = output();

  readonly #api = inject(AgendaPublicaService);
  readonly envio = new Envio({
    // Reads the inputs when the request is built, so a slot that the parent has swapped meanwhile
    // is the one booked. An empty text spreads to nothing: with a phone of blanks the body has no
    // `contacto_telefono` key at all.
    pide: ({ nombre, telefono, correo }: Contacto) =>
      this.#api.crearCita(this.empresaId(), this.colaboradorId(), {
        fecha_inicio: this.slot().inicio,
        fecha_fin: this.slot().fin,
        contacto_nombre: nombre.trim(),
        ...(telefono.trim() && { contacto_telefono: telefono.trim() }),
        ...(correo.trim() && { contacto_email: correo.trim() }),
      }),
    hecho: () => this.confirmada.emit(),
    fallo: 'No se pudo reservar la cita, intenta de nuevo',
    rechazo: (error) => {
      // Status 409 means that the slot was taken in the meantime. Other failures emit nothing to
      // the parent.
      if (estadoDe(error) === 409) this.ocupada.emit();
    },
  });
  protected readonly forma = form(
    this.datos,
    (campos) => {
      // Blanks alone are no name, since the request trims them and would send an empty one.
      validate(campos.nombre, ({ value }) =>
        value().trim() ? undefined : { kind: 'nombre', message: 'Escribe tu nombre' },
      );
      // Either of the two is enough, but the message hangs on the phone. Reading the mail with
      // `valueOf` makes this rule run again when the mail changes, so filling that in clears the
      // phone's message.
      validate(campos.telefono, ({ value, valueOf }) =>
        value().trim() || valueOf(campos.correo).trim()
          ? undefined
          : { kind: 'contacto', message: 'Deja un teléfono o correo para confirmarte la cita' },
      );
      maxLength(campos.nombre, 200);
      maxLength(campos.telefono, 40);
      maxLength(campos.correo, 254);
    },
    { submission: this.envio },
  );
}
