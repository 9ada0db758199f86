import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { CobroStore } from '../cobro.store';
import { VentaFormStore } from '../venta-form.store';
import { PagaConComponent } from '../venta-form/paga-con.component';

/** The keyboard's way to collect: F9, the amount, Enter. */
@Component({
  selector: 'app-confirmar-venta',
  imports: [BotonDirective, DialogoComponent, DineroPipe, PagaConComponent, TranslatePipe],
  template: `
    <app-dialogo titulo="Confirmar venta" tamano="sm" (cerrar)="cobro.confirmVentaOpen.set(false)">
      <p class="mb-4 flex items-baseline justify-between gap-4">
        <span class="text-tinta-suave">{{ 'VENTAS.TOTAL_LABEL' | translate }}</span>
        <strong class="text-3xl tabular-nums">{{ form.totales().total | dinero: form.formMoneda() }}</strong>
      </p>
      @if (form.enEfectivo()) {
        <app-paga-con data-foco (keydown.enter)="cobro.confirmarDesdeDialog()" />
      }
      <p class="mt-4 text-center text-xs text-tinta-suave">
        Tab para saltar · Enter para confirmar · Esc para cerrar
      </p>
      <ng-container pie>
        <button type="button" appBoton="secundario" (click)="cobro.confirmVentaOpen.set(false)">
          {{ 'VENTAS.BACK' | translate }}
        </button>
        <button
          type="button"
          appBoton="primario"
          [attr.data-foco]="form.enEfectivo() ? null : ''"
          [disabled]="!form.puedeGuardar()"
          (click)="cobro.confirmarDesdeDialog()"
        >
          {{ (form.formVentaRapida() ? 'VENTAS.BTN_QUICK_SALE' : 'VENTAS.BTN_SAVE_DRAFT') | translate }}
        </button>
      </ng-container>
    </app-dialogo>
  `,
})
export class ConfirmarVentaComponent {
  protected readonly cobro = inject(CobroStore);
  protected readonly form = inject(VentaFormStore);
}
