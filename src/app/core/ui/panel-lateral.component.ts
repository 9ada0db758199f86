import { Component, booleanAttribute, input, output } from '@angular/core';
import { DialogoComponent } from './dialogo.component';

/** A dialog that comes in from the right edge and takes the page's full height. */
@Component({
  selector: 'app-panel-lateral',
  imports: [DialogoComponent],
  template: `
    <app-dialogo
      forma="lateral"
      [titulo]="titulo()"
      [tamano]="tamano()"
      [cerrable]="cerrable()"
      (cerrar)="cerrar.emit()"
    >
      <ng-content />
      <ng-content select="[pie]" ngProjectAs="[pie]" />
    </app-dialogo>
  `,
})
export class PanelLateralComponent {
  readonly titulo = input.required<string>();
  readonly tamano = input<'sm' | 'md' | 'lg' | 'xl'>('md');
  readonly cerrable = input(true, { transform: booleanAttribute });
  readonly cerrar = output();
}
