import { Component, inject, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { siempreAlcanzable } from '../ui/siempre';
import { LoadingCurtainService } from './loading-curtain.service';
import type { FaseCortina } from './loading-curtain.service';

const ANCHOS = [1.6, 0.6, 2.3, 0.9, 1.2, 0.5, 1.9, 1, 0.7, 2.1, 0.8, 1.4, 0.6, 1.7];

/** The places 0 to n − 1 in random order, every order equally likely. */
function barajar(n: number): number[] {
  const lugares = Array.from({ length: n }, (_, i) => i);
  for (let i = n - 1; i > 0; i--) {
    const j = Math.floor(Math.random() * (i + 1));
    [lugares[i], lugares[j]] = [lugares[j], lugares[i]];
  }
  return lugares;
}

@Component({
  selector: 'app-loading-curtain',
  imports: [TranslatePipe],
  styleUrl: './loading-curtain.component.css',
  template: `
    @if (cortina.phase() !== 'hidden') {
      <div class="cortina" [class.sale]="cortina.phase() === 'out'" role="status">
        @for (ancho of anchos; track $index) {
          <span
            class="panel"
            [style.flex-grow]="ancho"
            [style.animation-delay.ms]="
              cortina.phase() === 'in' ? orden()[$index] * cortina.panelStaggerMs : 0
            "
          ></span>
        }
        <div class="centro">
          <div class="anillos">
            <img src="/assets/logo_talvex.png" alt="" width="34" height="34" />
          </div>
          <p class="texto">{{ 'APP.LOADING' | translate }}<span>.</span><span>.</span><span>.</span></p>
        </div>
      </div>
    }
  `,
})
export class LoadingCurtainComponent {
  protected readonly cortina = inject(LoadingCurtainService);
  protected readonly anchos = ANCHOS;
  /** Each panel's place in the order of entry, new for every entry and kept while the curtain leaves. */
  protected readonly orden = linkedSignal<FaseCortina, number[]>({
    source: this.cortina.phase,
    computation: (fase, previo) => (fase === 'in' || !previo ? barajar(ANCHOS.length) : previo.value),
  });

  constructor() {
    siempreAlcanzable();
  }
}
