import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  Directive,
  EventEmitter,
  Output,
  TemplateRef,
  booleanAttribute,
  computed,
  contentChild,
  contentChildren,
  inject,
  input,
  model,
  output,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { mensajeDe } from '../http/error';
import { AvisoComponent } from './aviso.component';
import { BotonDirective } from './boton.directive';
import { EsqueletoComponent } from './esqueleto.component';
import { IconoComponent } from './icono.component';
import type { Orden } from './orden';
import { pantallaAngosta } from './pantalla';
import { VacioComponent } from './vacio.component';

export interface Columna<T> {
  id: string;
  titulo: string;
  /** What the cell shows where no template is given; the field named like the column when absent. */
  valor?: (fila: T) => unknown;
  alineacion?: 'fin';
  ordenable?: boolean;
}

export interface ContextoFila<T> {
  $implicit: T;
}

/** The cell of one column. `[de]="filas"` gives `let-fila` its type. */
@Directive({ selector: 'ng-template[appCelda]' })
export class CeldaDirective<T> {
  readonly appCelda = input.required<string>();
  readonly de = input<readonly T[]>();
  readonly plantilla = inject<TemplateRef<ContextoFila<T>>>(TemplateRef);

  static ngTemplateContextGuard<T>(_: CeldaDirective<T>, contexto: unknown): contexto is ContextoFila<T> {
    return !!contexto;
  }
}

/** A row as a card, for phones. `[de]="filas"` gives `let-fila` its type. */
@Directive({ selector: 'ng-template[appTarjeta]' })
export class TarjetaDirective<T> {
  readonly de = input<readonly T[]>();
  readonly plantilla = inject<TemplateRef<ContextoFila<T>>>(TemplateRef);

  static ngTemplateContextGuard<T>(_: TarjetaDirective<T>, contexto: unknown): contexto is ContextoFila<T> {
    return !!contexto;
  }
}

@Component({
  selector: 'app-tabla',
  styleUrl: './tabla.component.css',
  imports: [
    AvisoComponent,
    BotonDirective,
    EsqueletoComponent,
    IconoComponent,
    NgTemplateOutlet,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './tabla.component.html',
})
export class TablaComponent<T> {
  readonly columnas = input.required<readonly Columna<T>[]>();
  readonly filas = input.required<readonly T[]>();
  readonly cargando = input(false, { transform: booleanAttribute });
  /** The failure itself or a finished sentence; nothing when all went well. */
  readonly error = input<unknown>(null);
  readonly vacio = input<{ icono?: string; titulo: string; texto?: string }>();
  /** Names the table for screen readers. */
  readonly titulo = input('');
  /** What tells rows apart; their field `id` when absent. */
  readonly clave = input<((fila: T) => unknown) | keyof T>();
  readonly orden = model<Orden | null>(null);
  readonly reintentar = output();
  // An EventEmitter, because only it tells whether somebody listens: rows nobody opens are not pressable.
  @Output() readonly fila = new EventEmitter<T>();

  protected readonly celdas = contentChildren<CeldaDirective<T>>(CeldaDirective);
  protected readonly tarjeta = contentChild<TarjetaDirective<T>>(TarjetaDirective);
  protected readonly plantillas = computed(
    () => new Map(this.celdas().map((c) => [c.appCelda(), c.plantilla])),
  );
  protected readonly enTarjetas = computed(() => this.#angosta() && !!this.tarjeta());
  protected readonly mensaje = computed(() => {
    const error = this.error();
    return typeof error === 'string' ? error : mensajeDe(error, this.#textos.instant('APP.UI.ERROR_CARGA'));
  });

  readonly #angosta = pantallaAngosta();
  readonly #textos = inject(TranslateService);

  protected claveDe(fila: T): unknown {
    const clave = this.clave() ?? ('id' as keyof T);
    return (typeof clave === 'function' ? clave(fila) : fila[clave]) ?? fila;
  }

  protected texto(columna: Columna<T>, fila: T): unknown {
    const valor = columna.valor ? columna.valor(fila) : fila[columna.id as keyof T];
    return valor == null || valor === '' ? '—' : valor;
  }

  protected sentido(columna: Columna<T>): 'ascending' | 'descending' | 'none' {
    const orden = this.orden();
    if (orden?.id !== columna.id) return 'none';
    return orden.sentido === 'asc' ? 'ascending' : 'descending';
  }

  protected ordenar({ id }: Columna<T>): void {
    const orden = this.orden();
    this.orden.set({ id, sentido: orden?.id === id && orden.sentido === 'asc' ? 'desc' : 'asc' });
  }

  /** Opens the row, unless a control inside it was pressed. */
  protected abrir(evento: Event, fila: T): void {
    const fuente = evento.target as Element;
    const control = fuente.closest('a, button, input, select, textarea, label, [tabindex]');
    if (control && control !== evento.currentTarget) return;
    if (evento.type === 'keydown') evento.preventDefault();
    this.fila.emit(fila);
  }
}
