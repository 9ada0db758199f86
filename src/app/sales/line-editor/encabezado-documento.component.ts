import { Component, booleanAttribute, input, output } from '@angular/core';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { SucursalesComponent } from '../../core/sucursal/sucursales.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';

/** The title of a document being written, with the branch it belongs to. */
@Component({
  selector: 'app-encabezado-documento',
  imports: [PageHeaderComponent, SucursalesComponent],
  template: `
    <app-page-header [withMargin]="false" [title]="titulo()" (volver)="volver.emit()">
      @if (fija()) {
        <span junto class="truncate font-semibold">{{ fija() }}</span>
      } @else {
        <select
          junto
          class="entrada w-auto min-w-20 shrink-[99] @medio:shrink"
          [attr.aria-label]="rotulo()"
          [disabled]="disabled()"
          [appSucursales]="sucursales()"
          [ninguna]="rotulo()"
          [elegida]="sucursalId()"
          (elegidaChange)="sucursal.emit($event)"
        ></select>
      }
    </app-page-header>
  `,
})
export class EncabezadoDocumentoComponent {
  readonly titulo = input.required<string>();
  readonly rotulo = input.required<string>();
  readonly sucursales = input.required<readonly Sucursal[]>();
  readonly sucursalId = input.required<string>();
  /** Name of the only branch that the user works in. */
  readonly fija = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly sucursal = output<string>();
  readonly volver = output();
}
