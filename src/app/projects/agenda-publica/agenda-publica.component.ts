/*
 * Guides a visitor through booking an appointment with a company taken from the route. The
 * readings form a chain: the company first, then its staff, then the free slots for the chosen
 * person and day. The `paso` signal says which step is on screen, and the methods below move it
 * together with the choices that belong to it. Changing the person or the date is enough to have
 * the slots read again, as both are part of that reading's key.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { FechaPickerComponent } from '../../core/ui/fecha-picker.component';
import { hoyLocal } from '../../core/ui/formatos';
import { IconoComponent } from '../../core/ui/icono.component';
import type { ColaboradorAgenda, EmpresaAgenda, SlotAgenda } from '../data/agenda-publica';
import { AgendaPublicaService } from '../data/agenda-publica.service';
import { formatFechaLarga, formatHora, headerGradient } from './agenda-reglas';
import { AgendaContactoComponent } from './contacto.component';
import type { Contacto } from './contacto.component';

/**
 * `listo` is the state after the three numbered steps and has no entry in `pasos`.
 */
type PasoAgenda = 'colaborador' | 'horario' | 'contacto' | 'listo';

/** Where anybody with a company's link books an appointment: with whom, when, and how to reach him. */
@Component({
  selector: 'app-agenda-publica',
  imports: [AgendaContactoComponent, BotonDirective, CargandoComponent, FechaPickerComponent, IconoComponent],
  templateUrl: './agenda-publica.component.html',
  styleUrl: './agenda-publica.component.css',
})
export class AgendaPublicaComponent {
  readonly #api = inject(AgendaPublicaService);
  /**
   * Read once from the route snapshot; a later change of the parameter in the same component
   * instance is not followed.
   */
  protected readonly empresaId = inject(ActivatedRoute).snapshot.paramMap.get('empresa_id') ?? '';
  protected readonly fechaMinima = hoyLocal();
  protected readonly formatHora = formatHora;
  protected readonly pasos = [
    { id: 'colaborador', nombre: '1. Colaborador' },
    { id: 'horario', nombre: '2. Horario' },
    { id: 'contacto', nombre: '3. Contacto' },
  ];

  readonly #empresa = lectura<string, EmpresaAgenda | null>({
    de: () => this.empresaId,
    pide: (id) => this.#api.getEmpresa(id).pipe(map(({ empresa }) => empresa)),
    inicial: null,
  });
  readonly #colaboradores = lectura<string, ColaboradorAgenda[]>({
    // Waits for the company, so no staff is asked for while it is unknown or if it could not be
    // read.
    de: () => (this.#empresa.valor() ? this.empresaId : undefined),
    pide: (id) => this.#api.getColaboradores(id).pipe(map(({ colaboradores }) => colaboradores)),
    inicial: [],
  });
  protected readonly empresa = this.#empresa.valor;
  protected readonly colaboradores = this.#colaboradores.valor;
  protected readonly loading = computed(() => this.#empresa.cargando() || this.#colaboradores.cargando());
  protected readonly fondo = computed(() => headerGradient(this.empresa() ?? { nombre: '' }));

  protected readonly paso = signal<PasoAgenda>('colaborador');
  protected readonly colaborador = signal<ColaboradorAgenda | null>(null);
  /**
   * Starts at the earliest day allowed, so slots can be read as soon as a person is chosen.
   * `fechaMinima` must stay declared above, as fields are initialised in order.
   */
  protected readonly fecha = signal(this.fechaMinima);
  protected readonly slotElegido = signal<SlotAgenda | null>(null);
  protected readonly slots = lectura<{ id: string; fecha: string }, SlotAgenda[]>({
    // Both signals are read before the test, so a change in either one produces a new key. Without
    // a person or a date there is no key.
    de: () => {
      const [colaborador, fecha] = [this.colaborador(), this.fecha()];
      return colaborador && fecha ? { id: colaborador.id_usuario, fecha } : undefined;
    },
    pide: ({ id, fecha }) =>
      this.#api.getDisponibilidad(this.empresaId, id, fecha).pipe(map(({ slots }) => slots)),
    inicial: [],
  });
  protected readonly contacto = signal<Contacto>({ nombre: '', telefono: '', correo: '' });
  protected readonly fechaLarga = computed(() => formatFechaLarga(this.fecha()));

  protected elegirColaborador(colaborador: ColaboradorAgenda): void {
    this.colaborador.set(colaborador);
    this.paso.set('horario');
  }

  /**
   * A slot belongs to its day, so the one chosen before is dropped along with the old date.
   */
  protected onFechaChange(fecha: string): void {
    this.fecha.set(fecha);
    this.slotElegido.set(null);
  }

  protected elegirSlot(slot: SlotAgenda): void {
    this.slotElegido.set(slot);
    this.paso.set('contacto');
  }

  /**
   * From the contact step it goes back to the times and keeps person, date and slot. From any
   * other step it returns to the start and forgets the person, which also takes away the key of
   * the slots reading.
   */
  protected volver(): void {
    if (this.paso() === 'contacto') this.paso.set('horario');
    else {
      this.paso.set('colaborador');
      this.colaborador.set(null);
    }
  }
}
