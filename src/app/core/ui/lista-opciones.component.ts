import { Component, inject } from '@angular/core';
import type { Signal, WritableSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FlotanteDirective } from './flotante.directive';
import { IconoComponent } from './icono.component';

export interface Renglon<T> {
  opcion: T;
  etiqueta: string;
  detalle: string;
}

/** What the list shows, and what it tells; the field that opened it provides it. */
export abstract class ListaAbierta<T> {
  abstract readonly ancla: HTMLElement;
  abstract readonly id: string;
  abstract readonly renglones: Signal<readonly Renglon<T>[]>;
  abstract readonly marcada: WritableSignal<number>;
  abstract readonly elegida: Signal<T | null>;
  abstract readonly icono: Signal<string>;
  /** Any text will do; what is offered are keys and their meaning. */
  abstract readonly libre: Signal<boolean>;
  abstract readonly buscando: Signal<boolean>;
  abstract readonly fallo: Signal<boolean>;
  /** The typed text, where it may become an option of its own. */
  abstract readonly nuevo: Signal<string>;
  /** Key of the sentence in place of options. */
  abstract readonly nota: Signal<string>;
  /** The last of the drawn rows is near. */
  abstract seguir(): void;
  abstract tomar(lugar: number): void;
}

/** The open list under a field with `appOpciones`, which leads it. */
@Component({
  selector: 'app-lista-opciones',
  styleUrl: './lista-opciones.component.css',
  imports: [FlotanteDirective, IconoComponent, TranslatePipe],
  template: `
    <!-- Pressing inside the list must not take the focus from the field, which would close it. -->
    <div
      mismoAncho
      [appFlotante]="lista.ancla"
      [style.min-width]="'14rem'"
      (mousedown)="$event.preventDefault()"
    >
      <ul
        #ul
        role="listbox"
        [id]="lista.id"
        [attr.aria-label]="'APP.UI.OPCIONES' | translate"
        [class.claves]="lista.libre()"
        [attr.aria-busy]="lista.buscando()"
        (scroll)="desplazar(ul)"
      >
        @for (renglon of lista.renglones(); track $index) {
          <li
            role="option"
            tabindex="-1"
            [id]="lista.id + '-' + $index"
            [attr.aria-selected]="renglon.opcion === lista.elegida()"
            [class.marcada]="$index === lista.marcada()"
            (mousemove)="lista.marcada.set($index)"
            (mousedown)="lista.tomar($index)"
          >
            @if (lista.icono(); as icono) {
              <app-icono [nombre]="icono" />
            }
            <span>
              {{ renglon.etiqueta }}
              @if (renglon.detalle) {
                <small>{{ renglon.detalle }}</small>
              }
            </span>
          </li>
        }
        @if (lista.nuevo(); as texto) {
          <li
            role="option"
            tabindex="-1"
            class="crear"
            aria-selected="false"
            [id]="lista.id + '-' + lista.renglones().length"
            [class.marcada]="lista.renglones().length === lista.marcada()"
            (mousemove)="lista.marcada.set(lista.renglones().length)"
            (mousedown)="lista.tomar(lista.renglones().length)"
          >
            <app-icono nombre="add_circle_outline" />
            <span>{{ 'APP.UI.CREAR' | translate: { texto } }}</span>
          </li>
        }
      </ul>
      <p role="status" [class.error]="lista.fallo()">{{ lista.nota() | translate }}</p>
    </div>
  `,
})
export class ListaOpcionesComponent<T> {
  protected readonly lista = inject<ListaAbierta<T>>(ListaAbierta);

  protected desplazar({ scrollTop, clientHeight, scrollHeight }: HTMLElement): void {
    if (scrollTop + 2 * clientHeight > scrollHeight) this.lista.seguir();
  }
}
