import { Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from './icono.component';
import { paginasVisibles } from './paginas';

/** `<app-paginador [(pagina)]="pagina" [total]="total()" [porPagina]="15" />`, which `app-tabla` brings along: moves through `total` records, `porPagina` at a time. Pages count from 0; one page alone shows no buttons. */
@Component({
  selector: 'app-paginador',
  styleUrl: './paginador.component.css',
  imports: [IconoComponent, TranslatePipe],
  template: `
    @if (total() > 0) {
      <nav [attr.aria-label]="'APP.UI.PAGINAS' | translate">
        <p>{{ resumen() || ('APP.UI.RANGO' | translate: rango()) + ' ' + contados() }}</p>
        @if (paginas() > 1) {
          <div>
            <button
              type="button"
              [attr.aria-label]="'APP.UI.ANTERIOR' | translate"
              [disabled]="pagina() === 0"
              (click)="pagina.set(pagina() - 1)"
            >
              <app-icono nombre="chevron_left" />
            </button>
            @for (n of visibles(); track $index) {
              @if (n === null) {
                <span>…</span>
              } @else {
                <button
                  type="button"
                  [attr.aria-label]="'APP.UI.PAGINA' | translate: { n: n + 1 }"
                  [attr.aria-current]="n === pagina() ? 'page' : null"
                  (click)="pagina.set(n)"
                >
                  {{ n + 1 }}
                </button>
              }
            }
            <button
              type="button"
              [attr.aria-label]="'APP.UI.SIGUIENTE' | translate"
              [disabled]="pagina() >= paginas() - 1"
              (click)="pagina.set(pagina() + 1)"
            >
              <app-icono nombre="chevron_right" />
            </button>
          </div>
        }
      </nav>
    }
  `,
})
export class PaginadorComponent {
  readonly pagina = model(0);
  readonly total = input.required<number>();
  readonly porPagina = input(20);
  /** Says where one is; the range of records without it. */
  readonly resumen = input('');
  /** What is counted, after the range. */
  readonly contados = input('');

  protected readonly paginas = computed(() => Math.ceil(this.total() / this.porPagina()));
  protected readonly visibles = computed(() => paginasVisibles(this.pagina(), this.paginas()));
  protected readonly rango = computed(() => ({
    desde: this.pagina() * this.porPagina() + 1,
    hasta: Math.min((this.pagina() + 1) * this.porPagina(), this.total()),
    total: this.total(),
  }));
}
