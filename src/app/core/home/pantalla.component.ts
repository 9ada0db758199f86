import {
  Component,
  ViewContainerRef,
  computed,
  effect,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import type { Binding, Type } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { defer } from 'rxjs';
import { lectura } from '../http/lectura';
import { abrirPaginaNueva } from '../http/pagina-nueva';
import type { MenuOption } from '../menu/menu-option';
import { MenuVisibilidadService } from '../menu/menu-visibilidad.service';
import { BotonDirective } from '../ui/boton.directive';
import { CargandoComponent } from '../ui/cargando.component';
import { VacioComponent } from '../ui/vacio.component';
import { VISTAS } from './vistas';

type Carga = () => Promise<Type<unknown>>;

/** Draws the screen of one view; every change of view destroys it and starts the next one afresh. */
@Component({
  selector: 'app-pantalla',
  imports: [BotonDirective, CargandoComponent, TranslatePipe, VacioComponent],
  templateUrl: './pantalla.component.html',
  host: { class: 'block p-4 has-[.pantalla-completa]:h-full has-[.pantalla-completa]:p-0 @medio:p-6' },
})
export class PantallaComponent {
  readonly vista = input.required<MenuOption>();
  /** Inputs and outputs that the host binds to this view's screen. */
  readonly enlaces = input<Binding[]>([]);
  readonly irAInicio = output();

  protected readonly carga = computed(() => VISTAS[this.vista()]);
  protected readonly pantalla = lectura<Carga, { tipo: Type<unknown> } | null>({
    de: this.carga,
    pide: (carga) => defer(async () => ({ tipo: await carga() })),
    inicial: null,
  });
  protected readonly titulo = computed(
    () => this.#items.find(({ option }) => option === this.vista())?.labelKey ?? 'APP.NAME',
  );
  readonly #items = inject(MenuVisibilidadService).todosLosItems;
  protected readonly lugar = viewChild.required('lugar', { read: ViewContainerRef });

  constructor() {
    effect(() => {
      const cargada = this.pantalla.valor();
      const lugar = this.lugar();
      untracked(() => {
        lugar.clear();
        if (cargada) lugar.createComponent(cargada.tipo, { bindings: this.enlaces() });
      });
    });
  }

  protected reintentar(): void {
    void abrirPaginaNueva(location.href);
  }
}
