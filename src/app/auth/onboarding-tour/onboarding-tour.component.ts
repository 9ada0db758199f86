import {
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CapaDirective } from '../../core/ui/capa.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { pantallaAngosta } from '../../core/ui/pantalla';
import { OnboardingTourService } from '../data/onboarding-tour.service';
import { SLIDES } from './slides';

interface Rectangulo {
  top: number;
  left: number;
  width: number;
  height: number;
}

/** Time for the menu to open the group that holds the entry. */
const ESPERA_DEL_MENU = 80;
/** The sheet of further options slides in; its entry is looked for while it does. */
const REINTENTOS = [60, 150, 300, 500];
const MARGEN = 6;

/** A walk over the dashboard's main menu entries: each slide opens its view and lights its entry. */
@Component({
  selector: 'app-onboarding-tour',
  imports: [BotonDirective, CapaDirective, IconoComponent, TranslatePipe],
  templateUrl: './onboarding-tour.component.html',
  host: { '(window:resize)': 'actualizarSpotlight()' },
})
export class OnboardingTourComponent {
  protected readonly tour = inject(OnboardingTourService);
  readonly #navegacion = inject(ReporteNavService);

  protected readonly slides = SLIDES;
  protected readonly slide = computed(() => SLIDES[this.tour.slideActual()]);
  protected readonly spotlightRect = signal<Rectangulo | null>(null);
  protected readonly esMobile = pantallaAngosta();
  /** On a phone the centred card would cover the very entry it speaks of: it keeps to the other half. */
  protected readonly lugarDeTarjeta = linkedSignal<Rectangulo | null, string>({
    source: this.spotlightRect,
    computation: (luz, anterior) => {
      if (!this.esMobile()) return 'items-center';
      if (!luz) return anterior?.value ?? 'items-center';
      return luz.top < innerHeight / 2 ? 'items-end' : 'items-start';
    },
  });
  /** Timers of an older slide, or of a tour that was closed, see that it moved on and do nothing. */
  #generacion = 0;

  constructor() {
    effect(() => {
      if (!this.tour.abierto()) untracked(() => this.#apagar());
    });
    // A session that ends in the middle of it takes the tour along.
    inject(DestroyRef).onDestroy(() => {
      this.tour.abierto.set(false);
      this.#apagar();
    });
  }

  abrirDesdeCero(): void {
    this.tour.abrirDesdeCero();
    this.#activarPaso();
  }

  protected siguiente(): void {
    if (this.tour.slideActual() === SLIDES.length - 1) this.tour.cerrar();
    else this.irASlide(this.tour.slideActual() + 1);
  }

  protected anterior(): void {
    this.irASlide(this.tour.slideActual() - 1);
  }

  protected irASlide(i: number): void {
    if (!SLIDES[i]) return;
    this.tour.slideActual.set(i);
    this.#activarPaso();
  }

  #activarPaso(): void {
    this.#generacion++;
    this.#navegacion.targetView.set(this.slide().targetView);
    this.tour.categoriaAExpandir.set(this.slide().categoriaId);
    this.tour.abrirMasMobile.set(false);
    this.#luego(ESPERA_DEL_MENU, () => this.actualizarSpotlight());
  }

  protected actualizarSpotlight(): void {
    if (!this.tour.abierto()) return;
    if (!this.esMobile()) this.tour.abrirMasMobile.set(false);
    if (this.#buscarYResaltar() || !this.esMobile()) return;
    this.tour.abrirMasMobile.set(true);
    for (const espera of REINTENTOS) this.#luego(espera, () => this.#buscarYResaltar());
  }

  #buscarYResaltar(): boolean {
    const entradas = document.querySelectorAll(`[data-tour-target="${this.slide().targetView}"]`);
    const visible = [...entradas].find((entrada) => entrada.getClientRects().length > 0);
    visible?.scrollIntoView({ block: 'nearest' });
    const caja = visible?.getBoundingClientRect();
    this.spotlightRect.set(
      caja
        ? {
            top: caja.top - MARGEN,
            left: caja.left - MARGEN,
            width: caja.width + 2 * MARGEN,
            height: caja.height + 2 * MARGEN,
          }
        : null,
    );
    return caja !== undefined;
  }

  #apagar(): void {
    this.#generacion++;
    this.spotlightRect.set(null);
    this.tour.abrirMasMobile.set(false);
  }

  #luego(espera: number, hacer: () => void): void {
    const generacion = this.#generacion;
    setTimeout(() => {
      if (generacion === this.#generacion) hacer();
    }, espera);
  }
}
