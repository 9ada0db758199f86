import { DatePipe } from '@angular/common';
import { Component, computed, inject, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import type { Venta } from '../../data/venta';
import { EstadoVentaComponent } from '../estado-venta.component';
import { VentasStore } from '../ventas.store';
import { CifrasHoyComponent } from './cifras-hoy.component';
import { FiltrosVentasComponent } from './filtros-ventas.component';
import { VentasListaStore } from './ventas-lista.store';

/** The sales with today's figures and filters. */
@Component({
  selector: 'app-ventas-lista',
  imports: [
    BotonDirective,
    CifrasHoyComponent,
    DatePipe,
    DineroPipe,
    EstadoVentaComponent,
    FiltrosVentasComponent,
    IconoComponent,
    PageHeaderComponent,
    PermisoDirective,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './ventas-lista.component.html',
})
export class VentasListaComponent {
  readonly nuevaVenta = output();
  readonly abrirCaja = output();
  readonly #textos = inject(TranslateService);
  protected readonly permisos = inject(MisPermisosService);
  protected readonly store = inject(VentasStore);
  protected readonly lista = inject(VentasListaStore).lista;

  protected readonly primeraCarga = computed(
    () => this.store.ventas.cargando() && !this.store.ventas.valor().length,
  );
  protected readonly columnas: Columna<Venta>[] = [
    { id: 'folio', titulo: this.#textos.instant('VENTAS.FOLIO') },
    { id: 'created_at', titulo: this.#textos.instant('VENTAS.DATE') },
    { id: 'nombre_cliente', titulo: this.#textos.instant('VENTAS.CUSTOMER'), flexible: true },
    { id: 'estado', titulo: this.#textos.instant('VENTAS.STATE') },
    { id: 'total', titulo: this.#textos.instant('VENTAS.TOTAL'), alineacion: 'fin' },
    { id: 'ver', titulo: '', alineacion: 'fin' },
  ];
  protected readonly vacio = {
    icono: 'point_of_sale',
    titulo: this.#textos.instant('VENTAS.NO_RESULTS'),
    sinCoincidencias: this.#textos.instant('VENTAS.NO_RESULTS'),
  };
}
