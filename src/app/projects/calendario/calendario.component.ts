/*
 * Hosts the calendar: it provides a `CalendarioStore` of its own, hands it the customer, and opens
 * events that another screen has asked for through `ReporteNavService`. Creating takes two steps.
 * A button or a grid slot first puts a date and an anchor element into `slotElegido`; the kind
 * chosen next closes that picker and opens the store's editor with the date and hour.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { SegmentosComponent } from '../../core/ui/segmentos.component';
import type { Segmento } from '../../core/ui/segmentos.component';
import type { TipoEventoCalendario } from '../data/evento';
import { CalendarioStore } from './calendario.store';
import type { Vista } from './calendario.store';
import { EditorEventoComponent } from './editor-evento.component';
import { PERMISOS_CREAR, SelectorTipoComponent } from './selector-tipo.component';
import { TIPO_EVENTO_META, tipoLabelKey } from './tipos';
import { tituloPeriodo } from './titulo-periodo';
import { CalendarioVistaHorasComponent } from './vista-horas.component';
import type { SlotHorario } from './vista-horas.component';
import { CalendarioVistaMesComponent } from './vista-mes.component';

const VISTAS = { mes: 'MONTH', semana: 'WEEK', dia: 'DAY' } as const;

/**
 * The team's tasks, meetings, appointments and holidays. With a `clienteId` it stands within a customer's record and
 * shows his appointments only.
 */
@Component({
  selector: 'app-calendario',
  imports: [
    AvisoComponent,
    BotonDirective,
    CalendarioVistaHorasComponent,
    CalendarioVistaMesComponent,
    CargandoComponent,
    EditorEventoComponent,
    IconoComponent,
    PageHeaderComponent,
    PermisoDirective,
    SegmentosComponent,
    SelectorTipoComponent,
    TranslatePipe,
  ],
  providers: [CalendarioStore],
  templateUrl: './calendario.component.html',
  host: {
    class: 'flex flex-col',
    '[class]': "clienteId() ? '' : 'pantalla-completa h-full overflow-y-auto p-4 @medio:p-6'",
  },
})
export class CalendarioComponent {
  /**
   * Also decides the layout: without a customer the host fills the screen and scrolls by itself,
   * within a record it gets no such classes.
   */
  readonly clienteId = input<string>();

  protected readonly store = inject(CalendarioStore);
  readonly #textos = inject(TranslateService);
  protected readonly permisosCrear = Object.values(PERMISOS_CREAR);
  protected readonly leyenda = (['cita', 'reunion', 'tarea', 'vacacion'] as const).map((tipo) => ({
    clave: tipoLabelKey(tipo),
    color: TIPO_EVENTO_META[tipo].color,
  }));
  /**
   * The ids are the store's `Vista` values, and the order of `VISTAS` is the order of the
   * segments.
   */
  protected readonly vistas = computed(() =>
    Object.entries(VISTAS).map(([id, clave]): Segmento<Vista> => ({
      id: id as Vista,
      texto: this.#textos.instant(`CALENDARIO.VIEW_${clave}`) as string,
    })),
  );
  protected readonly titulo = computed(() =>
    tituloPeriodo(this.store.cursorFecha(), this.store.vistaActual(), this.#textos.currentLang() ?? 'es'),
  );
  /** Where a new event is to begin, while its kind is being asked for. */
  protected readonly slotElegido = signal<SlotHorario | null>(null);

  constructor() {
    // A missing input becomes '', which the store reads as all customers. Left at null, the store
    // would never ask for events.
    effect(() => this.store.clienteId.set(this.clienteId() ?? ''));
    const { pendingEventoId } = inject(ReporteNavService);
    effect(() => {
      const id = pendingEventoId();
      if (id === null) return;
      // Emptied before opening, so that asking for the same id again later still counts as a
      // change. The run that this causes ends at the null check above.
      pendingEventoId.set(null);
      // Keeps signals read while opening from becoming dependencies of this effect, which is to
      // run for a new pending id only.
      untracked(() => this.store.abrirEvento(id));
    });
  }

  protected abrirSelectorTipo(ancla: HTMLElement): void {
    // Stepping through months leaves the cursor on the first of the month, a day nobody picked, so
    // the month view offers today, even while it shows another month. Week and day views offer the
    // cursor's day.
    const fecha = this.store.vistaActual() === 'mes' ? new Date() : this.store.cursorFecha();
    this.slotElegido.set({ fecha, ancla });
  }

  protected onCrearEnSlot(slot: SlotHorario): void {
    // Marks the slot's element while its kind is being asked for; `cerrarSlotPicker` takes the
    // mark off again. A slot may come without an anchor.
    slot.ancla?.toggleAttribute('data-elegido', true);
    this.slotElegido.set(slot);
  }

  protected cerrarSlotPicker(): void {
    this.slotElegido()?.ancla?.removeAttribute('data-elegido');
    this.slotElegido.set(null);
  }

  protected elegirTipoParaSlot(tipo: TipoEventoCalendario): void {
    // Needs a chosen slot, as null fails here. Date and hour are read before the picker closes,
    // because closing empties `slotElegido`.
    const { fecha, hora } = this.slotElegido()!;
    this.cerrarSlotPicker();
    this.store.abrirNuevo(tipo, fecha, hora);
  }
}
