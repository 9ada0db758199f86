import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BuscadorComponent } from './buscador.component';
import { IconoComponent } from './icono.component';

export interface Opcion {
  id: string;
  nombre: string;
  /** A quieter second line. */
  detalle?: string | null;
}

/** Shows the one chosen record, or lets one be searched; its label and both ways out are its own. */
@Component({
  selector: 'app-eleccion',
  imports: [BuscadorComponent, IconoComponent, TranslatePipe],
  templateUrl: './eleccion.component.html',
  host: {
    class: 'block',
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
  readonly elige = output<T>();
  readonly limpia = output();

  protected readonly abierto = signal(false);
  protected readonly nombreDe = ({ nombre }: T) => nombre;
  protected readonly detalleDe = ({ detalle }: T) => detalle ?? '';

  readonly #injector = inject(Injector);
  readonly #elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected abrir(abierto: boolean): void {
    this.abierto.set(abierto);
    this.#enfocar();
  }

  protected elegir(opcion: T | null): void {
    if (!opcion) return;
    this.elige.emit(opcion);
    this.abrir(false);
  }

  protected limpiar(): void {
    this.limpia.emit();
    this.#enfocar();
  }

  /** The pressed control is gone after each change: the focus goes on to what took its place. */
  #enfocar(): void {
    afterNextRender(() => this.#elemento.querySelector<HTMLElement>('[data-relevo], input')?.focus(), {
      injector: this.#injector,
    });
  }
}
