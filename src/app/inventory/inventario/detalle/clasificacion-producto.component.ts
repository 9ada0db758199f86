/*
 * Shows the analysis of a product and lets the minimum stock be changed. The analysis lives in
 * ProductoDetalleStore; this component edits a local copy of its minimum, sends it, and has the
 * analysis read again after success. The new reading then resets the copy.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { CifraComponent, CifrasComponent } from '../../../core/ui/cifras.component';
import { EsqueletoComponent } from '../../../core/ui/esqueleto.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import { pasajero } from '../../../core/ui/pasajero';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { InventarioService } from '../../data/inventario.service';
import { GuardarAparteComponent } from './guardar-aparte.component';
import { ProductoDetalleStore } from './producto-detalle.store';

/** How the product sells, how long it lasts and whether to buy more. */
@Component({
  selector: 'app-clasificacion-producto',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    CifraComponent,
    CifrasComponent,
    EsqueletoComponent,
    GuardarAparteComponent,
    NumeroEntradaComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './clasificacion-producto.component.html',
})
export class ClasificacionProductoComponent {
  readonly #api = inject(InventarioService);
  readonly #permisos = inject(MisPermisosService);
  protected readonly detalle = inject(ProductoDetalleStore);
  protected readonly puedeEditar = computed(() => this.#permisos.hasPermiso('inv.producto.editar'));

  /**
   * Can be edited freely, but starts again from the stored minimum whenever the analysis changes,
   * which discards anything typed and not saved. Without an analysis or a minimum it is 0.
   */
  protected readonly minimo = linkedSignal(() => this.detalle.analisis.valor()?.stock_minimo ?? 0);
  protected readonly guardado = pasajero<true>(2500);
  protected readonly guardarStockMinimo = new Envio({
    pide: (datos: { clave_prod_serv: string; stock_minimo: number }) =>
      this.#api.updateDatosExtraProducto(this.detalle.inventarioId, this.detalle.productoId, datos),
    hecho: () => {
      this.guardado.mostrar(true);
      // Figures and recommendation follow the new minimum.
      this.detalle.analisis.recargar();
    },
    fallo: 'INVENTARIO.ERROR_SAVE_GENERIC',
  });

  protected guardar(): void {
    const analisis = this.detalle.analisis.valor();
    // Without the analysis the product's clave_prod_serv isn't known, and the request below would
    // send a blank one in its place.
    if (!analisis) return;
    // The request carries both values, so the one not edited here goes back as it was read. A null
    // minimum is sent as 0.
    this.guardarStockMinimo.enviar({
      clave_prod_serv: analisis.clave_prod_serv ?? '',
      stock_minimo: this.minimo() ?? 0,
    });
  }
}
