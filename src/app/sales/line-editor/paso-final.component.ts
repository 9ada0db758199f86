import { Component, booleanAttribute, input, output } from '@angular/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { focoInicial } from './foco-inicial';

/**
 * Second step of a document: the way back to its products, an `app-cliente-proyecto-facturacion` as content, and in a
 * bar that stays what is missing and the button that saves.
 */
@Component({
  selector: 'app-paso-final',
  imports: [BotonDirective, IconoComponent],
  template: `
    <button
      type="button"
      appBoton="texto"
      class="-ml-2.5 mb-3 self-start"
      [disabled]="ocupado()"
      (click)="volver.emit()"
    >
      <app-icono nombre="arrow_back" />
      {{ textoVolver() }}
    </button>
    <ng-content />
    <footer>
      @if (!ocupado() && aviso()) {
        <p role="status"><app-icono nombre="error_outline" />{{ aviso() }}</p>
      }
      <button
        type="button"
        appBoton="primario"
        [ocupado]="ocupado()"
        [disabled]="bloquea() && !!aviso() && !ocupado()"
        (click)="guardar.emit()"
      >
        <app-icono nombre="save" />
        {{ textoGuardar() }}
      </button>
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }
    footer {
      position: sticky;
      bottom: 0;
      z-index: 1;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: flex-end;
      gap: 0.625rem;
      margin: auto -1rem -1rem;
      padding: 0.75rem 1rem;
      border-top: 1px solid var(--color-borde);
      background: var(--color-papel);
    }
    p {
      display: flex;
      flex: 1 1 16rem;
      align-items: center;
      gap: 0.5rem;
      color: var(--color-alerta);
      font-weight: 500;
    }
    :host > ::ng-deep app-cliente-proyecto-facturacion {
      margin-bottom: 1rem;
    }
    @container (width < 44rem) {
      footer {
        padding-bottom: 1.25rem;
      }
      footer .boton {
        flex: 1;
        min-height: 3rem;
      }
    }
    /* Whom it is for on one side, how it is paid on the other. */
    @container (width >= 44rem) {
      :host > ::ng-deep app-cliente-proyecto-facturacion {
        display: grid;
        grid-template-columns: repeat(2, minmax(0, 1fr));
        grid-template-rows: auto 1fr;
        gap: 1rem;
        align-items: start;
        width: 100%;
        max-width: 68rem;
        margin-inline: auto;
      }
      :host > ::ng-deep app-cliente-proyecto-facturacion > * {
        margin-block: 0;
      }
      :host > ::ng-deep app-cliente-proyecto-facturacion > section {
        grid-area: 1 / 2 / span 2;
      }
    }
  `,
})
export class PasoFinalComponent {
  readonly textoVolver = input.required<string>();
  readonly textoGuardar = input.required<string>();
  /** Why the document can't be saved yet; "" when it can. */
  readonly aviso = input('');
  /** False where the button may be pressed all the same, and answers with the notice. */
  readonly bloquea = input(true, { transform: booleanAttribute });
  readonly ocupado = input(false, { transform: booleanAttribute });
  readonly volver = output();
  readonly guardar = output();

  constructor() {
    focoInicial('app-cliente-proyecto-facturacion button');
  }
}
