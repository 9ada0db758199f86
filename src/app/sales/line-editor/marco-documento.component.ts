import {
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { anchoPropio } from '../../core/ui/ancho';
import { BotonDirective } from '../../core/ui/boton.directive';
import { DineroPipe } from '../../core/ui/formatos.pipes';
import { IconoComponent } from '../../core/ui/icono.component';
import { aLaVista } from './a-la-vista';
import { SinSaltosDirective } from './sin-saltos.directive';

/**
 * The frame in which sales, quotes and orders are written: first products on one side and the account on the other,
 * then, as `paso` 2, whom it is for. What it shows is its content, each part marked with its place:
 *
 *     <app-marco-documento [paso]="form.paso()" [hayLineas]="hay()" [total]="total()" [moneda]="moneda()">
 *       <app-page-header arriba … />
 *       @if (form.paso() === 1) { <app-mi-cuenta cuenta /> }
 *       @if (form.paso() === 1) { <app-producto-grid productos … /> }
 *       @if (form.paso() === 2) { <app-cliente-proyecto-facturacion paso2 … /> }
 *     </app-marco-documento>
 *
 * The account's component takes `cuenta.css` for its styles.
 */
@Component({
  selector: 'app-marco-documento',
  imports: [BotonDirective, DineroPipe, IconoComponent, SinSaltosDirective, TranslatePipe],
  styleUrl: './marco-documento.component.css',
  host: { class: 'pantalla-completa' },
  template: `
    <div class="marco" [class.con-cuenta]="paso() === 1">
      <ng-content select="[encima]" />
      <div class="arriba"><ng-content select="[arriba]" /></div>
      @if (paso() === 1) {
        <aside #cuenta class="panel cuenta" appSinSaltos [class.vacia]="!hayLineas()">
          <ng-content select="[cuenta]" />
        </aside>
        <section class="panel productos">
          <ng-content select="[productos]" />
          @if (hayLineas()) {
            <button
              type="button"
              appBoton="primario"
              class="a-la-cuenta"
              [class.invisible]="cuentaALaVista()"
              (click)="irALaCuenta()"
            >
              <app-icono nombre="expand_less" />
              {{ 'LINEAS.TO_ACCOUNT' | translate }}
              <strong class="tabular-nums">{{ total() | dinero: moneda() }}</strong>
            </button>
          }
        </section>
      } @else {
        <div class="panel paso2"><ng-content select="[paso2]" /></div>
      }
    </div>
  `,
})
export class MarcoDocumentoComponent {
  readonly paso = input.required<1 | 2>();
  readonly hayLineas = input(false, { transform: booleanAttribute });
  readonly total = input(0);
  readonly moneda = input('MXN');
  /** Why it could not be saved; the reader is taken to where that stands. */
  readonly error = input('');

  readonly #raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #ancho = anchoPropio();
  /** On a phone, where total and button stand in the bar above the menu. */
  readonly angosta = computed(() => this.#ancho() < 704);
  private readonly cuenta = viewChild<ElementRef<HTMLElement>>('cuenta');
  protected readonly cuentaALaVista = aLaVista(this.cuenta);

  constructor() {
    effect(() => {
      if (this.error()) this.subir({ paneles: true });
    });
  }

  /** On phones the account stands above the products. Of a long one the end shows, where it is closed. */
  irALaCuenta(): void {
    this.cuenta()?.nativeElement.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }

  /** Keeps what stands under the field being typed in, at the account's end, in sight. */
  seguirCuenta(): void {
    const cuenta = this.cuenta()?.nativeElement;
    if (cuenta?.contains(document.activeElement)) cuenta.scrollIntoView({ block: 'end' });
  }

  /** Back to the top, with the panels when a new document begins. */
  subir({ paneles = false } = {}): void {
    // At once on phones, where an account that now disappears would break off a slow movement half way.
    this.#raiz.scrollTo({ top: 0 });
    if (!paneles) return;
    for (const panel of this.#raiz.querySelectorAll('.panel')) panel.scrollTo({ top: 0, behavior: 'smooth' });
  }
}
