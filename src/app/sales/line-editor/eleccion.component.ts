import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../../core/ui/icono.component';
import { plegar } from '../../core/ui/texto';

export interface Opcion {
  id: string;
  nombre: string;
  /** A quieter second line. */
  detalle?: string | null;
}

const SIN_BUSQUEDA = 20;
/** Rows drawn at first; more follow as the list is scrolled. */
const TANDA = 60;

/** A card that shows the one chosen record, or lets one be chosen from a list. */
@Component({
  selector: 'app-eleccion',
  imports: [IconoComponent, TranslatePipe],
  templateUrl: './eleccion.component.html',
  host: {
    class: 'block rounded-lg border border-borde bg-papel p-4',
    role: 'group',
    '[attr.aria-label]': 'etiqueta()',
  },
})
export class EleccionComponent<T extends Opcion> {
  readonly etiqueta = input.required<string>();
  readonly icono = input.required<string>();
  /** What the button reads while nothing is chosen. */
  readonly sinElegir = input.required<string>();
  readonly placeholder = input.required<string>();
  readonly opciones = input.required<readonly T[]>();
  readonly elegidaId = input('');
  readonly elegidaNombre = input('');
  readonly buscarEnDetalle = input(false, { transform: booleanAttribute });
  readonly elige = output<T>();
  readonly limpia = output();

  protected readonly abierto = signal(false);
  protected readonly busqueda = signal('');
  protected readonly filtradas = computed(() => {
    const texto = plegar(this.busqueda());
    if (texto === '') return this.opciones().slice(0, SIN_BUSQUEDA);
    const conDetalle = this.buscarEnDetalle();
    return this.opciones().filter(
      ({ nombre, detalle }) =>
        plegar(nombre).includes(texto) || (conDetalle && plegar(detalle ?? '').includes(texto)),
    );
  });
  readonly #dibujadas = linkedSignal({ source: this.filtradas, computation: () => TANDA });
  protected readonly visibles = computed(() => this.filtradas().slice(0, this.#dibujadas()));

  readonly #injector = inject(Injector);
  readonly #elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected abrir(abierto: boolean): void {
    this.abierto.set(abierto);
    this.#enfocar();
  }

  protected elegir(opcion: T): void {
    this.elige.emit(opcion);
    this.busqueda.set('');
    this.abrir(false);
  }

  protected limpiar(): void {
    this.limpia.emit();
    this.#enfocar();
  }

  protected desplazar(lista: HTMLElement): void {
    if (lista.scrollTop + 2 * lista.clientHeight > lista.scrollHeight)
      this.#dibujadas.update((cuantas) => cuantas + TANDA);
  }

  /** The pressed control is gone after each change: the focus goes on to what took its place. */
  #enfocar(): void {
    afterNextRender(() => this.#elemento.querySelector<HTMLElement>('[data-relevo]')?.focus(), {
      injector: this.#injector,
    });
  }
}
