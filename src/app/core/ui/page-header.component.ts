import type { ElementRef } from '@angular/core';
import {
  Component,
  EventEmitter,
  Output,
  afterEveryRender,
  afterNextRender,
  booleanAttribute,
  computed,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AlPieDirective } from './al-pie.directive';
import { anchoPropio } from './ancho';
import { IconoComponent } from './icono.component';

/**
 * The title bar of a screen; what stands inside the element are its actions, one of them primary. A screen that one came
 * to from another has an arrow in the icon's place, and names its record in the subtitle.
 *
 *     <app-page-header title="Detalle de venta" [subtitle]="venta.folio" accionesAlPie (volver)="store.backToList()">
 *       <app-estado-venta junto [estado]="venta.estado" />
 *       <button type="button" appBoton>Marcar como pagada</button>
 *     </app-page-header>
 */
@Component({
  selector: 'app-page-header',
  styleUrl: './page-header.component.css',
  imports: [AlPieDirective, IconoComponent, TranslatePipe],
  templateUrl: './page-header.component.html',
})
export class PageHeaderComponent {
  readonly title = input('');
  /** A blank one keeps its line until it is known. */
  readonly subtitle = input<string>();
  readonly icon = input<string>();
  /** "primary", "neutral", "amber" or "red"; any other tone has no chip behind the icon. */
  readonly iconBg = input('primary');
  readonly level = input(1);
  readonly withMargin = input(true, { transform: booleanAttribute });
  /** On a phone the actions stand in a bar over the menu: the primary one in words, the others as icons. */
  readonly accionesAlPie = input(false, { transform: booleanAttribute });
  /** For a screen that has a better place for the keyboard than its title. */
  readonly sinFoco = input(false, { transform: booleanAttribute });
  // An EventEmitter, because only it tells whether there is a way back.
  @Output() readonly volver = new EventEmitter<void>();

  readonly #ancho = anchoPropio();
  protected readonly alPie = computed(() => this.accionesAlPie() && this.#ancho() < 560);
  private readonly encabezado = viewChild<ElementRef<HTMLElement>>('encabezado');

  constructor() {
    let ultimo: Element | null = null;
    afterNextRender(() => {
      if (!this.volver.observed) return;
      this.encabezado()?.nativeElement.closest('main')?.scrollTo({ top: 0, behavior: 'instant' });
      if (document.activeElement === document.body) this.#enfocar();
    });
    // What was pressed may be gone in the next state: the keyboard goes on from the title, not from nowhere.
    afterEveryRender(() => {
      const actual = document.activeElement;
      if (actual !== document.body) ultimo = actual;
      else if (ultimo && !ultimo.isConnected) {
        ultimo = null;
        this.#enfocar();
      }
    });
  }

  #enfocar(): void {
    if (!this.sinFoco()) this.encabezado()?.nativeElement.focus({ preventScroll: true });
  }
}
