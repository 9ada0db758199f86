import { Component, DestroyRef, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, catchError, map, of, switchMap, tap, timer } from 'rxjs';
import type { Observable } from 'rxjs';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { FlotanteDirective } from '../ui/flotante.directive';
import { idUnico } from '../ui/id';

export interface Sugerencia {
  clave: string;
  texto: string;
}

/**
 * A text field that offers matches of a SAT catalogue while one types. Any text is accepted: the list only helps.
 * Outside Mexico, where those catalogues mean nothing, it is a plain field.
 */
@Component({
  selector: 'app-sugerencias',
  imports: [FlotanteDirective],
  templateUrl: './sugerencias.component.html',
  host: { class: 'block' },
})
export class SugerenciasComponent {
  readonly value = input('');
  readonly disabled = input(false);
  readonly placeholder = input('');
  readonly placeholderSinCatalogo = input('');
  readonly inputClass = input('');
  readonly buscar = input.required<(texto: string) => Observable<Sugerencia[]>>();
  /** Milliseconds without typing before a search. */
  readonly espera = input.required<number>();
  readonly anchoMinimo = input.required<number>();
  /** Shown while there is nothing to search for. Without it an empty text is searched too, and so is the focus. */
  readonly invitacion = input('');

  readonly valueChange = output<string>();
  readonly elegida = output<Sugerencia>();

  protected readonly id = idUnico('sugerencias');
  protected readonly esMexico = inject(EmpresaContextService).esMexico;
  protected readonly abierto = signal(false);
  protected readonly buscando = signal(false);
  protected readonly error = signal(false);
  protected readonly resultados = signal<Sugerencia[]>([]);
  protected readonly marcada = signal(-1);
  protected readonly visible = computed(() => this.abierto() && this.esMexico() && !this.disabled());
  readonly #tecleado = signal('');
  protected readonly aviso = computed(() => {
    if (this.buscando()) return 'Buscando…';
    if (this.error()) return 'No se pudo buscar, intenta de nuevo';
    if (this.invitacion() && !this.#tecleado().trim()) return this.invitacion();
    return this.resultados().length ? '' : 'Sin coincidencias';
  });

  readonly #busquedas = new Subject<{ texto: string; espera: number }>();
  #cierre: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    this.#busquedas
      .pipe(
        // A newer search drops the answer to the older one.
        switchMap(({ texto, espera }) => {
          if (this.invitacion() && !texto.trim()) return of([]);
          // An empty list would say that nothing was found before anybody has looked.
          if (!this.error() && !this.resultados().length) this.buscando.set(true);
          return timer(espera).pipe(
            tap(() => this.buscando.set(true)),
            switchMap(() => this.buscar()(texto)),
            catchError(() => of(null)),
          );
        }),
        map((resultados) => {
          this.buscando.set(false);
          this.error.set(resultados === null);
          this.resultados.set(resultados ?? []);
          this.marcada.set(-1);
        }),
        takeUntilDestroyed(),
      )
      .subscribe();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#cierre));
  }

  protected enfocar(texto: string): void {
    clearTimeout(this.#cierre);
    if (this.disabled() || !this.esMexico()) return;
    this.abierto.set(true);
    if (!this.invitacion()) this.#busquedas.next({ texto, espera: 0 });
  }

  protected escribir(texto: string): void {
    this.#tecleado.set(texto);
    this.valueChange.emit(texto);
    if (!this.esMexico()) return;
    this.abierto.set(true);
    this.#busquedas.next({ texto, espera: this.espera() });
  }

  protected elegir(sugerencia: Sugerencia): void {
    this.elegida.emit(sugerencia);
    this.abierto.set(false);
  }

  protected salir(): void {
    this.#cierre = setTimeout(() => this.abierto.set(false), 150);
  }

  protected tecla(evento: KeyboardEvent): void {
    const resultados = this.visible() && !this.aviso() ? this.resultados() : [];
    const marcada = resultados[this.marcada()];
    if ((evento.key === 'ArrowDown' || evento.key === 'ArrowUp') && resultados.length) {
      const paso = evento.key === 'ArrowDown' ? 1 : -1;
      this.marcada.update(
        (i) => (Math.max(i, paso === 1 ? -1 : 0) + paso + resultados.length) % resultados.length,
      );
      document.getElementById(`${this.id}-${this.marcada()}`)?.scrollIntoView({ block: 'nearest' });
    } else if (evento.key === 'Enter' && marcada) {
      this.elegir(marcada);
    } else if (evento.key === 'Escape' && this.visible()) {
      evento.stopPropagation();
      this.abierto.set(false);
    } else {
      return;
    }
    evento.preventDefault();
  }
}
