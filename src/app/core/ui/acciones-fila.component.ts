import type { ElementRef } from '@angular/core';
import { Component, computed, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from './icono.component';
import { idUnico } from './id';
import { lugarJunto } from './lugar';
import { TablaComponent } from './tabla.component';

/**
 * What can be done with one row: icons side by side, and where the table is narrow a menu, on phones a sheet from below.
 * An action marked `fija` stays outside of the menu.
 *
 *     <app-acciones-fila [titulo]="cliente.nombre">
 *       <button appAccion fija icono="visibility" texto="Ver detalle" (click)="ver(cliente)"></button>
 *       <button *appPermiso="'cli.editar'" appAccion icono="edit" texto="Editar" (click)="editar(cliente)"></button>
 *     </app-acciones-fila>
 */
@Component({
  selector: 'app-acciones-fila',
  imports: [IconoComponent, TranslatePipe],
  template: `
    <ng-content select="[fija]" />
    @if (enMenu()) {
      <button
        #boton
        type="button"
        class="accion"
        aria-haspopup="true"
        [attr.popovertarget]="id"
        [title]="'APP.UI.MAS_ACCIONES' | translate"
        [attr.aria-label]="('APP.UI.MAS_ACCIONES' | translate) + ': ' + titulo()"
      >
        <app-icono nombre="more_vert" />
      </button>
    }
    <div
      #menu
      [id]="id"
      [class]="enMenu() ? 'menu-acciones' : 'en-linea'"
      [attr.popover]="enMenu() ? 'auto' : null"
      (toggle)="colocar($any($event))"
    >
      @if (enMenu()) {
        <p class="titulo">{{ titulo() }}</p>
      }
      <ng-content />
    </div>
  `,
  host: { class: 'acciones-fila', '(click)': 'cerrar($event)', '(keydown)': 'tecla($event)' },
})
export class AccionesFilaComponent {
  /** Names the record, for whom the menu stands alone. */
  readonly titulo = input.required<string>();

  protected readonly id = idUnico('acciones');
  readonly #tabla = inject(TablaComponent, { optional: true });
  protected readonly enMenu = computed(() => !!this.#tabla?.angosta());
  private readonly menu = viewChild.required<ElementRef<HTMLElement>>('menu');
  private readonly boton = viewChild<ElementRef<HTMLElement>>('boton');

  protected colocar({ newState }: ToggleEvent): void {
    const boton = this.boton()?.nativeElement;
    const menu = this.menu().nativeElement;
    if (newState !== 'open' || !boton) return;
    const { top, bottom, right } = boton.getBoundingClientRect();
    const { offsetWidth: ancho, offsetHeight: alto } = menu;
    const lugar = lugarJunto(
      { top, bottom, left: right - ancho },
      { ancho, alto },
      { ancho: innerWidth, alto: innerHeight },
    );
    menu.style.setProperty('--arriba', `${lugar.top}px`);
    menu.style.setProperty('--izquierda', `${lugar.left}px`);
    this.#acciones()[0]?.focus();
  }

  /** One action is one choice. */
  protected cerrar({ target }: Event): void {
    const menu = this.menu().nativeElement;
    if (this.enMenu() && menu.contains(target as Element)) menu.hidePopover();
  }

  protected tecla(evento: KeyboardEvent): void {
    if (!this.enMenu() || !this.menu().nativeElement.contains(evento.target as Element)) return;
    const acciones = this.#acciones();
    const actual = acciones.indexOf(evento.target as HTMLElement);
    const destino = { ArrowDown: actual + 1, ArrowUp: actual - 1, Home: 0, End: -1 }[evento.key];
    if (destino === undefined) return;
    evento.preventDefault();
    acciones.at(destino % acciones.length)?.focus();
  }

  #acciones(): HTMLElement[] {
    return [...this.menu().nativeElement.querySelectorAll<HTMLElement>('.accion:not(:disabled)')];
  }
}
