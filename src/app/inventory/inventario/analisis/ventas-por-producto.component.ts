/*
 * Reads the sales per product for the range of days in AnalisisStore and derives four charts and
 * the columns of a table from them. Typed dates stay in two local signals until buscar copies them
 * to the shared range, while setRangoRapido writes that range directly. The reading takes its
 * parameters from the range, and the two date fields start again from it whenever it is set.
 * Because the store holds the range, it doesn't depend on this component staying alive.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { ChartData, ChartOptions } from 'chart.js';
import { lectura } from '../../../core/http/lectura';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { ChartComponent, PALETA_GRAFICAS } from '../../../core/ui/chart.component';
import { FechaPickerComponent } from '../../../core/ui/fecha-picker.component';
import { formatFecha, hoyLocal } from '../../../core/ui/formatos';
import { IconoComponent } from '../../../core/ui/icono.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { SegmentosComponent } from '../../../core/ui/segmentos.component';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import { VacioComponent } from '../../../core/ui/vacio.component';
import type { FilaVentaProducto, VentasPorProducto } from '../../data/analisis-producto';
import { InventarioService } from '../../data/inventario.service';
import { InventarioStore } from '../inventario.store';
import { formatPrecio } from '../productos/productos-reglas';
import { ProductosStore } from '../productos/productos.store';
import { AnalisisStore, haceDias } from './analisis.store';

/**
 * The id doubles as the number of days to go back, kept as text: '7' is turned into haceDias(7)
 * both when the preset is chosen and when it is recognised.
 */
const PRESETS = [
  { id: '1', texto: '1 día' },
  { id: '7', texto: '1 semana' },
  { id: '30', texto: '1 mes' },
  { id: '90', texto: '3 meses' },
  { id: '180', texto: '6 meses' },
  { id: '365', texto: '1 año' },
];
const EN_GRAFICA = 10;

