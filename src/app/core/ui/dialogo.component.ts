import { Component, booleanAttribute, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from './boton.directive';
import { CapaDirective } from './capa.directive';
import { IconoComponent } from './icono.component';
import { idUnico } from './id';

/**
 * A dialog that is open while it is rendered; `forma="lateral"` makes it a panel at the right edge. The component that
 * asks takes inputs and emits its result: it knows no store of its host. What stands in the dialog scrolls, its header,
 * tabs (`cabecera`) and buttons (`pie`) stay; `junto` is for a button beside the title:
 *
 *     <app-dialogo titulo="Cancelar venta" (cerrar)="cerrar.emit()">
 *       … <ng-container pie><button appBoton (click)="cancelada.emit(motivo())">Cancelar venta</button></ng-container>
 *     </app-dialogo>
 *
 * One with a form is an `app-dialogo-forma`.
 */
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
      [class.de-color]="color()"
      [style.--color-primario]="color()"
      [style.--color-primario-fuerte]="color()"
      [style.--color-primario-suave]="color() && 'color-mix(in oklab, ' + color() + ', white 90%)'"
      (escape)="pedirCierre()"
      (mousedown)="enVelo = $event.target === $event.currentTarget"
      (mouseup)="soltarVelo($event)"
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
          <ng-content select="[antes]" />
          @if (icono()) {
            <app-icono class="icono-titulo" [nombre]="icono()" />
          }
          <div class="titulo">
            @if (antetitulo()) {
              <p>{{ antetitulo() }}</p>
            }
            <h2 [id]="id">{{ titulo() }}</h2>
            @if (subtitulo()) {
              <p>{{ subtitulo() }}</p>
            }
          </div>
          <ng-content select="[junto]" />
          @if (cerrable()) {
            <button
              type="button"
              class="cerrar"
              appBoton="icono"
              [attr.aria-label]="'APP.UI.CERRAR' | translate"
              (click)="cerrar.emit()"
            >
              <app-icono class="cruz" nombre="close" />
              <app-icono class="flecha" nombre="arrow_back" />
            </button>
          }
        </header>
        <ng-content select="[cabecera]" />
        <div class="cuerpo" [id]="id + '-cuerpo'"><ng-content /></div>
        <footer><ng-content select="[pie]" /></footer>
      </section>
    </div>
  `,
})
export class DialogoComponent {
  readonly titulo = input.required<string>();
  readonly subtitulo = input('');
  /** A smaller line over the title, such as "Editar". */
  readonly antetitulo = input('');
  readonly icono = input('');
  /** The colour of what it is about, dark enough for white text: that of its header, its buttons and its marks. */
  readonly color = input<string>();
  /** 384, 576, 768 or 1088 px wide. */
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
  /** Where the press began: text selected by dragging may end beside the dialog. */
  protected enVelo = false;

  protected soltarVelo(evento: Event): void {
    if (this.enVelo && evento.target === evento.currentTarget && this.fondoCierra()) this.pedirCierre();
  }

  protected pedirCierre(): void {
    if (this.cerrable()) this.cerrar.emit();
  }
}
