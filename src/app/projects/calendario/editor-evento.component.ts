/*
 * Edits one event in a dialog. `edicion` names the kind and the event, if there is one; from it
 * `datos` is filled, and the signal form edits `datos` directly. Three `Envio` objects send the
 * changes: `guardar` creates or updates, `completar` switches a task's state, `quitar` cancels or
 * deletes. Saving and removing emit `guardado`, completing emits `cambiado` and leaves the dialog
 * open. An effect passes each move of the start to `alMoverInicio`.
 */
import { Component, computed, effect, inject, input, linkedSignal, output } from '@angular/core';
import { FormField, disabled, form, maxLength, validateTree } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { Envio } from '../../core/http/envio';
import { BotonDirective } from '../../core/ui/boton.directive';
import { BuscadorComponent } from '../../core/ui/buscador.component';
import { CampoComponent } from '../../core/ui/campo.component';
import { DialogoFormaComponent } from '../../core/ui/dialogo-forma.component';
import { FechaPickerComponent } from '../../core/ui/fecha-picker.component';
import { IconoComponent } from '../../core/ui/icono.component';
import type { Cliente } from '../../customers/data/cliente';
import { CalendarioService } from '../data/calendario.service';
import type { EventoCalendario, UsuarioDisponible } from '../data/evento';
import type { Proyecto } from '../data/proyecto';
import type { Edicion } from './calendario.store';
import {
  alMoverInicio,
  datosCita,
  datosReunion,
  datosTarea,
  datosVacacion,
  formaDe,
  formaNueva,
  revisarEvento,
  tieneHora,
} from './forma-evento';
import type { FormaEvento } from './forma-evento';
import { PersonasComponent } from './personas.component';
import { SaldoVacacionesComponent } from './saldo-vacaciones.component';
import { TIPO_EVENTO_META, bajoBlanco, tipoLabelKey } from './tipos';

/**
 * Looked up by the event's kind, so a new kind needs its question here.
 */
const PREGUNTAS = {
  tarea: '¿Eliminar esta tarea?',
  reunion: '¿Cancelar esta reunión?',
  cita: '¿Cancelar esta cita?',
  vacacion: '¿Eliminar esta vacación?',
};

/** Creates, changes, completes, cancels or deletes one event. Which fields it has depends on the event's kind. */
@Component({
  selector: 'app-editor-evento',
  imports: [
    BotonDirective,
    BuscadorComponent,
    CampoComponent,
    DialogoFormaComponent,
    FechaPickerComponent,
    FormField,
    IconoComponent,
    PersonasComponent,
    SaldoVacacionesComponent,
    TranslatePipe,
  ],
  templateUrl: './editor-evento.component.html',
})
export class EditorEventoComponent {
  readonly edicion = input.required<Edicion>();
  /** Customer of new events. */
  readonly clienteId = input('');
  readonly usuarios = input.required<readonly UsuarioDisponible[]>();
  readonly clientes = input.required<readonly Cliente[]>();
  readonly proyectos = input.required<readonly Proyecto[]>();
  /** The event was saved, cancelled or deleted. */
  readonly guardado = output();
  /** It was changed, and stays open. */
  readonly cambiado = output();
  readonly cerrar = output();

  readonly #api = inject(CalendarioService);
  readonly #confirma = inject(ConfirmService);

  protected readonly tipo = computed(() => this.edicion().tipo);
  /**
   * A copy that `completar` may write to, and that falls back to the event of `edicion` when a new
   * edit comes in. `edicion` itself keeps the state from before completing.
   */
  protected readonly evento = linkedSignal(() => this.edicion().evento);
  protected readonly conHora = computed(() => tieneHora(this.tipo()));
  protected readonly etiqueta = computed(() => tipoLabelKey(this.tipo()));
  protected readonly icono = computed(() => TIPO_EVENTO_META[this.tipo()].icono);
  protected readonly color = computed(() => bajoBlanco(TIPO_EVENTO_META[this.tipo()].color));

  protected readonly datos = linkedSignal<FormaEvento>(() => {
    // Runs again when `edicion` changes, and what was typed is then lost: the parent has to keep
    // the same object while the dialog is open. The customer of the input counts for new events
    // only.
    const { evento, fecha, hora } = this.edicion();
    return evento ? formaDe(evento) : formaNueva(fecha, hora, this.clienteId());
  });
  protected readonly guardar = new Envio({
    pide: (datos: FormaEvento, clave) => this.#guardar(datos, clave),
    hecho: () => this.guardado.emit(),
    fallo: 'CALENDARIO.ERR_SAVE_GENERIC',
  });
  protected readonly forma = form(
    this.datos,
    (campos) => {
      // Checks the event as a whole, because the rules depend on its kind. `revisarEvento` names
      // the field at fault, and the error is hung on that field instead of the form's root; no
      // result means no error.
      validateTree(campos, ({ value, fieldTree }) => {
        const falla = revisarEvento(this.tipo(), value());
        return falla && { kind: 'evento', message: falla.message, fieldTree: fieldTree[falla.campo] };
      });
      maxLength(campos.titulo, 300);
      maxLength(campos.descripcion, 5000);
      maxLength(campos.ubicacion, 1000);
      maxLength(campos.contactoNombre, 200);
      // Whose vacation it is can be chosen while creating only.
      disabled(campos.usuarioVacacionId, () => this.edicion().evento !== null);
    },
    { submission: this.guardar },
  );

