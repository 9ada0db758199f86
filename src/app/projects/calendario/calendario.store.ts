/*
 * Holds the state of one calendar: cursor date, view, the events of that period, the lists the
 * editor offers, and the edit in progress. Cursor, view and customer are signals from which the
 * range to ask for is derived, so changing them leads to a new read; `cargarEventos` repeats it
 * for an unchanged range. Existing events are fetched by id through `#porAbrir` before they are
 * edited, new ones go straight to `#editar`.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, Subject, catchError, map, switchMap } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { mensajeDe } from '../../core/http/error';
import { lectura } from '../../core/http/lectura';
import { sumarDias } from '../../core/ui/calendario';
import { diaDe } from '../../core/ui/formatos';
import type { Cliente } from '../../customers/data/cliente';
import { ClienteService } from '../../customers/data/cliente.service';
import { CalendarioService } from '../data/calendario.service';
import type { EventoCalendario, TipoEventoCalendario, UsuarioDisponible } from '../data/evento';
import type { Proyecto } from '../data/proyecto';
import { ProyectosService } from '../data/proyectos.service';
import { diasDeSemana, semanasDelMes } from './disposicion';
import { tieneHora } from './forma-evento';

export type Vista = 'mes' | 'semana' | 'dia';

/** What the editor is open for: a new event of a kind, or one that exists. */
export interface Edicion {
  tipo: TipoEventoCalendario;
  /**
   * Null for a new event; `fecha` and `hora` then say where it begins.
   */
  evento: EventoCalendario | null;
  fecha: Date;
  hora?: number;
}

/** The period shown, its events, and the one being edited. */
@Injectable()
export class CalendarioStore {
  readonly #api = inject(CalendarioService);
  readonly #clientes = inject(ClienteService);
  readonly #proyectos = inject(ProyectosService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);

