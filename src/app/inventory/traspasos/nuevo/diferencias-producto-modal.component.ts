/*
 * Lets the user decide what happens to one transfer line whose product differs between origin and
 * destination. The component sends nothing to the server: it emits the chosen action through
 * `resuelto`, and its owner performs it and reports progress back through `ocupado`. Accepting and
 * cancelling emit at once, whereas creating a new product first passes through a confirmation. The
 * table of differences is folded away until asked for, with its count shown on the button.
 */
import { Component, inject, input, model, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import type { AccionResolverLinea, DiferenciaCampo, LineaTraspaso } from '../../data/traspaso';

/** Asks what becomes of a line whose product looks different in the destination. */
@Component({
  selector: 'app-diferencias-producto-modal',
  imports: [BotonDirective, DialogoComponent, IconoComponent, TABLA, TranslatePipe],
  template: `
    <app-dialogo
      [titulo]="'TRASPASOS.DIFF_MODAL_TITLE' | translate"
      [cerrable]="!ocupado()"
      (cerrar)="cerrar.emit()"
    >
      <p>{{ 'TRASPASOS.DIFF_MODAL_DESC' | translate }}</p>
      <button
        type="button"
        appBoton="texto"
        class="-ml-2.5 mt-2"
        [attr.aria-expanded]="verDetalle()"
        (click)="verDetalle.set(!verDetalle())"
      >
        <app-icono [nombre]="verDetalle() ? 'expand_less' : 'expand_more'" />
        {{ (verDetalle() ? 'TRASPASOS.HIDE_DIFFERENCES' : 'TRASPASOS.SHOW_DIFFERENCES') | translate }}
        ({{ linea().diferencias?.length ?? 0 }})
      </button>
      @if (verDetalle()) {
        <app-tabla
          class="mt-2 block"
          clave="etiqueta"
          [titulo]="'TRASPASOS.DIFF_MODAL_TITLE' | translate"
          [columnas]="columnas"
          [filas]="linea().diferencias ?? []"
        />
      }
      <div pie class="grid w-full gap-2">
        <button type="button" appBoton [ocupado]="ocupado()" (click)="resuelto.emit('aceptar_cambios')">
          {{ 'TRASPASOS.BTN_ACCEPT_CHANGES' | translate }}
        </button>
        <button type="button" appBoton="secundario" [disabled]="ocupado()" (click)="onCrearNuevo()">
          {{ 'TRASPASOS.BTN_CREATE_NEW_PRODUCT' | translate }}
        </button>
        <button
          type="button"
          appBoton="secundario"
          class="text-peligro"
          [disabled]="ocupado()"
          (click)="resuelto.emit('cancelar')"
        >
          {{ 'TRASPASOS.BTN_CANCEL_LINE' | translate }}
        </button>
      </div>
    </app-dialogo>
  `,
})
export class DiferenciasProductoModalComponent {
  readonly linea = input.required<LineaTraspaso>();
  /**
   * Set by the owner while the action is under way. It keeps the dialog from being closed and
   * disables the two secondary buttons, so no other choice is made meanwhile.
   */
  readonly ocupado = input(false);
  /** Whether the table of differences is open; it stays as it is from one line to the next. */
  readonly verDetalle = model(false);
  readonly resuelto = output<AccionResolverLinea>();
  /**
   * Only tells the owner that the user wants to leave; the line stays unresolved and the owner has
   * to take the dialog away.
   */
  readonly cerrar = output();

  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);

  protected readonly columnas: Columna<DiferenciaCampo>[] = [
    { id: 'etiqueta', titulo: this.#textos.instant('TRASPASOS.FIELD') },
    { id: 'valor_origen', titulo: this.#textos.instant('TRASPASOS.ORIGIN_VALUE') },
    { id: 'valor_destino', titulo: this.#textos.instant('TRASPASOS.DEST_VALUE') },
  ];

  /**
   * Asks before emitting. A refusal emits nothing and leaves the dialog open, so the user can
   * still pick another action.
   */
  protected async onCrearNuevo(): Promise<void> {
    const si = await this.#confirm.ask({
      title: this.#textos.instant('TRASPASOS.CONFIRM_NEW_PRODUCT_TITLE'),
      message: this.#textos.instant('TRASPASOS.CONFIRM_NEW_PRODUCT_MSG'),
    });
    if (si) this.resuelto.emit('crear_nuevo');
  }
}
