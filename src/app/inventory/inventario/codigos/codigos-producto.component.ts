/*
 * Opens one shared dialog for either of two codes of the product. The QR code is built from ids
 * alone and opens at once. The barcode comes from the product's own fields: a stored one is shown
 * directly, while a missing one is first saved to the product and shown only after the server has
 * accepted it. The modalCodigo signal holds what the dialog shows, and null closes it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { InventarioService } from '../../data/inventario.service';
import { ProductoDetalleStore } from '../detalle/producto-detalle.store';
import { ProductosStore } from '../productos/productos.store';
import { CodigoModalComponent } from './codigo-modal.component';

interface ModalCodigo {
  tipo: 'qr' | 'barcode';
  valor: string;
  titulo: string;
  nota: string;
  nombreArchivo: string;
}

/** The product's codes: a QR to its page in the online catalogue, and its barcode, made when it has none. */
@Component({
  selector: 'app-codigos-producto',
  imports: [BotonDirective, CodigoModalComponent, IconoComponent, TranslatePipe],
  host: { class: 'contents' },
  template: `
    <button type="button" appBoton="secundario" (click)="abrirModalQr()">
      <app-icono nombre="qr_code_2" class="hidden! @medio:inline-flex!" />
      {{ 'INVENTARIO.BTN_GENERATE_QR' | translate }}
    </button>
    <button
      type="button"
      appBoton="secundario"
      [title]="tituloBotonCodigoBarras()"
      [disabled]="!!tituloBotonCodigoBarras()"
      [ocupado]="guardado.ocupado()"
      (click)="abrirModalCodigoBarras()"
    >
      <app-icono nombre="view_week" class="hidden! @medio:inline-flex!" />
      {{
        (guardado.ocupado() ? 'INVENTARIO.SAVING_ELLIPSIS' : 'INVENTARIO.BTN_GENERATE_BARCODE') | translate
      }}
    </button>
    @if (modalCodigo(); as modal) {
      <app-codigo-modal
        [tipo]="modal.tipo"
        [valor]="modal.valor"
        [titulo]="modal.titulo"
        [nota]="modal.nota"
        [nombreArchivo]="modal.nombreArchivo"
        (cerrar)="modalCodigo.set(null)"
      />
    }
  `,
})
export class CodigosProductoComponent {
  readonly #api = inject(InventarioService);
  readonly #productos = inject(ProductosStore);
  readonly #detalle = inject(ProductoDetalleStore);
  readonly #permisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);

  protected readonly modalCodigo = signal<ModalCodigo | null>(null);
  /**
   * Finds the barcode field by its name, as the first one that contains "barra" in upper or lower
   * case, such as "Código de barras". Renaming that field can therefore disable the barcode
   * button.
   */
  readonly #campo = computed(
    () => this.#productos.campos().find(({ nombre }) => /barra/i.test(nombre))?.nombre,
  );
  /**
   * Numbers become text here, so 7501 gives "7501"; a missing field, a missing value and mere
   * spaces all count as no barcode.
   */
  readonly #valor = computed(() => String(this.#detalle.valores()[this.#campo() ?? ''] ?? '').trim());
  /** Why there can be no barcode. */
  protected readonly tituloBotonCodigoBarras = computed(() => {
    // The result is both the button's tooltip and its lock: any text disables the button, and an
    // empty one enables it.
    if (!this.#campo()) return this.#texto('TITLE_BARCODE_NO_FIELD');
    // Showing an existing barcode takes no right; only creating one does, because that changes the
    // product.
    const puede = this.#valor() || this.#permisos.hasPermiso('inv.producto.editar');
    return puede ? '' : this.#texto('TITLE_BARCODE_NO_PERMISO');
  });

  protected readonly guardado = new Envio({
    pide: (valores: Record<string, string>) =>
      this.#api.updateProducto(this.#detalle.inventarioId, this.#detalle.productoId, valores),
    hecho: ({ producto }, valores) => {
      // Hands the saved product to the list's store before the dialog opens.
      this.#productos.guardado(producto);
      // The record sent holds exactly one entry, the barcode, so its first value is the text to
      // draw.
      this.#mostrarBarras(Object.values(valores)[0]!);
    },
    alerta: true,
  });

  protected abrirModalQr(): void {
    const { inventarioId, productoId } = this.#detalle;
    // Uses the origin the app is open at, so a printed code keeps leading to that host.
    this.modalCodigo.set({
      tipo: 'qr',
      valor: `${location.origin}/catalogo/${inventarioId}/producto/${productoId}`,
      titulo: this.#texto('CODE_MODAL_QR_TITLE'),
      nota: this.#texto('CODE_MODAL_QR_HINT'),
      nombreArchivo: 'qr-catalogo-producto.png',
    });
  }

  /**
   * Relies on the button being disabled when there is no barcode field: the assertion on the field
   * name below has nothing else behind it.
   */
  protected abrirModalCodigoBarras(): void {
    if (this.#valor()) this.#mostrarBarras(this.#valor());
    // 13 digits that no other product gets.
    else this.guardado.enviar({ [this.#campo()!]: String(Date.now()) });
  }

  #mostrarBarras(valor: string): void {
    // The value also names the download: 7501 gives codigo-barras-7501.png.
    this.modalCodigo.set({
      tipo: 'barcode',
      valor,
      titulo: this.#texto('CODE_MODAL_BARCODE_TITLE'),
      nota: '',
      nombreArchivo: `codigo-barras-${valor}.png`,
    });
  }

  #texto(clave: string): string {
    return this.#textos.instant(`INVENTARIO.${clave}`) as string;
  }
}
