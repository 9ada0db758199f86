import { Component, ElementRef, computed, inject, input, model, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CampoComponent } from '../../core/ui/campo.component';
import { FlotanteDirective } from '../../core/ui/flotante.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { LADAS, filtrarLadas } from '../data/ladas';
import type { Lada } from '../data/ladas';

/** Chooses the country whose calling code goes before a phone number. */
@Component({
  selector: 'app-lada-selector',
  imports: [CampoComponent, FlotanteDirective, IconoComponent, TranslatePipe],
  templateUrl: './lada-selector.component.html',
  host: { class: 'block shrink-0', '(focusout)': 'alSalir($event)', '(keydown.escape)': 'alEscape($event)' },
})
export class LadaSelectorComponent {
  readonly ladas = input(LADAS);
  readonly lada = model.required<Lada>();
  /** Texts or their keys. */
  readonly etiqueta = input('REGISTER.LADA_LABEL');
  readonly busca = input('REGISTER.LADA_SEARCH');

  protected readonly ladaOpen = signal(false);
  protected readonly ladaQuery = signal('');
  protected readonly ladasFiltradas = computed(() => filtrarLadas(this.ladas(), this.ladaQuery()));

  readonly #raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly boton = viewChild.required<ElementRef<HTMLButtonElement>>('boton');

  toggleLada(): void {
    this.ladaQuery.set('');
    this.ladaOpen.update((abierta) => !abierta);
  }

  seleccionarLada(lada: Lada): void {
    this.lada.set(lada);
    this.#cerrar();
  }

  protected elegirPrimera(evento: Event): void {
    evento.preventDefault();
    const [primera] = this.ladasFiltradas();
    if (primera) this.seleccionarLada(primera);
  }

  protected alSalir({ relatedTarget }: FocusEvent): void {
    if (!this.#raiz.contains(relatedTarget as Node | null)) this.ladaOpen.set(false);
  }

  protected alEscape(evento: Event): void {
    if (!this.ladaOpen()) return;
    evento.preventDefault();
    this.#cerrar();
  }

  #cerrar(): void {
    this.boton().nativeElement.focus();
    this.ladaOpen.set(false);
  }
}