  /** Set where the calendar shows one customer's appointments only; null until the host has said which. */
  readonly clienteId = signal<string | null>(null);
  readonly cursorFecha = signal(new Date());
  readonly vistaActual = signal<Vista>('mes');
  readonly diasVisibles = computed(() => {
    const [cursor, vista] = [this.cursorFecha(), this.vistaActual()];
    // The month has no day columns. Its range comes from `semanasDelMes` below, which must stay
    // so, as the first of no days would be undefined.
    if (vista === 'mes') return [];
    return vista === 'dia' ? [cursor] : diasDeSemana(cursor);
  });
  /**
   * Only a counter: raising it makes the parameters of the read differ although range and customer
   * are the same.
   */
  readonly #vuelta = signal(0);
  readonly #eventos = lectura({
    de: () => {
      const cliente = this.clienteId();
      // Null is not yet known, '' is no customer. Asking at null would fetch everybody's events
      // before the host has named its customer.
      if (cliente === null) return undefined;
      // Whole weeks, so the days of neighbouring months at the edges get their events too: any day
      // of March 2026 asks from 2026-02-23 to 2026-04-05.
      const dias =
        this.vistaActual() === 'mes' ? semanasDelMes(this.cursorFecha()).flat() : this.diasVisibles();
      return { desde: diaDe(dias[0]!), hasta: diaDe(dias.at(-1)!), cliente, vuelta: this.#vuelta() };
    },
    pide: ({ desde, hasta, cliente }) =>
      this.#api
        .getEventos(desde, hasta, cliente ? 'cita' : undefined, undefined, cliente)
        .pipe(map(({ eventos }) => eventos)),
    inicial: [] as EventoCalendario[],
  });
  readonly eventos = this.#eventos.valor;
  readonly loading = this.#eventos.cargando;
  readonly error = this.#eventos.error;

  readonly usuarios = lectura({
    de: () => true,
    pide: () => this.#api.getUsuariosDisponibles().pipe(map(({ usuarios }) => usuarios)),
    inicial: [] as UsuarioDisponible[],
  }).valor;
  /** Asked for by the first event that needs them, and again where that failed. */
  readonly #usaClientes = signal(false);
  readonly #usaProyectos = signal(false);
  readonly clientes = lectura({
    // False becomes undefined, which holds the read back until `#editar` raises the flag.
    de: () => this.#usaClientes() || undefined,
    pide: () => this.#clientes.getClientes().pipe(map(({ clientes }) => clientes)),
    inicial: [] as Cliente[],
  });
  readonly proyectos = lectura({
    de: () => this.#usaProyectos() || undefined,
    pide: () => this.#proyectos.getProyectos({ solo_activos: true }).pipe(map(({ proyectos }) => proyectos)),
    inicial: [] as Proyecto[],
  });

  readonly #edicion = signal<Edicion | null>(null);
  readonly edicion = this.#edicion.asReadonly();
  /** Id of the event to open; null gives up one still on its way. */
  readonly #porAbrir = new Subject<string | null>();

  constructor() {
    // `switchMap` drops the request before when another id or null comes, so a slow answer cannot
    // open over a later choice.
    this.#porAbrir
      .pipe(
        switchMap((id) =>
          id === null
            ? EMPTY
            : this.#api.getOneEvento(id).pipe(
                catchError((error: unknown) => {
                  // Caught inside the inner stream. An error that reached the outer one would end
                  // it, and no event could be opened from then on.
                  const texto = this.#textos.instant('CALENDARIO.ERROR_OPEN') as string;
                  this.#alertas.setMessageAlert(mensajeDe(error, texto), 'falla');
                  return EMPTY;
                }),
              ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ evento }) => this.#editar({ tipo: evento.tipo, evento, fecha: new Date() }));
  }

  cargarEventos(): void {
    this.#vuelta.update((n) => n + 1);
  }

  anterior(): void {
    this.#mover(-1);
  }

  siguiente(): void {
    this.#mover(1);
  }

  irHoy(): void {
    // Today may lie in the range already shown, so the read is asked for explicitly.
    this.cursorFecha.set(new Date());
    this.cargarEventos();
  }

  cambiarVista(vista: Vista): void {
    this.vistaActual.set(vista);
    this.cargarEventos();
  }

  seleccionarDia(fecha: Date): void {
    this.cursorFecha.set(fecha);
    this.cambiarVista('dia');
  }

  abrirNuevo(tipo: TipoEventoCalendario, fecha = new Date(), hora?: number): void {
    // An existing event still on its way would otherwise replace the new one when its answer
    // arrives.
    this.#porAbrir.next(null);
    this.#editar({ tipo, evento: null, fecha, hora });
  }

  abrirEvento(id: string): void {
    this.#porAbrir.next(id);
  }

  cerrarModal(): void {
    // Without this, an event requested before closing would open the editor again.
    this.#porAbrir.next(null);
    this.#edicion.set(null);
  }

  guardado(): void {
    this.cerrarModal();
    this.cargarEventos();
  }

  #editar(edicion: Edicion): void {
    // Customers are needed by the kinds with an hour only, projects are read for every kind.
    if (tieneHora(edicion.tipo)) {
      this.#usaClientes.set(true);
      // The flag stays true after the first time and so starts no second read; a failed one has to
      // be repeated by hand.
      if (this.clientes.error()) this.clientes.recargar();
    }
    this.#usaProyectos.set(true);
    if (this.proyectos.error()) this.proyectos.recargar();
    this.#edicion.set(edicion);
  }

  #mover(paso: 1 | -1): void {
    const dias = { mes: 0, semana: 7, dia: 1 }[this.vistaActual()];
    // Zero days stands for the month, which is stepped from its first day: 31 January plus one
    // month would be 31 February, which `Date` turns into a day of March, skipping February.
    this.cursorFecha.update((cursor) =>
      dias ? sumarDias(cursor, paso * dias) : new Date(cursor.getFullYear(), cursor.getMonth() + paso, 1),
    );
    this.cargarEventos();
  }
}
