/*
 * Draws a draggable link to wa.me that carries a greeting in the current language. The key in
 * messageKey becomes an observable, then its translation, then a signal again, from which href
 * builds the address. A change of key or of language therefore reaches the link by itself, with no
 * handler to call.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { WHATSAPP } from '../../settings';
import { DraggableEdgeTabDirective } from '../core/ui/draggable-edge-tab.directive';

/** A tab at the edge of the public pages that opens a chat with the company, its first words already typed. */
@Component({
  selector: 'app-whatsapp-fab',
  imports: [DraggableEdgeTabDirective, TranslatePipe],
  template: `
    <a
      appDraggableEdgeTab="whatsapp"
      target="_blank"
      rel="noopener noreferrer"
      [href]="href()"
      [attr.aria-label]="'LANDING.wa.aria' | translate"
    >
      <span class="circulo">
        <svg viewBox="0 0 24 24" width="22" height="22" aria-hidden="true">
          <path
            fill="currentColor"
            d="M12 2a10 10 0 0 0-8.6 15.1L2 22l5-1.3A10 10 0 1 0 12 2zm0 1.8a8.2 8.2 0 1 1-4.2 15.2l-.3-.2-3 .8.8-2.9-.2-.3A8.2 8.2 0 0 1 12 3.8zM8.6 7.3c-.2 0-.5.1-.8.4-.3.3-1 1-1 2.4s1 2.8 1.2 3c.1.2 2 3.2 5 4.4 2.5 1 3 .8 3.5.7.6 0 1.8-.7 2-1.4.3-.7.3-1.3.2-1.4-.1-.2-.3-.2-.6-.4l-2-1c-.3-.1-.5-.1-.7.2l-.9 1.1c-.2.2-.3.2-.6.1-1.3-.6-2.6-1.4-3.6-3.2-.2-.3 0-.5.1-.6l.7-.9c.1-.2.1-.4 0-.6l-.9-2.2c-.3-.5-.5-.6-.8-.6z"
          />
        </svg>
      </span>
      <span class="letrero">{{ 'LANDING.wa.label' | translate }}</span>
    </a>
  `,
  styles: `
    a {
      z-index: 40;
      display: grid;
      justify-items: center;
      gap: 0.5rem;
      width: 48px;
      padding: 0.625rem 0 0.75rem;
      border-radius: 14px 0 0 14px;
      background: #25d366;
      box-shadow: 0 4px 16px rgb(37 211 102 / 45%);
      color: #0b3d20;
      font-size: 0.8125rem;
      font-weight: 700;
      text-decoration: none;
      cursor: grab;
      transition: scale 0.15s;
    }
    a:hover {
      scale: 1.03;
    }
    a:active {
      cursor: grabbing;
    }
    .circulo {
      display: grid;
      place-items: center;
      width: 34px;
      height: 34px;
      border-radius: 50%;
      background: rgb(255 255 255 / 35%);
      animation: latido 2.2s ease-out infinite;
    }
    .letrero {
      writing-mode: vertical-rl;
      rotate: 180deg;
    }
    @keyframes latido {
      from {
        box-shadow: 0 0 0 0 rgb(255 255 255 / 55%);
      }
      70%,
      to {
        box-shadow: 0 0 0 9px rgb(255 255 255 / 0%);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .circulo {
        animation: none;
      }
    }
  `,
})
export class WhatsappFabComponent {
  /**
   * A page may pass the key of another greeting; the default serves where it passes none.
   */
  readonly messageKey = input('LANDING.wa.message');
  readonly #textos = inject(TranslateService);
  /**
   * The stream emits the translation and emits again at each language change, which a single get
   * would not do. switchMap leaves the stream of the former key when another arrives, so the old
   * text cannot overwrite the new one. The initial value covers the time before the first
   * emission, and toSignal unsubscribes when the component is destroyed.
   */
  readonly #mensaje = toSignal(
    toObservable(this.messageKey).pipe(switchMap((clave) => this.#textos.stream(clave))),
    { initialValue: '' },
  );
  /**
   * Encoding keeps the whole greeting inside the text parameter: "Hola & gracias" becomes
   * "Hola%20%26%20gracias", while a bare "&" would end the text after "Hola". WHATSAPP goes into
   * the path as it is, so it must already have the form that wa.me expects.
   */
  protected readonly href = computed(
    () => `https://wa.me/${WHATSAPP}?text=${encodeURIComponent(String(this.#mensaje()))}`,
  );
}
