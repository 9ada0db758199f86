import {
  Component,
  ElementRef,
  afterNextRender,
  booleanAttribute,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The card of a sign-up step. On a phone it is the whole screen. */
@Component({
  selector: 'app-tarjeta-registro',
  imports: [TranslatePipe],
  template: `
    <section
      class="mx-auto bg-papel px-5 py-7 sm:my-8 sm:rounded-xl sm:p-9 sm:shadow-md"
      [class]="ancha() ? 'max-w-140' : 'max-w-130'"
    >
      @if (marca()) {
        <header class="mb-6 flex items-center gap-3 border-b border-borde pb-5">
          <img src="/assets/logo_talvex.png" alt="" width="40" height="40" />
          <div>
            <p class="leading-tight font-semibold">{{ 'APP.SYSTEM_NAME' | translate }}</p>
            <p class="text-sm text-tinta-suave">{{ 'APP.TAGLINE' | translate }}</p>
          </div>
        </header>
      }
      @if (antetitulo()) {
        <p class="mb-1 text-sm font-semibold text-primario-fuerte">{{ antetitulo() }}</p>
      }
      <h1 #encabezado tabindex="-1" class="text-2xl font-bold text-balance">{{ titulo() }}</h1>
      <p class="mt-1 mb-6 text-tinta-suave">{{ texto() }}</p>
      <ng-content />
    </section>
  `,
})
export class TarjetaRegistroComponent {
  readonly titulo = input.required<string>();
  readonly texto = input.required<string>();
  readonly antetitulo = input('');
  readonly ancha = input(false, { transform: booleanAttribute });
  readonly marca = input(true);

  protected readonly encabezado = viewChild.required<ElementRef<HTMLElement>>('encabezado');

  constructor() {
    // A new step starts at its top, for the eye and for the keyboard.
    const tarjeta = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      tarjeta.scrollIntoView();
      this.encabezado().nativeElement.focus({ preventScroll: true });
    });
  }
}
