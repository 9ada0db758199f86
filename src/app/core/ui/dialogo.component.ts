import { Component, booleanAttribute, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from './boton.directive';
import { CapaDirective } from './capa.directive';
import { IconoComponent } from './icono.component';
import { idUnico } from './id';

/** A dialog that is open while it is rendered. Its buttons go into `<ng-container pie>`. */
@Component({
  selector: 'app-dialogo',
  styleUrl: './dialogo.component.css',
  imports: [BotonDirective, CapaDirective, IconoComponent, TranslatePipe],
  template: `
    <div
      class="velo"
      appCapa
      [attr.data-tamano]="tamano()"
      [class.confirmacion]="confirmacion()"
      [class.lateral]="forma() === 'lateral'"
      (escape)="pedirCierre()"
      (mousedown)="presionarVelo($event)"
    >
      <section
        class="dialogo"
        [attr.role]="confirmacion() ? 'alertdialog' : 'dialog'"
        aria-modal="true"
        tabindex="-1"
        [attr.aria-labelledby]="id"
        [attr.aria-describedby]="confirmacion() ? id + '-cuerpo' : null"
      >
        <header>
          <h2 [id]="id">{{ titulo() }}</h2>
          @if (cerrable()) {
            <button
              type="button"
              appBoton="icono"
              [attr.aria-label]="'APP.UI.CERRAR' | translate"
              (click)="cerrar.emit()"
            >
              <app-icono nombre="close" />
            </button>
          }
        </header>
        <div class="cuerpo" [id]="id + '-cuerpo'"><ng-content /></div>
        <footer><ng-content select="[pie]" /></footer>
      </section>
    </div>
  `,
})
export class DialogoComponent {
  readonly titulo = input.required<string>();
  readonly tamano = input<'sm' | 'md' | 'lg' | 'xl'>('md');
  /** False while closing must not happen, such as during a request. */
  readonly cerrable = input(true, { transform: booleanAttribute });
  /** False where a slip beside the dialog must not lose what is under way. */
  readonly fondoCierra = input(true, { transform: booleanAttribute });
  readonly forma = input<'centro' | 'lateral'>('centro');
  /** A question that lies above the ordinary dialogs. */
  readonly confirmacion = input(false, { transform: booleanAttribute });
  readonly cerrar = output();

  protected readonly id = idUnico('dialogo');

  protected presionarVelo(evento: Event): void {
    if (evento.target === evento.currentTarget && this.fondoCierra()) this.pedirCierre();
  }

  protected pedirCierre(): void {
    if (this.cerrable()) this.cerrar.emit();
  }
}
