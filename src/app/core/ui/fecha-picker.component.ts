import type { ElementRef } from '@angular/core';
import {
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { celdasDe, leerFecha, sumarDias, sumarMeses } from './calendario';
import type { CeldaCalendario } from './calendario';
import { FlotanteDirective } from './flotante.directive';
import { diaDe, formatFecha } from './formatos';
import { IconoComponent } from './icono.component';
import { idUnico } from './id';

const MES = new Intl.DateTimeFormat('es', { month: 'long' });
const DIA = new Intl.DateTimeFormat('es', { dateStyle: 'full' });

/**
 * A date field with a month calendar:
 *
 *     <app-campo etiqueta="Vence"><app-fecha-picker [formField]="forma.vence" [desde]="manana" /></app-campo>
 *
 * The focus stays in the field all the time: the arrow keys move the marked day,
 * Enter takes it, and pressing inside the calendar does not take the focus away.
 */
@Component({
  selector: 'app-fecha-picker',
  styleUrl: './fecha-picker.component.css',
  imports: [FlotanteDirective, IconoComponent, TranslatePipe],
  templateUrl: './fecha-picker.component.html',
})
export class FechaPickerComponent implements FormValueControl<string> {
  /** "yyyy-MM-dd"; empty without a date. */
  readonly value = model('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly inputClass = input('');
  readonly min = input<string>();
  /** The first day that can be chosen, for a field of a form: there `min` belongs to the form. */
  readonly desde = input<string>();
  /** There is always a date: it can be changed, not taken away. */
  readonly siempre = input(false, { transform: booleanAttribute });
  /** Names the field where no `app-campo` stands around it. */
  readonly etiqueta = input('');
  readonly touch = output();

  protected readonly id = idUnico('fecha');
  protected readonly diasSemana = ['L', 'M', 'M', 'J', 'V', 'S', 'D'];
  protected readonly abierto = signal(false);
  protected readonly valorInterno = linkedSignal(this.value);
  protected readonly mesVisible = signal(new Date());
  /** The day the arrow keys stand on. */
  protected readonly diaMarcado = signal(diaDe(new Date()));

  protected readonly textoMostrado = computed(() => {
    const fecha = leerFecha(this.valorInterno());
    return fecha ? formatFecha(fecha) : '';
  });
  protected readonly etiquetaMes = computed(
    () => `${MES.format(this.mesVisible())} ${this.mesVisible().getFullYear()}`,
  );
  protected readonly celdas = computed(() =>
    celdasDe(this.mesVisible(), {
      elegida: leerFecha(this.valorInterno()),
      minima: leerFecha(this.desde() ?? this.min()),
      hoy: new Date(),
    }),
  );

  private readonly entrada = viewChild.required<ElementRef<HTMLInputElement>>('entrada');
  #cierre: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#cierre));
  }

  focus(opciones?: FocusOptions): void {
    this.entrada().nativeElement.focus(opciones);
  }

  protected abrir(): void {
    clearTimeout(this.#cierre);
    if (this.disabled() || this.abierto()) return;
    this.#mostrar(leerFecha(this.valorInterno()) ?? new Date());
    this.abierto.set(true);
  }

  protected cerrarPronto(): void {
    this.touch.emit();
    this.#cierre = setTimeout(() => this.abierto.set(false), 150);
  }

  protected moverMes(meses: number): void {
    this.#mostrar(sumarMeses(leerFecha(this.diaMarcado()) ?? new Date(), meses));
  }

  protected elegir(celda: CeldaCalendario): void {
    if (!celda.deshabilitado) this.#poner(celda.dia);
  }

  protected limpiar(): void {
    if (!this.siempre()) this.#poner('');
  }

  protected nombreDe(fecha: Date): string {
    return DIA.format(fecha);
  }

  protected tecla(evento: KeyboardEvent): void {
    if (!this.abierto()) {
      if (!['ArrowDown', 'Enter', ' '].includes(evento.key)) return;
      evento.preventDefault();
      this.abrir();
      return;
    }
    const marcado = leerFecha(this.diaMarcado()) ?? new Date();
    const dias: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };
    const meses: Record<string, number> = { PageUp: -1, PageDown: 1 };
    if (evento.key in dias) this.#mostrar(sumarDias(marcado, dias[evento.key]));
    else if (evento.key in meses) this.#mostrar(sumarMeses(marcado, meses[evento.key]));
    else if (evento.key === 'Escape') this.abierto.set(false);
    else if (evento.key === 'Delete' || evento.key === 'Backspace') this.limpiar();
    else if (evento.key === 'Enter' || evento.key === ' ') {
      const celda = this.celdas().find(({ dia }) => dia === this.diaMarcado());
      if (celda) this.elegir(celda);
    } else return;
    evento.preventDefault();
  }

  #mostrar(fecha: Date): void {
    this.diaMarcado.set(diaDe(fecha));
    this.mesVisible.set(new Date(fecha.getFullYear(), fecha.getMonth(), 1));
  }

  #poner(dia: string): void {
    this.valorInterno.set(dia);
    this.value.set(dia);
    this.abierto.set(false);
  }
}
