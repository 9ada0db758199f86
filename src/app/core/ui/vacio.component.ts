import { Component, input } from '@angular/core';
import { IconoComponent } from './icono.component';

/** Corners of the street of the sign-in page: where they begin in the drawing, in px. */
const RINCONES = {
  gato: [820, 52],
  bicicleta: [1012, 142],
  cafe: [470, 168],
  ferreteria: [168, 142],
  flores: [440, 40],
} as const;

/**
 * Where a list has nothing yet: says so and offers, as its content, the button that starts it.
 *
 *     <app-vacio icono="groups" titulo="Aún no tienes clientes" texto="…"><button appBoton>Nuevo cliente</button></app-vacio>
 */
@Component({
  selector: 'app-vacio',
  styleUrl: './vacio.component.css',
  imports: [IconoComponent],
  template: `
    @let lugar = rincones[dibujo()];
    <span class="dibujo" [style.--x]="lugar[0]" [style.--y]="lugar[1]">
      <app-icono [nombre]="icono()" />
    </span>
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
  readonly dibujo = input<keyof typeof RINCONES>('gato');
  protected readonly rincones = RINCONES;
}
