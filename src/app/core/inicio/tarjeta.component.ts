import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../ui/boton.directive';
import { IconoComponent } from '../ui/icono.component';
import { FilaComponent } from './fila.component';
import type { Tarjeta } from './tarjetas';

/** Pending work of one kind: its rows, and the way to all of it. */
@Component({
  selector: 'app-inicio-tarjeta',
  imports: [BotonDirective, FilaComponent, IconoComponent, TranslatePipe],
  templateUrl: './tarjeta.component.html',
  host: {
    class: 'flex flex-col overflow-hidden rounded-lg border bg-papel shadow-sm',
    '[class]': "tarjeta().grave ? 'border-peligro' : 'border-borde'",
  },
})
export class TarjetaComponent {
  readonly tarjeta = input.required<Tarjeta>();
  /** Ids of messages and alerts that are being settled. */
  readonly enCurso = input.required<readonly string[]>();
  readonly ver = output();
  readonly leido = output<string>();
  readonly resuelta = output<string>();
}
