import type { ElementRef } from '@angular/core';
import { Component, DestroyRef, afterEveryRender, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ImpersonacionService } from '../sesion/impersonacion.service';
import { IconoComponent } from '../ui/icono.component';
import { siempreAlcanzable } from '../ui/siempre';
import { AlertService } from './alert.service';

const DURACION = 5000;

@Component({
  selector: 'app-alerta',
  styleUrl: './alerta.component.css',
  imports: [IconoComponent],
  host: { role: 'status', 'aria-live': 'polite' },
  template: `
    @if (texto(); as texto) {
      <div
        #toast
        class="toast"
        [class.sobre-barra]="impersonacion.empresa()"
        [class.falla]="falla()"
        [class.arriba]="tapa()"
      >
        <span class="punto"></span>
        <p>{{ texto }}</p>
        <img src="/assets/prioridad.png" alt="" width="20" height="20" />
        <button type="button" aria-label="Cerrar" (click)="cerrar()">
          <app-icono nombre="close" />
        </button>
      </div>
    }
  `,
})
export class AlertaComponent {
  protected readonly impersonacion = inject(ImpersonacionService);
  protected readonly texto = signal('');
  protected readonly falla = inject(AlertService).falla;
  protected readonly tapa = signal(false);
  private readonly toast = viewChild<ElementRef<HTMLElement>>('toast');
  #cierre: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    siempreAlcanzable();
    // Also when a dialog opens under a notice that is still there.
    afterEveryRender(() => {
      const toast = this.toast()?.nativeElement;
      if (toast) this.#mirar(toast);
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#cierre));
    inject(AlertService)
      .getMessageAlert.pipe(takeUntilDestroyed())
      .subscribe((texto) => {
        clearTimeout(this.#cierre);
        this.texto.set(texto);
        this.#cierre = setTimeout(() => this.cerrar(), DURACION);
      });
  }

  /** Whether the toast, in its lower place, lies over a button. */
  #mirar(toast: HTMLElement): void {
    const { left, right, height } = toast.getBoundingClientRect();
    const abajo = innerHeight - 80;
    const botones = document.querySelectorAll('form button, footer button, [data-pie] button, [type=submit]');
    this.tapa.set(
      [...botones].some((boton) => {
        const otro = boton.getBoundingClientRect();
        const alLado = otro.right < left || otro.left > right || !otro.width;
        return !alLado && otro.bottom > abajo - height && otro.top < abajo;
      }),
    );
  }

  protected cerrar(): void {
    clearTimeout(this.#cierre);
    this.texto.set('');
    this.tapa.set(false);
  }
}
