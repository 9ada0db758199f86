/*
 * Gathers four lists about a customer from four services, each behind a reading that stays idle
 * until its chapter is opened. The set of opened chapters is a signal, so abrir starts a request
 * merely by adding a name to it. Once opened, a chapter stays so and follows the customer's id.
 */
import { inject, signal } from '@angular/core';
import { map } from 'rxjs';
import type { Observable } from 'rxjs';
import { lectura } from '../../../core/http/lectura';
import type { Lectura } from '../../../core/http/lectura';
import { diaDe } from '../../../core/ui/formatos';
import { CalendarioService } from '../../../projects/data/calendario.service';
import type { EventoCalendario } from '../../../projects/data/evento';
import type { Proyecto } from '../../../projects/data/proyecto';
import { ProyectosService } from '../../../projects/data/proyectos.service';
import type { Venta } from '../../../sales/data/venta';
import { VentasService } from '../../../sales/data/ventas.service';
import type { ComentarioCliente } from '../../data/cliente';
import { ClienteService } from '../../data/cliente.service';

/**
 * These names must equal the fields of Historia, since abrir looks the reading up by name.
 */
export type Capitulo = 'compras' | 'comentarios' | 'proyectos' | 'citas';

/** The same calendar day some years away; a day that year lacks becomes the next one. */
export const enAnos = (anos: number, hoy = new Date()): string =>
  diaDe(new Date(hoy.getFullYear() + anos, hoy.getMonth(), hoy.getDate()));

/** What happened with a customer: each chapter is asked for when it is first opened. */
export class Historia {
  readonly #abiertos = signal<ReadonlySet<Capitulo>>(new Set());
  readonly #id: () => string;

  readonly compras: Lectura<Venta[]>;
  readonly comentarios: Lectura<ComentarioCliente[]>;
  readonly proyectos: Lectura<Proyecto[]>;
  readonly citas: Lectura<EventoCalendario[]>;

  /**
   * Must run where inject is allowed, as in a component's field initialiser.
   */
  constructor(id: () => string) {
    this.#id = id;
    const ventas = inject(VentasService);
    const clientes = inject(ClienteService);
    const proyectos = inject(ProyectosService);
    const calendario = inject(CalendarioService);
    this.compras = this.#leer('compras', (cliente_id) =>
      ventas.getVentas({ cliente_id }).pipe(map((r) => r.ventas)),
    );
    this.comentarios = this.#leer('comentarios', (id) =>
      clientes.getComentarios(id).pipe(map((r) => r.comentarios)),
    );
    this.proyectos = this.#leer('proyectos', (cliente_id) =>
      proyectos.getProyectos({ cliente_id, solo_activos: false }).pipe(map((r) => r.proyectos)),
    );
    // The range is worked out at each request, not once. Asked on 29 February 2024, it would run
    // from 1 March 2023 to 1 March 2025.
    this.citas = this.#leer('citas', (id) =>
      calendario.getEventos(enAnos(-1), enAnos(1), undefined, undefined, id).pipe(map((r) => r.eventos)),
    );
  }

  /** One that failed is asked for again. */
  abrir(capitulo: Capitulo): void {
    // A failed chapter is already in the set and its id is unchanged, so it needs an explicit
    // reload.
    if (this[capitulo].error()) this[capitulo].recargar();
    // A new Set, because a signal compares by reference and would not notice a change inside the
    // old one.
    this.#abiertos.update((abiertos) => new Set(abiertos).add(capitulo));
  }

  #leer<T>(capitulo: Capitulo, pide: (id: string) => Observable<T[]>): Lectura<T[]> {
    return lectura({
      // Undefined means there is nothing to ask for yet.
      de: () => (this.#abiertos().has(capitulo) ? this.#id() : undefined),
      pide,
      inicial: [],
    });
  }
}
