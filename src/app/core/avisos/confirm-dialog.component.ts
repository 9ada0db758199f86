import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../ui/boton.directive';
import { DialogoComponent } from '../ui/dialogo.component';
import { ConfirmService } from './confirm.service';

@Component({
  selector: 'app-confirm-dialog',
  imports: [BotonDirective, DialogoComponent, TranslatePipe],
  template: `
    @if (confirm.state(); as pregunta) {
      @if (pregunta.visible) {
        <app-dialogo
          tamano="sm"
          confirmacion
          [titulo]="pregunta.title ?? ('APP.CONFIRM' | translate)"
          (cerrar)="confirm.cancelar()"
        >
          <p class="whitespace-pre-line">{{ pregunta.message }}</p>
          <ng-container pie>
            <!-- Whoever presses Enter twice has not read a question that can do harm. -->
            <button
              type="button"
              appBoton="secundario"
              [attr.data-foco]="pregunta.danger ? '' : null"
              (click)="confirm.cancelar()"
            >
              {{ pregunta.cancelText ?? ('APP.CANCEL' | translate) }}
            </button>
            <button
              type="button"
              [attr.data-foco]="pregunta.danger ? null : ''"
              [appBoton]="pregunta.danger ? 'peligro' : 'primario'"
              (click)="confirm.confirmar()"
            >
              {{ pregunta.confirmText ?? ('APP.CONFIRM' | translate) }}
            </button>
          </ng-container>
        </app-dialogo>
      }
    }
  `,
})
export class ConfirmDialogComponent {
  protected readonly confirm = inject(ConfirmService);
}
