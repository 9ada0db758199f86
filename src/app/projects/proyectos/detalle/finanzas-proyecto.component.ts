/*
 * Shows a project's financial summary with its linked sales and purchase orders, and offers to
 * link more. Both kinds are brought to the same shape, so that one template can draw either list
 * and one panel can search and link either kind. The amounts of the summary come ready in resumen;
 * only the sign of the margin is split off here. After a link the store is asked to refresh the
 * project.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AvanceComponent } from '../../../core/ui/avance.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { RenglonComponent } from '../../../core/ui/renglon.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { ProyectoDetalle, ResumenFinanciero } from '../../data/proyecto';
import { ProyectosService } from '../../data/proyectos.service';
import { ProyectosStore } from '../proyectos.store';
import { VincularComponent } from './vincular.component';

/**
 * Built once for all calls, as creating a formatter costs far more than using it. Amounts are
 * rounded to whole pesos: 1234.5 reads "$1,235".
 */
const PESOS = new Intl.NumberFormat('es-MX', {
  style: 'currency',
  currency: 'MXN',
  maximumFractionDigits: 0,
});

/** "recibida_parcial" reads "Recibida parcial". */
const conMayuscula = (estado: string): string =>
  estado.charAt(0).toUpperCase() + estado.slice(1).replaceAll('_', ' ');

/** What the project earns, with the sales and purchases behind it. */
@Component({
  selector: 'app-finanzas-proyecto',
  imports: [
    AvanceComponent,
    BotonDirective,
    DineroPipe,
    IconoComponent,
    PermisoDirective,
    RenglonComponent,
    SeccionComponent,
    TranslatePipe,
    VincularComponent,
  ],
  templateUrl: './finanzas-proyecto.component.html',
  styleUrl: './finanzas-proyecto.component.css',
})
export class FinanzasProyectoComponent {
  readonly proyecto = input.required<ProyectoDetalle>();
  readonly resumen = input.required<ResumenFinanciero>();
  readonly #api = inject(ProyectosService);
  readonly #store = inject(ProyectosStore);

  protected readonly pesos = (monto: number): string => PESOS.format(monto);
  /**
   * A margin of exactly 0 counts as a gain.
   */
  protected readonly gana = computed(() => this.resumen().margen >= 0);
  /**
   * Without its sign, which gana tells: a margin of -1500 gives 1500 here and false there.
   */
  protected readonly ganancia = computed(() => Math.abs(this.resumen().margen));

  /**
   * A missing list counts as empty. A sale without a customer gets a translation key as its name,
   * an order without a supplier a plain dash, so names have to pass through translation before
   * they are shown.
   */
  protected readonly listas = computed(() => [
    {
      titulo: 'PROYECTOS.SALES',
      icono: 'receipt_long',
      filas: (this.proyecto().ventas ?? []).map(({ nombre_cliente: nombre, estado, ...venta }) => ({
        ...venta,
        nombre: nombre ?? 'PROYECTOS.PUBLIC',
        estado: conMayuscula(estado),
      })),
    },
    {
      titulo: 'PROYECTOS.PURCHASE_ORDERS',
      icono: 'shopping_cart',
      filas: (this.proyecto().ordenes_compra ?? []).map(({ nombre_proveedor: nombre, estado, ...orden }) => ({
        ...orden,
        nombre: nombre ?? '—',
        estado: conMayuscula(estado),
      })),
    },
  ]);
  /**
   * True only when sales and orders are both empty.
   */
  protected readonly sinDocumentos = computed(() => this.listas().every(({ filas }) => !filas.length));

  protected readonly showLinkVentaPanel = signal(false);
  protected readonly showLinkOCPanel = signal(false);
  /**
   * The same pair of functions as in compras: busca gives rows that have a nombre, vincula links
   * the one with that id. Being arrow functions, they keep this when handed to another component,
   * and they read the project's id only when called.
   */
  protected readonly ventas = {
    busca: (texto: string) =>
      this.#api
        .getVentasDisponibles(texto)
        .pipe(
          map((r) => r.ventas.map((una) => ({ ...una, nombre: una.nombre_cliente ?? 'PROYECTOS.PUBLIC' }))),
        ),
    vincula: (id: string) => this.#api.linkVenta(this.proyecto().id, id),
  };
  protected readonly compras = {
    busca: (texto: string) =>
      this.#api
        .getOCsDisponibles(texto)
        .pipe(map((r) => r.ocs.map((una) => ({ ...una, nombre: una.nombre_proveedor ?? '—' })))),
    vincula: (id: string) => this.#api.linkOC(this.proyecto().id, id),
  };

  /**
   * The answer to linking is untyped and nothing is taken from it, so lists and summary have to
   * come from a refresh.
   */
  protected vinculada(): void {
    this.#store.refrescar(this.proyecto().id);
  }
}