  /**
   * Its failure is not part of `envio.error` below, which covers saving and removing, but its
   * running does count for `envio.ocupado`.
   */
  protected readonly completar = new Envio({
    pide: ({ id, completada }: { id: string; completada: boolean }) =>
      this.#api.completarTarea(id, completada),
    // The second argument is what was sent; the new state is taken from that and not from the
    // server's answer.
    hecho: (_, { completada }) => {
      this.evento.update(
        (evento) => evento && { ...evento, estado: completada ? 'completado' : 'pendiente' },
      );
      this.cambiado.emit();
    },
    alerta: true,
  });
  protected readonly quitar = new Envio({
    // Tasks and vacations are deleted, meetings and appointments cancelled.
    pide: ({ id, tipo }: EventoCalendario) => {
      if (tipo === 'tarea') return this.#api.deleteTarea(id);
      if (tipo === 'reunion') return this.#api.cancelarReunion(id);
      return tipo === 'cita' ? this.#api.cancelarCita(id) : this.#api.deleteVacacion(id);
    },
    hecho: () => this.guardado.emit(),
    fallo: 'CALENDARIO.ERR_SAVE_GENERIC',
  });
  /** They share the dialog's foot, and it stays open for the answer, which the calendar behind it waits for too. */
  protected readonly envio = {
    ocupado: computed(() => this.guardar.ocupado() || this.quitar.ocupado() || this.completar.ocupado()),
    error: computed(() => this.guardar.error() || this.quitar.error()),
  };

  /**
   * Null without a customer, and also where the list lacks the one chosen or has not arrived yet.
   */
  protected readonly cliente = computed(
    () => this.clientes().find(({ id }) => id === this.datos().clienteId) ?? null,
  );
  /** The event's own customer may be one that the list lacks: he stays, and nobody else is offered. */
  protected readonly clienteAjeno = computed(() => {
    // Compared with the form's customer, so this ends as soon as another is chosen or the field is
    // emptied. An empty list lacks him too: it holds until the customers have been read.
    const suyo = this.edicion().evento?.cliente_id;
    return !!suyo && suyo === this.datos().clienteId && !this.cliente();
  });
  /**
   * The store reads active projects only, so an event can carry one that is not among those
   * offered.
   */
  protected readonly proyectoAjeno = computed(() => {
    const { proyectoId } = this.datos();
    return !!proyectoId && !this.proyectos().some(({ id }) => id === proyectoId);
  });
  protected readonly nombreDe = ({ nombre }: Cliente) => nombre;

  constructor() {
    // The last complete start. It is a plain variable, as a signal read in the effect would make
    // the effect depend on its own writing.
    let inicio: Pick<FormaEvento, 'fechaInicio' | 'horaInicio'> | undefined;
    effect(() => {
      const { fechaInicio, horaInicio } = this.datos();
      // A half-entered start is passed over and `inicio` kept, so clearing the hour and typing
      // another still counts as one move from the old start.
      if (!fechaInicio || !horaInicio) return;
      const anterior = inicio;
      inicio = { fechaInicio, horaInicio };
      // The data already holds the new start, so the old one is laid over it and `alMoverInicio`
      // gets the state from before the move, with the new start beside it. From 9:00 to 10:00 it
      // sees data that begin at 9:00 and a start of 10:00. `inicio` was set before this update, so
      // the run that follows finds no difference once the data hold the new start.
      if (anterior && (anterior.fechaInicio !== fechaInicio || anterior.horaInicio !== horaInicio))
        this.datos.update((datos) => alMoverInicio({ ...datos, ...anterior }, { fechaInicio, horaInicio }));
    });
  }

  protected elegirCliente(cliente: Cliente | null): void {
    // No customer is '' in the form, never null.
    this.datos.update((datos) => ({ ...datos, clienteId: cliente?.id ?? '' }));
  }

  protected async eliminarEventoActual(): Promise<void> {
    // Taken before the question is asked, so the answer applies to the event it was asked about. A
    // new event has nothing to remove and gets no question.
    const evento = this.edicion().evento;
    if (evento && (await this.#confirma.ask({ message: PREGUNTAS[evento.tipo], danger: true })))
      this.quitar.enviar(evento);
  }

  /**
   * The presence of an id decides between update and creation. `clave` comes from `Envio` and goes
   * with creations only. Each kind has its own `datos…` function, which builds the body from the
   * one form that all kinds share.
   */
  #guardar(datos: FormaEvento, clave: string) {
    const id = this.edicion().evento?.id;
    switch (this.tipo()) {
      case 'tarea':
        return id
          ? this.#api.updateTarea(id, datosTarea(datos))
          : this.#api.createTarea(datosTarea(datos), clave);
      case 'reunion':
        return id
          ? this.#api.updateReunion(id, datosReunion(datos))
          : this.#api.createReunion(datosReunion(datos), clave);
      case 'cita':
        return id
          ? this.#api.updateCita(id, datosCita(datos))
          : this.#api.createCita(datosCita(datos), clave);
      case 'vacacion':
        return id
          ? this.#api.updateVacacion(id, datosVacacion(datos))
          : this.#api.crearVacacion(datosVacacion(datos), clave);
    }
  }
}
