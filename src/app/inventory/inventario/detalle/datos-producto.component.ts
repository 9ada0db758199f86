/*
 * Lists the product's fields as text and lets the tax code for invoices be edited. Field
 * definitions come from ProductosStore, the values and the analysis from ProductoDetalleStore. The
 * code is edited in a local copy, sent together with the minimum stock, and written back into the
 * loaded analysis after success.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EmpresaContextService } from '../../../core/empresa/empresa-context.service';
import { Envio } from '../../../core/http/envio';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { SatCatalogoPickerComponent } from '../../../core/referencias/sat-catalogo-picker.component';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { CampoComponent } from '../../../core/ui/campo.component';
import { MiniaturaComponent } from '../../../core/ui/miniatura.component';
import { pasajero } from '../../../core/ui/pasajero';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { categoriasDe } from '../../data/campos-producto';
import { InventarioService } from '../../data/inventario.service';
import { InventarioStore } from '../inventario.store';
import { formatValue } from '../productos/productos-reglas';
import { ProductosStore } from '../productos/productos.store';
import { GuardarAparteComponent } from './guardar-aparte.component';
import { ProductoDetalleStore } from './producto-detalle.store';

/** All fields of the product, and what an invoice says about it. */
@Component({
  selector: 'app-datos-producto',
  imports: [
    AvisoComponent,
    CampoComponent,
    GuardarAparteComponent,
    MiniaturaComponent,
    SatCatalogoPickerComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './datos-producto.component.html',
  host: { class: 'grid items-start gap-4 @ancho:grid-cols-[minmax(0,1fr)_22rem]' },
})
export class DatosProductoComponent {
  readonly #api = inject(InventarioService);
  protected readonly detalle = inject(ProductoDetalleStore);
  protected readonly inventarios = inject(InventarioStore);
  readonly #productos = inject(ProductosStore);
  readonly #permisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);

  protected readonly esMexico = inject(EmpresaContextService).esMexico;
  protected readonly puedeEditar = computed(() => this.#permisos.hasPermiso('inv.producto.editar'));
  /**
   * Follows the order of the inventory's field definitions, looking up each value by the field's
   * name. A field without a value still gets its row.
   */
  protected readonly datos = computed(() =>
    this.#productos.campos().map(({ id, nombre, tipo }) => {
      const valor = this.detalle.valores()[nombre];
      let texto = formatValue(valor, tipo);
      // Replaces the general format for lists: two categories A and B read "A, B", and a list that
      // yields none reads "—".
      if (Array.isArray(valor)) texto = categoriasDe(valor).join(', ') || '—';
      // Comes last and so wins over the formats above; a missing value reads as no.
      if (tipo === 'booleano') texto = this.#textos.instant(`INVENTARIO.BOOL_${valor ? 'YES' : 'NO'}`);
      return { id, nombre, texto, esImagen: /imagen/i.test(nombre) };
    }),
  );
  /**
   * Looks under two field names, and the second counts only if the first is null or undefined.
   * With just "Unidad" set to "kg" the result is "kg"; with neither it is "—".
   */
  protected readonly unidad = computed(() => {
    const valores = this.detalle.valores();
    return String(valores['Unidad de medida'] ?? valores['Unidad'] ?? '') || '—';
  });

  /**
   * An editable copy that starts again from the analysis whenever that changes, including after
   * the update in hecho below.
   */
  protected readonly clave = linkedSignal(() => this.detalle.analisis.valor()?.clave_prod_serv ?? '');
  protected readonly guardado = pasajero<true>(2500);
  protected readonly guardarFiscal = new Envio({
    pide: (datos: { clave_prod_serv: string; stock_minimo: number }) =>
      this.#api.updateDatosExtraProducto(this.detalle.inventarioId, this.detalle.productoId, datos),
    hecho: (_, { clave_prod_serv }) => {
      this.guardado.mostrar(true);
      // Patches the code that was sent into the analysis instead of reading it all again; the
      // minimum went back unchanged. If no analysis is loaded by then, the value stays as it is.
      this.detalle.analisis.valor.update((analisis) => analisis && { ...analisis, clave_prod_serv });
    },
    fallo: 'INVENTARIO.ERROR_SAVE_GENERIC',
  });

  /** Both values travel together: without the analysis the other one isn't known, and would be wiped. */
  protected guardar(): void {
    const analisis = this.detalle.analisis.valor();
    if (!analisis) return;
    // Trimmed before sending, so the field also shows the trimmed code once it is saved.
    const clave_prod_serv = this.clave().trim();
    this.guardarFiscal.enviar({ clave_prod_serv, stock_minimo: analisis.stock_minimo ?? 0 });
  }
}
