import {
  Component,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  untracked,
  viewChildren,
} from '@angular/core';
import type { ElementRef, WritableSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of } from 'rxjs';
import { CatalogosService } from '../../core/referencias/catalogos.service';
import type { UnidadMedida } from '../../core/referencias/catalogos';
import { DineroPipe } from '../../core/ui/formatos.pipes';
import { IconoComponent } from '../../core/ui/icono.component';
import { pasajero } from '../../core/ui/pasajero';
import { redondearCentavos } from '../../core/ui/monto';
import { ajustarCantidad, recalcularLinea, stockDe } from './cantidades';
import type { Cambio } from './cantidades';
import { LineaDetalleComponent } from './linea-detalle.component';
import { esLegible } from './line-totals';
import type { LineaDocumento } from './linea-documento';

const sinNombre = ({ tipo, nombre }: LineaDocumento) => tipo === 'servicio' && !nombre;

/** Shows and edits the lines of the document being written; the list itself belongs to the host. */
@Component({
  selector: 'app-lineas-resumen',
  imports: [DineroPipe, IconoComponent, LineaDetalleComponent, TranslatePipe],
  templateUrl: './lineas-resumen.component.html',
  host: { class: 'flex flex-col' },
})
export class LineasResumenComponent {
  readonly lineasSignal = input.required<WritableSignal<LineaDocumento[]>>();
  readonly moneda = input('MXN');
  readonly showDescuento = input(true);
  /** Locks the discount for users without this permission. */
  readonly permisoDescuento = input<string>();
  readonly disabled = input(false);
  readonly limitarStock = input(true);

  protected readonly esLegible = esLegible;
  protected readonly stockError = pasajero<{ stock: number; nombre: string }>(3000);
  /** The last line first, so that one just added shows on top. */
  protected readonly lineasParaMostrar = computed(() =>
    this.lineasSignal()()
      .map((linea, indice) => ({ linea, indice }))
      .reverse(),
  );
  protected readonly total = computed(() =>
    redondearCentavos(this.lineasSignal()().reduce((suma, linea) => suma + linea._total_linea, 0)),
  );
  /**
   * Index of the expanded line; it follows its line when another one is removed, here or in the product grid. A new
   * service opens by itself: it has neither name nor price yet.
   */
  protected readonly expandido = linkedSignal<LineaDocumento[], number | null>({
    source: () => this.lineasSignal()(),
    computation: (lineas, previo) => {
      const expandido = previo?.value ?? null;
      if (lineas.length > (previo?.source.length ?? 0) && sinNombre(lineas.at(-1)!)) return lineas.length - 1;
      if (!previo || expandido === null || lineas.length >= previo.source.length) return expandido;
      const quitada = previo.source.findIndex((linea, i) => linea !== lineas[i]);
      if (quitada === expandido || lineas.length === 0) return null;
      return quitada < expandido ? expandido - 1 : expandido;
    },
  });

  readonly #unidades = toSignal(
    inject(CatalogosService)
      .getUnidadesMedida()
      .pipe(
        map(({ unidades }) => unidades),
        catchError(() => of<UnidadMedida[]>([])),
      ),
    { initialValue: [] },
  );

  private readonly nombres = viewChildren<ElementRef<HTMLInputElement>>('nombre');

  constructor() {
    let habia = 0;
    afterRenderEffect(() => {
      const lineas = this.lineasSignal()();
      const nueva = lineas.length > habia && sinNombre(lineas.at(-1)!);
      habia = lineas.length;
      if (nueva) untracked(this.nombres)[0]?.nativeElement.focus();
    });
  }

  protected ajustarCantidad(indice: number, paso: 1 | -1): void {
    const lineas = this.lineasSignal()();
    this.#aplicar(indice, ajustarCantidad(lineas, indice, paso, this.#stock(indice), this.showDescuento()));
  }

  /** After a change of the line's price, discount, VAT rate or unit. */
  protected recalcLinea(indice: number, cambios: Partial<LineaDocumento>): void {
    const lineas = this.lineasSignal()();
    const linea = { ...lineas[indice]!, ...cambios };
    // A price agreed upon outlives a change of currency, which starts from the price that the line came with.
    if (cambios.precio_unitario) {
      linea._precio_original = cambios.precio_unitario;
      linea._moneda_origen = this.moneda();
    }
    const cambiadas = lineas.with(indice, linea);
    this.#aplicar(
      indice,
      recalcularLinea(cambiadas, indice, this.#stock(indice), this.showDescuento(), this.#unidades()),
    );
  }

  protected removeLinea(indice: number): void {
    this.lineasSignal().update((lineas) => lineas.toSpliced(indice, 1));
  }

  protected toggleExpand(indice: number): void {
    this.expandido.update((expandido) => (expandido === indice ? null : indice));
  }

  #stock(indice: number): number | null {
    return this.limitarStock() ? stockDe(this.lineasSignal()()[indice]!) : null;
  }

  #aplicar(indice: number, { lineas, soloHay }: Cambio): void {
    if (soloHay !== undefined)
      this.stockError.mostrar({ stock: soloHay, nombre: this.lineasSignal()()[indice]!.nombre });
    this.lineasSignal().set(lineas);
  }
}
