import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A turning ring with a word beside it, for waits that no skeleton can draw. */
@Component({
  selector: 'app-cargando',
  styleUrl: './cargando.component.css',
  imports: [TranslatePipe],
  host: { role: 'status' },
  template: `<span class="giro"></span>{{ texto() || ('APP.LOADING' | translate) + '…' }}`,
})
export class CargandoComponent {
  readonly texto = input('');
}
