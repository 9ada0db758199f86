import {
  Directive,
  ElementRef,
  Injector,
  ViewContainerRef,
  booleanAttribute,
  computed,
  forwardRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { switchMap, timer } from 'rxjs';
import type { Observable } from 'rxjs';
import { lectura } from '../http/lectura';
import { idUnico } from './id';
import { ListaAbierta, ListaOpcionesComponent } from './lista-opciones.component';
import type { Renglon } from './lista-opciones.component';
import { sinAcentos } from './texto';

/** The options themselves, searched here, or what asks the server for those that match a text. */
export type FuenteOpciones<T> = readonly T[] | ((texto: string) => Observable<readonly T[]>);

/** Rows drawn at first; more follow as the list is scrolled. */
const TANDA = 60;
const ESPERA = 250;

/**
 * The one list box. It opens a list of matches under a text field while one types there; the arrow keys and Enter, or
 * the pointer, choose. `app-buscador` (one record), `app-sugerencias` (any text) and `app-varias` (several) are made of
 * it; a screen uses those.
 */
@Directive({
  selector: 'input[appOpciones]',
  providers: [{ provide: ListaAbierta, useExisting: forwardRef(() => OpcionesDirective) }],
  host: {
    role: 'combobox',
    autocomplete: 'off',
    'aria-autocomplete': 'list',
    '[attr.aria-expanded]': 'abierta()',
    '[attr.aria-controls]': 'abierta() ? id : null',
    '[attr.aria-activedescendant]': "abierta() && marcada() >= 0 ? id + '-' + marcada() : null",
    '(click)': 'abrir()',
    '(focus)': 'alEnfocar() && abrir()',
    '(input)': 'escribir()',
    '(keydown)': 'tecla($event)',
    '(blur)': 'cerrar()',
  },
})
export class OpcionesDirective<T> implements ListaAbierta<T> {
  /** Without a source the field is a plain one. */
  readonly appOpciones = input.required<FuenteOpciones<T> | null>();
  readonly etiquetaDe = input<(opcion: T) => string>((opcion) => String(opcion));
  readonly detalleDe = input<((opcion: T) => string) | null>(null);
  /** Stands before each option. */
  readonly icono = input('');
  readonly elegida = input<T | null>(null);
  /** The frame that the field stands in, where it has one: the list is as wide. */
  readonly marco = input<HTMLElement>();
  /** Any text will do: Enter takes an option only after the arrow keys have marked it. */
  readonly libre = input(false, { transform: booleanAttribute });
  /** Offers the typed text itself where no option is called so. */
  readonly creable = input(false, { transform: booleanAttribute });
  /** Key of what to say before anything was typed; without it an empty text is searched too. */
  readonly invitacion = input('');
  /** Opens as soon as one gets there, also by the keyboard. */
  readonly alEnfocar = input(false, { transform: booleanAttribute });
  readonly elige = output<T>();
  readonly crea = output<string>();

  readonly id = idUnico('opciones');
  protected readonly abierta = signal(false);
  readonly #texto = signal('');
  readonly #elemento = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  readonly #injector = inject(Injector);
  readonly #lugar = inject(ViewContainerRef);

  readonly #deFuera = computed(() => typeof this.appOpciones() === 'function');
  readonly #hallado = lectura<string, readonly T[]>({
    de: () => {
      const texto = this.#texto();
      return this.abierta() && this.#deFuera() && (texto || !this.invitacion()) ? texto : undefined;
    },
    pide: (texto) => {
      const busca = this.appOpciones() as (texto: string) => Observable<readonly T[]>;
      return timer(texto ? ESPERA : 0).pipe(switchMap(() => busca(texto)));
    },
    inicial: [],
  });
  readonly buscando = this.#hallado.cargando;
  /** The former rows stay until the next arrive: a list that comes and goes cannot be read. */
  readonly #delServidor = linkedSignal<{ hallado: readonly T[]; buscando: boolean }, readonly T[]>({
    source: () => ({ hallado: this.#hallado.valor(), buscando: this.buscando() }),
    computation: ({ hallado, buscando }, previo) => (buscando ? (previo?.value ?? []) : hallado),
  });
  readonly #hallados = computed(() => {
    const [etiquetaDe, detalleDe] = [this.etiquetaDe(), this.detalleDe()];
    const opciones = this.#deFuera() ? this.#delServidor() : ((this.appOpciones() ?? []) as readonly T[]);
    const renglones = opciones.map((opcion): Renglon<T> => {
      return { opcion, etiqueta: etiquetaDe(opcion), detalle: detalleDe?.(opcion) ?? '' };
    });
    const texto = this.#deFuera() ? '' : sinAcentos(this.#texto());
    return texto
      ? renglones.filter(({ etiqueta, detalle }) => sinAcentos(`${etiqueta} ${detalle}`).includes(texto))
      : renglones;
  });
  readonly #dibujados = linkedSignal({ source: this.#hallados, computation: () => TANDA });
  readonly renglones = computed(() => this.#hallados().slice(0, this.#dibujados()));
  readonly nuevo = computed(() => {
    const texto = this.#texto();
    const existe = this.#hallados().some(({ etiqueta }) => sinAcentos(etiqueta) === sinAcentos(texto));
    return this.creable() && !existe ? texto : '';
  });
  readonly marcada = linkedSignal<unknown, number>({
    source: () => [this.#hallados(), this.nuevo()],
    computation: () => (this.libre() ? -1 : 0),
  });
  readonly fallo = computed(() => !!this.#hallado.error());
  readonly nota = computed(() => {
    if (this.invitacion() && !this.#texto()) return this.invitacion();
    if (this.fallo()) return 'APP.UI.BUSQUEDA_FALLIDA';
    if (this.renglones().length || this.nuevo()) return '';
    return this.buscando() ? 'APP.UI.BUSCANDO' : 'APP.UI.SIN_COINCIDENCIAS';
  });

  get ancla(): HTMLElement {
    return this.marco() ?? this.#elemento;
  }

  abrir(): void {
    if (this.abierta() || !this.appOpciones() || this.#elemento.disabled || this.#elemento.readOnly) return;
    this.abierta.set(true);
    this.#lugar.createComponent(ListaOpcionesComponent<T>, { injector: this.#injector });
  }

  cerrar(): void {
    this.abierta.set(false);
    this.#texto.set('');
    this.#lugar.clear();
  }

  seguir(): void {
    this.#dibujados.update((cuantos) => cuantos + TANDA);
  }

  tomar(lugar: number): void {
    const renglon = this.renglones()[lugar];
    const nuevo = this.nuevo();
    this.cerrar();
    if (renglon) this.elige.emit(renglon.opcion);
    else if (nuevo) this.crea.emit(nuevo);
  }

  protected escribir(): void {
    this.#texto.set(this.#elemento.value.trim());
    this.abrir();
  }

  protected tecla(evento: KeyboardEvent): void {
    const total = this.renglones().length + (this.nuevo() ? 1 : 0);
    const paso = { ArrowDown: 1, ArrowUp: -1 }[evento.key];
    if (paso) {
      if (!this.abierta()) this.abrir();
      else if (total) this.#marcar((Math.max(this.marcada(), paso > 0 ? -1 : 0) + paso + total) % total);
    } else if (evento.key === 'Enter' && this.abierta() && (!this.libre() || this.marcada() >= 0)) {
      // What is shown answers an older text.
      if (!this.buscando() && total) this.tomar(this.marcada());
    } else if (evento.key === 'Escape' && this.abierta()) {
      this.cerrar();
    } else return;
    evento.preventDefault();
  }

  #marcar(lugar: number): void {
    this.marcada.set(lugar);
    document.getElementById(`${this.id}-${lugar}`)?.scrollIntoView({ block: 'nearest' });
  }
}
