import {
  Component,
  ElementRef,
  afterRenderEffect,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OnboardingTourService } from '../../auth/data/onboarding-tour.service';
import { AuthService } from '../sesion/auth.service';
import { BotonDirective } from '../ui/boton.directive';
import { IconoComponent } from '../ui/icono.component';
import { MenuListaComponent } from './menu-lista.component';
import { MenuOption } from './menu-option';
import { MenuPliegueComponent } from './menu-pliegue.component';
import { MenuVisibilidadService } from './menu-visibilidad.service';

/** The side menu. Which sections and groups are open is remembered by the browser. */
@Component({
  selector: 'app-menu',
  imports: [BotonDirective, IconoComponent, MenuListaComponent, MenuPliegueComponent, TranslatePipe],
  templateUrl: './menu.component.html',
  host: { class: 'w-60 shrink-0 flex-col border-r border-borde bg-papel' },
})
export class MenuComponent {
  readonly #auth = inject(AuthService);
  readonly #tour = inject(OnboardingTourService);
  protected readonly visibles = inject(MenuVisibilidadService).menu;
  protected readonly SALIR = MenuOption.SALIR;

  readonly activeOption = input<MenuOption>(MenuOption.VENTAS);
  readonly option = output<MenuOption>();
  readonly collapse = output();

  protected readonly funcionesAbiertas = signal(localStorage.getItem('menu_funciones_expanded') !== '0');
  protected readonly sistemaAbierto = signal(localStorage.getItem('menu_sistema_expanded') !== '0');
  readonly #colapsadas = signal<readonly string[]>(leerColapsadas());

  constructor() {
    // The tour points at the entry of the view it opens, and the user may have come here from another module.
    const menu = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      this.activeOption();
      this.visibles();
      menu.querySelector('[aria-current="page"]')?.scrollIntoView({ block: 'nearest' });
    });
    effect(() => {
      const categoria = this.#tour.categoriaAExpandir();
      if (categoria !== null) untracked(() => this.#mostrar(categoria));
    });
  }

  toggleFunciones(): void {
    this.funcionesAbiertas.update((abierta) => !abierta);
    localStorage.setItem('menu_funciones_expanded', this.funcionesAbiertas() ? '1' : '0');
  }

  toggleSistema(): void {
    this.sistemaAbierto.update((abierta) => !abierta);
    localStorage.setItem('menu_sistema_expanded', this.sistemaAbierto() ? '1' : '0');
  }

  toggleCategoria(id: string): void {
    this.#colapsadas.update((ids) => (ids.includes(id) ? ids.filter((otro) => otro !== id) : [...ids, id]));
    localStorage.setItem('menu_categorias_colapsadas', JSON.stringify(this.#colapsadas()));
  }

  isCategoriaExpanded(id: string): boolean {
    return !this.#colapsadas().includes(id);
  }

  change_option_event(option: MenuOption): void {
    if (option === MenuOption.SALIR) this.#auth.cerrarSesion();
    else this.option.emit(option);
  }

  /** The welcome tour wants an entry of this group to be seen. */
  #mostrar(categoria: string): void {
    if (!this.funcionesAbiertas()) this.toggleFunciones();
    if (!this.isCategoriaExpanded(categoria)) this.toggleCategoria(categoria);
    this.#tour.categoriaAExpandir.set(null);
  }
}

function leerColapsadas(): string[] {
  try {
    const ids: unknown = JSON.parse(localStorage.getItem('menu_categorias_colapsadas') ?? '[]');
    return Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : [];
  } catch {
    return [];
  }
}
