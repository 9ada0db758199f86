/*
 * Shows a dialog with a small canvas and sends the finished drawing out as a string through
 * `insertar`, or just `cerrar` when the user gives up. The drawing code is imported after the
 * first render, so the component may be gone before it arrives; `abierta` carries that news from
 * the destroy callback to the import.
 */
import { Component, DestroyRef, afterNextRender, inject, output, viewChild } from '@angular/core';
import type { ElementRef } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { DialogoComponent } from '../../core/ui/dialogo.component';
import type { HojaFirma } from './lienzo';

/** A signature, drawn with the finger or the mouse; given on as a picture. */
@Component({
  selector: 'app-firma',
  imports: [BotonDirective, DialogoComponent, TranslatePipe],
  template: `
    <app-dialogo
      tamano="sm"
      [titulo]="'HERRAMIENTAS.EDITOR_PDF.DIBUJA_FIRMA' | translate"
      (cerrar)="cerrar.emit()"
    >
      <div class="mx-auto w-max border border-borde-fuerte"><canvas #lienzo></canvas></div>
      <ng-container pie>
        <button type="button" appBoton="texto" class="mr-auto" (click)="firma?.limpiar()">
          {{ 'HERRAMIENTAS.EDITOR_PDF.LIMPIAR' | translate }}
        </button>
        <button type="button" appBoton="secundario" (click)="cerrar.emit()">
          {{ 'APP.CANCEL' | translate }}
        </button>
        <button type="button" appBoton (click)="terminar()">
          {{ 'HERRAMIENTAS.EDITOR_PDF.INSERTAR' | translate }}
        </button>
      </ng-container>
    </app-dialogo>
  `,
})
export class FirmaComponent {
  readonly insertar = output<string>();
  readonly cerrar = output();

  private readonly lienzo = viewChild.required<ElementRef<HTMLCanvasElement>>('lienzo');
  /**
   * Undefined until the import is done; until then clearing and inserting do nothing.
   */
  protected firma: HojaFirma | undefined;

  constructor() {
    let abierta = true;
    afterNextRender(async () => {
      const { HojaFirma } = await import('./lienzo');
      // If the dialog was closed during the import, nothing is created, because the destroy
      // callback has already run and would not release it.
      if (abierta) this.firma = new HojaFirma(this.lienzo().nativeElement);
    });
    inject(DestroyRef).onDestroy(() => {
      abierta = false;
      this.firma?.soltar();
    });
  }

  protected terminar(): void {
    if (this.firma) this.insertar.emit(this.firma.png());
  }
}
