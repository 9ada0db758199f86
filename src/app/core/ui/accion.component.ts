import { Component, booleanAttribute, input } from '@angular/core';
import { IconoComponent } from './icono.component';

/**
 * One thing to do with a row, inside `app-acciones-fila`: an icon that is quiet until its row is pointed at, or a line
 * of the row's menu.
 *
 *     <button appAccion icono="edit" [texto]="'CLIENTES.EDIT' | translate" (click)="editar(cliente)"></button>
 */
@Component({
  selector: 'button[appAccion], a[appAccion]',
  imports: [IconoComponent],
  template: `
    @if (ocupada()) {
      <span class="giro"></span>
    } @else {
      <app-icono [nombre]="icono()" />
    }
    <span class="texto">{{ texto() }}</span>
  `,
  host: {
    class: 'accion',
    '[attr.type]': "'button'",
    '[attr.data-tono]': 'tono()',
    '[attr.title]': 'conTexto() ? null : texto()',
    '[class.con-texto]': 'conTexto()',
    '[attr.aria-busy]': 'ocupada() || null',
  },
})
export class AccionComponent {
  readonly icono = input.required<string>();
  readonly texto = input.required<string>();
  readonly tono = input<'peligro' | 'exito'>();
  readonly ocupada = input(false, { transform: booleanAttribute });
  /** Shows the words beside the icon in a row, too. */
  readonly conTexto = input(false, { transform: booleanAttribute });
}
