/*
 * Turns a native button into a card for choosing a service. The parent owns the choice and passes
 * it in; the card only reflects it, in its colours and in aria-pressed for screen readers.
 */
import { Component, booleanAttribute, input } from '@angular/core';
import { IconoComponent } from '../../core/ui/icono.component';

/** An outside service that can be chosen: its name is the content, with its mark and how it stands. */
@Component({
  selector: 'button[appTarjetaServicio]',
  imports: [IconoComponent],
  host: {
    type: 'button',
    class: 'flex items-center gap-3 rounded-lg border bg-papel p-4 text-left shadow-sm',
    '[attr.aria-pressed]': 'elegida()',
    '[style.border-color]': "elegida() ? color() : 'var(--color-borde)'",
    '[style.background]': 'elegida() ? fondo() : null',
  },
  template: `
    <span
      class="grid size-11 shrink-0 place-items-center rounded-md text-2xl text-tinta"
      [style.background]="icono() ? color() : 'var(--color-papel)'"
    >
      @if (icono()) {
        <app-icono [nombre]="icono()" />
      } @else {
        <img src="/assets/google-logo.svg" alt="" width="26" height="26" />
      }
    </span>
    <span class="min-w-0">
      <span class="block font-semibold"><ng-content /></span>
      <span
        class="block text-nota"
        [class]="{ exito: 'text-exito', alerta: 'text-alerta', neutro: 'text-tinta-suave' }[tono()]"
        >{{ estado() }}</span
      >
    </span>
  `,
})
export class TarjetaServicioComponent {
  readonly estado = input.required<string>();
  readonly tono = input<'exito' | 'alerta' | 'neutro'>('neutro');
  /**
   * Left empty, the card shows Google's logo on a plain ground instead of an icon on the service's
   * colour.
   */
  readonly icono = input('');
  /**
   * Always behind the icon, if there is one, but on the border only while chosen.
   */
  readonly color = input.required<string>();
  readonly fondo = input.required<string>();
  /**
   * The transform lets the bare attribute count as true.
   */
  readonly elegida = input(false, { transform: booleanAttribute });
}
