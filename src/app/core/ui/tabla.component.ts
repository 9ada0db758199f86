import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  EventEmitter,
  Injector,
  Output,
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  computed,
  contentChild,
  contentChildren,
  effect,
  inject,
  input,
  linkedSignal,
  model,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { mensajeDe } from '../http/error';
import { anchoPropio } from './ancho';
import { AvisoComponent } from './aviso.component';
import { BotonDirective } from './boton.directive';
import { EsqueletoComponent } from './esqueleto.component';
import { IconoComponent } from './icono.component';
import { idUnico } from './id';
import type { Lista } from './lista';
import type { Orden } from './orden';
import { PaginadorComponent } from './paginador.component';
import type { Seleccion } from './seleccion';
import { bordesFijos } from './tabla-bordes';
import { CeldaDirective, EncabezadoDirective, TarjetaDirective } from './tabla-plantillas';
import type { Columna } from './tabla-plantillas';
import { VacioComponent } from './vacio.component';

const ANCHO_TARJETAS = 560;
const ANCHO_ACCIONES = 900;
/** Rows drawn at first, and more of them each time that the last ones come into view. */
const TRAMO = 60;

/**
 * Records as dense rows, on a phone as cards, with everything a list may be: loading, failed, empty, without a match.
 *
 *     <app-tabla titulo="Clientes" [lista]="store.lista" [columnas]="columnas" [vacio]="{ titulo: … }" (fila)="abrir($event)">
 *       <ng-template appCelda="nombre" [de]="store.lista.filas()" let-cliente>{{ cliente.nombre }}</ng-template>
 *
 * Rows that no `Lista` holds come through `filas`, `cargando`, `error`, `orden` and `(reintentar)`.
 */
