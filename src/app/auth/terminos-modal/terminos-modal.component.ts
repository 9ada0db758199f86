import { Component, signal } from '@angular/core';
import { AperturaFallidaComponent } from '../../core/avisos/apertura-fallida.component';
import { LegalComponent } from './legal.component';
import type { PestanaLegal } from './legal.component';

/** Terms and privacy notice over the page that holds it. Reading them records nothing. */
@Component({
  selector: 'app-terminos-modal',
  imports: [AperturaFallidaComponent, LegalComponent],
  template: `
    @if (visible()) {
      @defer (on immediate) {
        <app-legal [(tab)]="tab" (cerrar)="cerrar()" />
      } @error {
        <app-apertura-fallida (cerrar)="cerrar()" />
      }
    }
  `,
})
export class TerminosModalComponent {
  readonly visible = signal(false);
  readonly tab = signal<PestanaLegal>('terminos');

  abrir(tab: PestanaLegal = 'terminos'): void {
    this.tab.set(tab);
    this.visible.set(true);
  }

  cerrar(): void {
    this.visible.set(false);
  }
}
