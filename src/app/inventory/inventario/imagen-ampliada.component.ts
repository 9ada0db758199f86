/*
 * Covers the window with one picture and asks to be closed on Escape, on the button or on a press
 * of the backdrop. A press counts as one on the backdrop only if that is its very target, so
 * pressing the picture closes nothing.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CapaDirective } from '../../core/ui/capa.directive';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';

/** A picture over everything, as large as the window allows. */
@Component({
  selector: 'app-imagen-ampliada',
  imports: [BotonDirective, CapaDirective, IconoComponent, TranslatePipe],
  template: `
    <div
      #velo
      appCapa
      role="dialog"
      aria-modal="true"
      tabindex="-1"
      class="fixed inset-0 z-50 grid place-items-center bg-black/85 p-4"
      [attr.aria-label]="'INVENTARIO.TITLE_OPEN_IMAGE' | translate"
      (escape)="cerrar.emit()"
      (mousedown)="$event.target === velo && cerrar.emit()"
    >
      <img alt="" class="max-h-[90dvh] max-w-full rounded-md bg-papel object-contain" [src]="url()" />
      <button
        type="button"
        appBoton="secundario"
        class="absolute top-4 right-4"
        [attr.aria-label]="'APP.UI.CERRAR' | translate"
        (click)="cerrar.emit()"
      >
        <app-icono nombre="close" />
      </button>
    </div>
  `,
})
export class ImagenAmpliadaComponent {
  readonly url = input.required<string>();
  /**
   * Closing is merely asked for; the parent has to take the component away when this fires.
   */
  readonly cerrar = output();
}
