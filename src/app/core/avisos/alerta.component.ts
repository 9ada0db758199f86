import { Component, DestroyRef, inject, signal } from '@angular/core';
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
      <div class="toast" [class.sobre-barra]="impersonacion.empresa()">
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
  #cierre: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    siempreAlcanzable();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#cierre));
    inject(AlertService)
      .getMessageAlert.pipe(takeUntilDestroyed())
      .subscribe((texto) => {
        clearTimeout(this.#cierre);
        this.texto.set(texto);
        this.#cierre = setTimeout(() => this.cerrar(), DURACION);
      });
  }

  protected cerrar(): void {
    clearTimeout(this.#cierre);
    this.texto.set('');
  }
}
