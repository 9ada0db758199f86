/*
 * Searches documents that can be linked to a project and links the one that is clicked. What is
 * searched and how it is linked comes from the parent through `documentos`, so the same component
 * serves more than one kind of document. Typing sets `texto`, which `lista` reads to fetch the
 * matches; a click hands the id to `vincular`, and its success is announced to the parent, which
 * is then asked to close the search.
 */
import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap, timer } from 'rxjs';
import type { Observable } from 'rxjs';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EsqueletoComponent } from '../../../core/ui/esqueleto.component';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { RenglonComponent } from '../../../core/ui/renglon.component';

/**
 * The common shape to which the parent's `busca` has to bring its documents. The id is both the
 * key of the row and what `vincula` receives.
 */
interface Vinculable {
  id: string;
  folio: string;
  /** Of the customer or supplier, or the key of a word in its place. */
  nombre: string;
  total: number;
}

const PAUSA_MS = 200;

/** Finds a sale or a purchase order that is in no project yet, and puts it into this one. */
@Component({
  selector: 'app-vincular',
  imports: [BotonDirective, DineroPipe, EsqueletoComponent, IconoComponent, RenglonComponent, TranslatePipe],
  host: { class: 'block rounded-md border p-3' },
  template: `
    <div class="flex gap-2">
      <input
        #entrada
        type="search"
        class="entrada"
        [placeholder]="placeholder() | translate"
        [attr.aria-label]="placeholder() | translate"
        (input)="texto.set(entrada.value)"
      />
      <button type="button" appBoton="texto" (click)="cerrar.emit()">
        {{ 'APP.UI.CERRAR' | translate }}
      </button>
    </div>
    @if (vincular.error() || (lista.error() ? ('APP.UI.ERROR_CARGA' | translate) : ''); as error) {
      <p role="alert" class="mt-2 text-sm text-peligro">{{ error }}</p>
    }
    <ul class="mt-2 max-h-72 overflow-y-auto">
      @for (uno of lista.valor(); track uno.id) {
        <li>
          <button
            type="button"
            class="w-full rounded-sm px-2 py-1.5 text-left hover:bg-papel"
            [disabled]="vincular.ocupado()"
            (click)="vincular.enviar(uno.id)"
          >
            <app-renglon>
              <app-icono inicio class="text-xl text-tinta-suave" [nombre]="icono()" />
              <span titulo>{{ uno.folio }}</span>
              <span valor>{{ uno.total | dinero }}</span>
              <span detalle>{{ uno.nombre | translate }}</span>
            </app-renglon>
          </button>
        </li>
      } @empty {
        @if (lista.cargando()) {
          <li><app-esqueleto [lineas]="3" /></li>
        } @else if (!lista.error()) {
          <li class="px-2 py-1.5 text-sm text-tinta-suave">{{ vacio() | translate }}</li>
        }
      }
    </ul>
  `,
})
export class VincularComponent {
  readonly icono = input.required<string>();
  /** Keys of the search field's hint and of what stands in place of an empty list. */
  readonly placeholder = input.required<string>();
  readonly vacio = input.required<string>();
  /**
   * Both functions are looked up at the moment of use. Handing in another object does not by
   * itself start a new search, since the list depends on `texto` alone.
   */
  readonly documentos = input.required<{
    busca: (texto: string) => Observable<Vinculable[]>;
    vincula: (id: string) => Observable<unknown>;
  }>();
  readonly vinculada = output();
  readonly cerrar = output();

  protected readonly texto = signal('');
  protected readonly lista = lectura({
    de: () => this.texto(),
    // An empty text, as at the start, is asked for without a pause, while a typed one waits 200
    // ms. `busca` is called only when the timer fires, so a reading that is dropped during the
    // pause never gets as far as calling it.
    pide: (texto) => timer(texto ? PAUSA_MS : 0).pipe(switchMap(() => this.documentos().busca(texto))),
    inicial: [],
  });
  protected readonly vincular = new Envio({
    pide: (id: string) => this.documentos().vincula(id),
    hecho: () => {
      // The link is announced before the request to close, so the parent hears of the change first
      // and can read its project again before it takes the search away.
      this.vinculada.emit();
      this.cerrar.emit();
    },
  });
}
