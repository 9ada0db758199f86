import { Component, input } from '@angular/core';
import { IconoComponent } from './icono.component';

/** Where a list has nothing yet: says so and offers, as its content, the button that starts it. */
@Component({
  selector: 'app-vacio',
  styleUrl: './vacio.component.css',
  imports: [IconoComponent],
  template: `
    <app-icono [nombre]="icono()" />
    <p class="titulo">{{ titulo() }}</p>
    @if (texto()) {
      <p>{{ texto() }}</p>
    }
    <div><ng-content /></div>
  `,
})
export class VacioComponent {
  readonly icono = input('inbox');
  readonly titulo = input.required<string>();
  readonly texto = input('');
}