/** What each product of the inventory sold in a range of days. */
@Component({
  selector: 'app-ventas-por-producto',
  imports: [
    AvisoComponent,
    BotonDirective,
    ChartComponent,
    FechaPickerComponent,
    IconoComponent,
    SeccionComponent,
    SegmentosComponent,
    TABLA,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './ventas-por-producto.component.html',
  host: { class: 'grid grid-cols-[minmax(0,1fr)] gap-4' },
})
export class VentasPorProductoComponent {
  readonly #api = inject(InventarioService);
  readonly #analisis = inject(AnalisisStore);
  readonly #productos = inject(ProductosStore);
  readonly #textos = inject(TranslateService);
  readonly #sucursalActiva = inject(InventarioStore).sucursalActiva;
  /** Sales are added up in the branch's currency, whatever the inventory's prices are in. */
  readonly #moneda = computed(() => this.#sucursalActiva()?.moneda || 'MXN');

  /** What is typed; it counts once it is searched for. */
  protected readonly filtroInicio = linkedSignal(() => this.#analisis.rangoVentas().inicio);
  protected readonly filtroFin = linkedSignal(() => this.#analisis.rangoVentas().fin);
  protected readonly presets = PRESETS;
  /**
   * Compares the typed dates, not the searched ones, so a preset can light up before buscar runs.
   * The end has to be today: seven days that end yesterday match no preset.
   */
  protected readonly presetActivo = computed(
    () =>
      PRESETS.find(
        ({ id }) => this.filtroInicio() === haceDias(Number(id)) && this.filtroFin() === hoyLocal(),
      )?.id ?? '',
  );

  /**
   * The inventory comes from ProductosStore and the dates from the shared range. The initial value
   * is an empty object, which is why the code below falls back to an empty list for both
   * por_producto and por_dia.
   */
  protected readonly ventas = lectura<{ inicio: string; fin: string }, VentasPorProducto>({
    de: () => this.#analisis.rangoVentas(),
    pide: ({ inicio, fin }) => this.#api.getVentasPorProducto(this.#productos.id, inicio, fin),
    inicial: {},
  });
  protected readonly porProducto = computed(() => this.ventas.valor().por_producto ?? []);

  protected readonly sinLeyenda: ChartOptions = { plugins: { legend: { display: false } } };
  protected readonly conNombresCortos: ChartOptions = {
    ...this.sinLeyenda,
    scales: {
      x: {
        ticks: {
          // Has to be a method and not an arrow function, because Chart.js passes the axis as
          // this, and getLabelForValue lives there. A name of 16 characters stays whole; one of 17
          // is cut to its first 15 plus the ellipsis. Only the axis is shortened, as the chart's
          // labels keep the full name.
          callback(lugar) {
            const nombre = this.getLabelForValue(Number(lugar));
            return nombre.length > 16 ? `${nombre.slice(0, 15).trim()}…` : nombre;
          },
        },
      },
    },
  };
  protected readonly graficas = computed(() => {
    // Takes the first ten rows as they were delivered. Nothing is sorted here, so the order of the
    // answer decides which products appear, and both bar charts show the same ones.
    const mejores = this.porProducto().slice(0, EN_GRAFICA);
    const dias = this.ventas.valor().por_dia ?? [];
    // Builds one bar per product; the colours start over when there are more bars than entries in
    // the palette.
    const barras = (label: string, clave: 'valor_total' | 'cantidad_total'): ChartData => ({
      labels: mejores.map(({ nombre }) => nombre),
      datasets: [
        {
          label,
          data: mejores.map((fila) => fila[clave]),
          backgroundColor: mejores.map((_, i) => PALETA_GRAFICAS[i % PALETA_GRAFICAS.length]),
        },
      ],
    });
    // The colour must be a six-digit hex value, because 33 is appended as its alpha: 0x33 is 51 of
    // 255, so the area is filled at 20 %. Points are drawn for up to 60 days; from 61 on only the
    // line remains.
    const linea = (label: string, clave: 'valor_total' | 'cantidad_total', color: string): ChartData => ({
      labels: dias.map(({ fecha }) => formatFecha(fecha)),
      datasets: [
        {
          label,
          data: dias.map((dia) => dia[clave]),
          borderColor: color,
          backgroundColor: `${color}33`,
          fill: true,
          tension: 0.3,
          pointRadius: dias.length > 60 ? 0 : 2,
        },
      ],
    });
    // Returns only the translation key, unlike the helper of the same name in columnas, which
    // returns the translated text.
    const titulo = (clave: string) => `INVENTARIO.VENTAS_PRODUCTO_TITLE_${clave}`;
    const [valor, cantidad] = ['Ventas', 'Unidades vendidas'];
    return [
      { titulo: titulo('TOP'), type: 'bar', data: barras(valor, 'valor_total') },
      { titulo: titulo('CANTIDAD_TOP'), type: 'bar', data: barras(cantidad, 'cantidad_total') },
      { titulo: titulo('DIA'), type: 'line', data: linea(valor, 'valor_total', PALETA_GRAFICAS[1]) },
      {
        titulo: titulo('CANTIDAD_DIA'),
        type: 'line',
        data: linea(cantidad, 'cantidad_total', PALETA_GRAFICAS[2]),
      },
    ];
  });

  protected readonly columnas = computed((): Columna<FilaVentaProducto>[] => {
    const titulo = (clave: string) =>
      this.#textos.instant(`INVENTARIO.VENTAS_PRODUCTO_COL_${clave}`) as string;
    return [
      { id: 'nombre', titulo: titulo('PRODUCTO'), flexible: true },
      { id: 'cantidad_total', titulo: titulo('CANTIDAD'), alineacion: 'fin' },
      {
        id: 'valor_total',
        titulo: titulo('TOTAL'),
        alineacion: 'fin',
        // Formats at the moment of the call, so the amount follows the currency of the branch
        // active by then.
        valor: ({ valor_total }) => this.precio(valor_total),
      },
      { id: 'transacciones', titulo: titulo('TRANSACCIONES'), alineacion: 'fin' },
    ];
  });

  protected setRangoRapido(dias: string): void {
    this.#analisis.rangoVentas.set({ inicio: haceDias(Number(dias)), fin: hoyLocal() });
  }

  protected buscar(): void {
    // Sets a new object, which the signal takes as a change even when both dates are the same as
    // before.
    this.#analisis.rangoVentas.set({ inicio: this.filtroInicio(), fin: this.filtroFin() });
  }

  protected precio(valor: number): string {
    return formatPrecio(valor, this.#moneda());
  }
}
