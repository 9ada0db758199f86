import {
  Component,
  EventEmitter,
  Output,
  booleanAttribute,
  computed,
  input,
  linkedSignal,
  model,
  output,
  signal,
} from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, debounceTime } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FlotanteDirective } from './flotante.directive';
import { IconoComponent } from './icono.component';
import { idUnico } from './id';
import { sinAcentos } from './texto';

/** More than these are never drawn: typing on is faster than scrolling. */
const MAXIMO = 60;

/**
 * Chooses one of many by typing. With a listener on `busca` the server searches and `opciones` are its answer; without
 * one the given options are filtered here.
 */
@Component({
  selector: 'app-buscador',
  styleUrl: './buscador.component.css',
  imports: [FlotanteDirective, IconoComponent, TranslatePipe],
  templateUrl: './buscador.component.html',
})
export class BuscadorComponent<T> implements FormValueControl<T | null> {
  readonly opciones = input<readonly T[]>([]);
  readonly value = model<T | null>(null);
  readonly etiquetaDe = input<(opcion: T) => string>((opcion) => String(opcion));
  /** A second, quieter line: a key, a phone number, the stock. */
  readonly detalleDe = input<((opcion: T) => string) | null>(null);
  readonly cargando = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  /** Names the field where no `app-campo` stands around it. */
  readonly etiqueta = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly touch = output();
  // An EventEmitter, because only it tells whether somebody listens.
  @Output() readonly busca = new EventEmitter<string>();

  protected readonly id = idUnico('buscador');
  protected readonly abierto = signal(false);
  /** What is being typed; null while the field shows the chosen option. */
  protected readonly tecleado = signal<string | null>(null);
  protected readonly texto = computed(() => {
    const valor = this.value();
    return this.tecleado() ?? (valor == null ? '' : this.etiquetaDe()(valor));
  });
  protected readonly visibles = computed(() => {
    const texto = sinAcentos(this.tecleado() ?? '');
    const opciones = this.opciones();
    const halladas =
      texto === '' || this.busca.observed
        ? opciones
        : opciones.filter((opcion) => sinAcentos(this.#renglon(opcion)).includes(texto));
    return halladas.slice(0, MAXIMO);
  });
  protected readonly marcada = linkedSignal({ source: this.visibles, computation: () => 0 });

  readonly #pedidos = new Subject<string>();

  constructor() {
    this.#pedidos.pipe(debounceTime(250), takeUntilDestroyed()).subscribe((texto) => this.busca.emit(texto));
  }

  protected abrir(): void {
    if (this.disabled() || this.abierto()) return;
    this.abierto.set(true);
    if (this.busca.observed && this.opciones().length === 0) this.busca.emit('');
  }

  protected escribir(texto: string): void {
    this.tecleado.set(texto);
    this.abierto.set(true);
    this.#pedidos.next(texto.trim());
  }

  protected elegir(opcion: T): void {
    this.value.set(opcion);
    this.cerrar();
  }

  protected limpiar(campo: HTMLInputElement): void {
    this.value.set(null);
    this.tecleado.set(null);
    campo.focus();
  }

  protected cerrar(): void {
    this.abierto.set(false);
    this.tecleado.set(null);
  }

  protected tecla(evento: KeyboardEvent): void {
    const abierto = this.abierto();
    const total = this.visibles().length;
    if (evento.key === 'ArrowDown' || evento.key === 'ArrowUp') {
      evento.preventDefault();
      const paso = evento.key === 'ArrowDown' ? 1 : -1;
      if (!abierto) this.abrir();
      else if (total) this.#marcar((this.marcada() + paso + total) % total);
    } else if (evento.key === 'Enter' && abierto) {
      evento.preventDefault();
      const opcion = this.visibles()[this.marcada()];
      if (opcion !== undefined && !this.cargando()) this.elegir(opcion);
    } else if (evento.key === 'Escape' && abierto) {
      evento.preventDefault();
      this.cerrar();
    }
  }

  #marcar(lugar: number): void {
    this.marcada.set(lugar);
    document.getElementById(`${this.id}-${lugar}`)?.scrollIntoView({ block: 'nearest' });
  }

  #renglon(opcion: T): string {
    return `${this.etiquetaDe()(opcion)} ${this.detalleDe()?.(opcion) ?? ''}`;
  }
}