@Component({
  selector: 'app-tabla',
  styleUrl: './tabla.component.css',
  imports: [
    AvisoComponent,
    BotonDirective,
    EsqueletoComponent,
    IconoComponent,
    NgTemplateOutlet,
    PaginadorComponent,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './tabla.component.html',
  host: { '(click)': 'recordarLugar($event)', '(keydown.enter)': 'recordarLugar($event)' },
})
export class TablaComponent<T> {
  readonly lista = input<Lista<T>>();
  readonly columnas = input.required<readonly Columna<T>[]>();
  readonly filas = input<readonly T[]>([]);
  readonly cargando = input(false, { transform: booleanAttribute });
  /** The failure itself or a finished sentence; nothing when all went well. */
  readonly error = input<unknown>(null);
  /** What stands in place of rows; `sinCoincidencias` is the title when search or filters leave none. */
  readonly vacio = input<{ icono?: string; titulo: string; texto?: string; sinCoincidencias?: string }>();
  /** What is counted: with "usuarios" the foot says "1–5 de 13 usuarios", also where one page holds all. */
  readonly contados = input('');
  /** Names the table for screen readers. */
  readonly titulo = input('');
  /** What tells rows apart; their field `id` when absent. */
  readonly clave = input<((fila: T) => unknown) | keyof T>();
  readonly orden = model<Orden | null>(null);
  /** Puts a check box before every row. */
  readonly seleccion = input<Seleccion<T>>();
  /** Rows that no longer count are paler. */
  readonly apagada = input<(fila: T) => boolean>(() => false);
  /** Without a frame, for a table inside an `app-seccion`. */
  readonly sinMarco = input(false, { transform: booleanAttribute });
  /** For a pane beside others that is narrow however wide the screen is. */
  readonly siempreTarjetas = input(false, { transform: booleanAttribute });
  readonly reintentar = output();
  // An EventEmitter, because only it tells whether somebody listens: rows nobody opens are not pressable.
  @Output() readonly fila = new EventEmitter<T>();

  protected readonly id = idUnico('tabla');
  protected readonly tarjeta = contentChild<TarjetaDirective<T>>(TarjetaDirective);
  protected readonly plantillas = computed(
    () => new Map(this.celdas().map((c) => [c.appCelda(), c.plantilla])),
  );
  protected readonly encabezados = computed(
    () => new Map(this.titulos().map((e) => [e.appEncabezado(), e.plantilla])),
  );
  private readonly celdas = contentChildren<CeldaDirective<T>>(CeldaDirective);
  private readonly titulos = contentChildren(EncabezadoDirective);

  readonly #ancho = anchoPropio();
  protected readonly enTarjetas = computed(
    () => !!this.tarjeta() && (this.siempreTarjetas() || this.#ancho() < ANCHO_TARJETAS),
  );
  /** Whether a row's actions share its line or go into its menu. */
  readonly angosta = computed(() => this.#ancho() < ANCHO_ACCIONES);
  protected readonly visibles = computed(() =>
    this.columnas().filter(({ desde = 0 }) => this.#ancho() >= desde),
  );
  /** Names its row's check box. */
  protected readonly principal = computed(
    () =>
      (
        this.visibles().find(({ flexible }) => flexible) ??
        this.visibles().findLast(({ fija }) => fija === 'inicio') ??
        this.visibles()[0]
      )?.id,
  );

  protected readonly todas = computed(() => this.lista()?.filas() ?? this.filas());
  readonly #hasta = linkedSignal({ source: () => this.lista()?.pagina(), computation: () => TRAMO });
  protected readonly dibujadas = computed(() => this.todas().slice(0, this.#hasta()));
  protected readonly espera = computed(() => this.lista()?.cargando() ?? this.cargando());
  protected readonly falla = computed(() => {
    const error = this.lista()?.error() ?? this.error();
    if (!error) return '';
    return typeof error === 'string' ? error : mensajeDe(error, this.#textos.instant('APP.UI.ERROR_CARGA'));
  });
  protected readonly ordenActual = computed(() => this.lista()?.orden() ?? this.orden());
  protected readonly esqueletos = computed(() =>
    Array.from({ length: Math.min(this.lista()?.porPagina ?? 5, 12) }, (_, i) => i),
  );

  readonly #textos = inject(TranslateService);
  readonly #injector = inject(Injector);
  readonly #raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly final = viewChild<ElementRef<HTMLElement>>('final');
  protected readonly marco = viewChild<ElementRef<HTMLElement>>('marco');

  constructor() {
    let porVolver = true;
    afterRenderEffect(() => {
      if (!porVolver || !this.todas().length) return;
      porVolver = false;
      untracked(() => this.#volverAlLugar());
    });
    afterRenderEffect((alLimpiar) => {
      const marco = this.marco()?.nativeElement;
      this.visibles();
      if (marco) alLimpiar(bordesFijos(marco));
    });
    effect((alLimpiar) => {
      const final = this.final();
      if (!final) return;
      const vigia = new IntersectionObserver(
        ([{ isIntersecting }]) => isIntersecting && this.#hasta.update((filas) => filas + TRAMO),
        { rootMargin: '600px' },
      );
      vigia.observe(final.nativeElement);
      alLimpiar(() => vigia.disconnect());
    });
  }

  protected claveDe(fila: T): unknown {
    const clave = this.clave() ?? ('id' as keyof T);
    return (typeof clave === 'function' ? clave(fila) : fila[clave]) ?? fila;
  }

  protected texto(columna: Columna<T>, fila: T): unknown {
    const valor = columna.valor ? columna.valor(fila) : fila[columna.id as keyof T];
    return valor == null || valor === '' ? '—' : valor;
  }

  protected lugarFijo({ fija }: Columna<T>, lado: 'inicio' | 'fin', indice: number): string | null {
    return fija === lado ? `var(--fija-${indice + (this.seleccion() ? 1 : 0)})` : null;
  }

  protected sentido(columna: Columna<T>): 'ascending' | 'descending' | 'none' {
    const orden = this.ordenActual();
    if (orden?.id !== columna.id) return 'none';
    return orden.sentido === 'asc' ? 'ascending' : 'descending';
  }

  protected ordenar(columna: Columna<T>): void {
    const sentido = this.sentido(columna) === 'ascending' ? 'desc' : 'asc';
    (this.lista()?.orden ?? this.orden).set({ id: columna.id, sentido });
  }

  /** A page begins with its first row, also when its pager was reached by scrolling. */
  protected pasarPagina(pagina: number): void {
    this.lista()?.pagina.set(pagina);
    const pantalla = this.#raiz.closest('main');
    const sobra = pantalla && this.#raiz.getBoundingClientRect().top - pantalla.getBoundingClientRect().top;
    if (sobra && sobra < 0) pantalla.scrollBy({ top: sobra, behavior: 'instant' });
  }

  protected repetir(): void {
    this.lista()?.recargar();
    this.reintentar.emit();
  }

  /** Opens the row, unless a control inside it was pressed. */
  protected abrir(evento: Event, fila: T): void {
    const fuente = evento.target as Element;
    const control = fuente.closest('a, button, input, select, textarea, label, [tabindex]');
    if (control && control !== evento.currentTarget) return;
    // Text that was just marked is being copied.
    if (evento.type === 'click' && !getSelection()?.isCollapsed) return;
    if (evento.type === 'keydown') evento.preventDefault();
    this.fila.emit(fila);
  }

  /** Whatever is pressed in a row may lead to its record. */
  protected recordarLugar(evento: Event): void {
    const lista = this.lista();
    const fila = (evento.target as Element).closest<HTMLElement>('[data-fila]');
    if (!lista || !fila) return;
    lista.lugar = {
      alto: this.#raiz.closest('main')?.scrollTop ?? 0,
      clave: this.claveDe(this.todas()[Number(fila.dataset['fila'])]),
    };
  }

  /** Back from a record, the list stands where it was and the keyboard goes on at its row. */
  #volverAlLugar(): void {
    const lista = this.lista();
    if (!lista?.lugar) return;
    const { alto, clave } = lista.lugar;
    lista.lugar = null;
    const fila = this.todas().findIndex((una) => this.claveDe(una) === clave);
    this.#hasta.update((filas) => Math.max(filas, fila + TRAMO));
    afterNextRender(
      () => {
        this.#raiz.closest('main')?.scrollTo({ top: alto, behavior: 'instant' });
        const renglon = this.#raiz.querySelector<HTMLElement>(`[data-fila="${fila}"]`);
        const destino = renglon?.matches('[tabindex]')
          ? renglon
          : renglon?.querySelector<HTMLElement>('a, button');
        destino?.focus({ preventScroll: true });
      },
      { injector: this.#injector },
    );
  }
}
