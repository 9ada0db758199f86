import { Component, booleanAttribute, input } from '@angular/core';
import { IconoComponent } from './icono.component';
import { idUnico } from './id';

/**
 * A card with its title and, marked `accion`, what can be done with it. `alBorde` lets rows and tables touch its edges.
 *
 *     <app-seccion titulo="Tareas" icono="checklist">
 *       <button accion type="button" appBoton="texto">Agregar tarea</button>
 *       …
 *     </app-seccion>
 */
@Component({
  selector: 'app-seccion',
  imports: [IconoComponent],
  template: `
    <section [attr.aria-labelledby]="titulo() ? id : null">
      @if (titulo()) {
        <header>
          @if (icono(); as nombre) {
            <app-icono [nombre]="nombre" />
          }
          <h2 [id]="id">{{ titulo() }}</h2>
          <ng-content select="[accion]" />
        </header>
      }
      @if (nota(); as nota) {
        <p class="nota">{{ nota }}</p>
      }
      <div class="cuerpo" [class.al-borde]="alBorde()"><ng-content /></div>
    </section>
  `,
  styles: `
    @layer components {
      :host {
        display: block;
        min-width: 0;
      }
    }
    section {
      border: 1px solid var(--color-borde);
      border-radius: var(--radius-lg);
      background: var(--color-papel);
      box-shadow: var(--shadow-sm);
    }
    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0.25rem 0.5rem;
      min-height: 2.75rem;
      padding: 0.25rem 0.75rem 0 1rem;
    }
    header > .icono {
      color: var(--color-primario-fuerte);
      font-size: 1.25rem;
    }
    h2 {
      flex: 1;
      min-width: 0;
      font-size: 0.9375rem;
      font-weight: 650;
    }
    .nota {
      padding: 0 1rem 0.25rem;
      color: var(--color-tinta-suave);
      font-size: 0.8125rem;
    }
    .cuerpo {
      padding: 1rem;
    }
    header ~ .cuerpo {
      padding-top: 0.25rem;
    }
    section > .cuerpo.al-borde {
      padding: 0;
      overflow: clip;
      border-radius: 0 0 calc(var(--radius-lg) - 1px) calc(var(--radius-lg) - 1px);
    }
  `,
})
export class SeccionComponent {
  readonly titulo = input('');
  readonly icono = input<string>();
  readonly nota = input<string>();
  readonly alBorde = input(false, { transform: booleanAttribute });
  protected readonly id = idUnico('seccion');
}
