import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EsqueletoComponent } from '../../../core/ui/esqueleto.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { SegmentosComponent } from '../../../core/ui/segmentos.component';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import { VacioComponent } from '../../../core/ui/vacio.component';
import { formatPrecio } from '../productos/productos-reglas';
import { ProductosStore } from '../productos/productos.store';
import { buildAbcRows, partidasDe, totalesAbc } from './abc-reglas';
import type { ClaseAbc, DimensionAbc, FilaAbc } from './abc-reglas';
import { AnalisisStore } from './analisis.store';
import { CriteriosAbcComponent } from './criterios-abc.component';

const COLORES: Record<ClaseAbc, string> = { A: '#10b981', B: '#f59e0b', C: '#94a3b8' };
const IMPACTOS: Record<ClaseAbc, string> = { A: 'HIGH', B: 'MEDIUM', C: 'LOW' };
/** Per cent of the bar that a letter needs. */
const LUGAR_LETRA: Record<ClaseAbc, number> = { A: 10, B: 6, C: 6 };

type Renglon = Partial<FilaAbc> & { posicion: number | null; label: string };

/** Which categories or products hold most of the stock's value. */
@Component({
  selector: 'app-abc',
  imports: [
    BotonDirective,
    CriteriosAbcComponent,
    EsqueletoComponent,
    IconoComponent,
    PermisoDirective,
    SegmentosComponent,
    TABLA,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './abc.component.html',
  host: { class: 'grid grid-cols-[minmax(0,1fr)] gap-4' },
})
export class AbcComponent {
  protected readonly analisis = inject(AnalisisStore);
  protected readonly store = inject(ProductosStore);
  readonly #textos = inject(TranslateService);
  protected readonly showAbcPanel = signal(false);
  protected readonly colores = COLORES;

  protected readonly dimensiones = [
    { id: 'categoria' as DimensionAbc, texto: this.#texto('ABC_BY_CATEGORY'), icono: 'category' },
    { id: 'producto' as DimensionAbc, texto: this.#texto('ABC_BY_PRODUCT'), icono: 'inventory_2' },
  ];
  protected readonly porCategoria = computed(() => this.analisis.abcDimension() === 'categoria');
  protected readonly hasCategoria = computed(() => !this.porCategoria() || !!this.store.leer().categoria);
  protected readonly abcData = computed(() =>
    buildAbcRows(
      partidasDe(this.store.productos.valor(), this.store.leer(), this.analisis.abcDimension()),
      this.analisis.abcCriterioActivo(),
    ),
  );
  protected readonly totales = computed(() => totalesAbc(this.abcData()));

  protected readonly clases = computed(() => {
    const { limiteA, limiteB } = this.analisis.abcCriterioActivo();
    const reglas = { A: `≤ ${limiteA}%`, B: `${limiteA}–${limiteB}%`, C: `> ${limiteB}%` };
    return this.totales().clases.map((clase) => ({
      ...clase,
      nombre: `INVENTARIO.ABC_CLASS_${clase.letra}_NAME`,
      impacto: `INVENTARIO.ABC_IMPACT_${IMPACTOS[clase.letra]}`,
      regla: reglas[clase.letra],
      conLetra: clase.pct > LUGAR_LETRA[clase.letra],
      unidad: this.#unidad(clase.count),
    }));
  });
  /** The rows and, last, their sum. */
  protected readonly renglones = computed((): Renglon[] => {
    const { valorTotal, skus, unidades } = this.totales();
    return [
      ...this.abcData().map((fila, i) => ({ ...fila, posicion: i + 1 })),
      { posicion: null, label: this.#texto('TABLE_TOTAL_LABEL'), skus, unidades, valorTotal },
    ];
  });
  protected readonly columnas = computed((): Columna<Renglon>[] => {
    const porcentaje = (valor?: number) => `${(valor ?? 100).toFixed(1)}%`;
    const titulo = (clave: string) => this.#texto(`TABLE_HEADER_${clave}`);
    const fin = 'fin' as const;
    return [
      { id: 'posicion', titulo: '#', valor: ({ posicion }) => posicion ?? ' ' },
      { id: 'label', titulo: titulo(this.porCategoria() ? 'CATEGORY' : 'PRODUCT'), flexible: true },
      {
        id: 'skus',
        titulo: titulo('SKUS'),
        alineacion: fin,
        valor: ({ skus }) => (this.porCategoria() ? skus : null),
      },
      { id: 'unidades', titulo: titulo('UNITS'), alineacion: fin },
      {
        id: 'valorTotal',
        titulo: titulo('TOTAL_VALUE'),
        alineacion: fin,
        valor: ({ valorTotal }) => this.precio(valorTotal),
      },
      { id: 'porcentaje', titulo: titulo('PCT_INVENTORY') },
      {
        id: 'acumulado',
        titulo: titulo('PCT_ACCUMULATED'),
        alineacion: fin,
        valor: ({ acumulado }) => porcentaje(acumulado),
      },
      { id: 'clase', titulo: titulo('CLASS') },
    ];
  });

  protected readonly claveDe = ({ posicion }: Renglon) => posicion ?? 'total';

  protected precio(valor: number | undefined): string {
    return formatPrecio(valor, this.store.invMoneda());
  }

  #unidad(cuantas: number): string {
    if (this.porCategoria()) return cuantas === 1 ? 'categoría' : this.#texto('ABC_UNIT_CATEGORIES');
    return cuantas === 1 ? 'producto' : this.#texto('ABC_UNIT_PRODUCTS');
  }

  #texto(clave: string): string {
    return this.#textos.instant(`INVENTARIO.${clave}`) as string;
  }
}
