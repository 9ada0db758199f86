import { Component, DestroyRef, afterNextRender, effect, inject, input, viewChild } from '@angular/core';
import type { ElementRef } from '@angular/core';
import type { Chart, ChartConfiguration, ChartData, ChartOptions, ChartType } from 'chart.js';

/** Series or slices by position take the colour at their position modulo 8. */
export const PALETA_GRAFICAS = [
  '#2a5da0',
  '#4482c9',
  '#6aa6dc',
  '#8fcbf3',
  '#a9def0',
  '#7a9bb8',
  '#c8def5',
  '#5a7a9d',
] as const;

const OPCIONES: ChartOptions = {
  responsive: true,
  maintainAspectRatio: false,
  plugins: { legend: { position: 'bottom', labels: { boxWidth: 12, font: { size: 11 } } } },
};

/** One chart in a box of fixed height. The drawing library comes with the first chart, not with the page. */
@Component({
  selector: 'app-chart',
  template: `
    <div class="relative" [style.height.px]="height()">
      <canvas #lienzo [attr.role]="etiqueta() ? 'img' : null" [attr.aria-label]="etiqueta() || null"></canvas>
    </div>
  `,
})
export class ChartComponent {
  readonly type = input<string>('bar');
  readonly data = input.required<ChartData>();
  readonly options = input<ChartOptions>();
  readonly height = input(220);
  /** What the chart shows, for those who cannot see it. */
  readonly etiqueta = input('');

  protected readonly lienzo = viewChild.required<ElementRef<HTMLCanvasElement>>('lienzo');
  #grafica: Chart | undefined;

  constructor() {
    let viva = true;
    afterNextRender(async () => {
      const { Chart, registerables } = await import('chart.js');
      if (!viva) return;
      Chart.register(...registerables);
      this.#grafica = new Chart(this.lienzo().nativeElement, {
        type: this.type() as ChartType,
        data: this.data(),
        options: { ...OPCIONES, ...this.options() },
      } as ChartConfiguration);
    });
    effect(() => {
      const data = this.data();
      if (!this.#grafica || this.#grafica.data === data) return;
      this.#grafica.data = data;
      this.#grafica.update();
    });
    inject(DestroyRef).onDestroy(() => {
      viva = false;
      this.#grafica?.destroy();
    });
  }
}
