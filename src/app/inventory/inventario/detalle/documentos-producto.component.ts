/*
 * Places the file list of the product in a section and ties it to ProductoDetalleStore, which owns
 * the list that uploads and deletions write to.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { ArchivosProductoComponent } from '../archivos/archivos-producto.component';
import { ProductoDetalleStore } from './producto-detalle.store';

@Component({
  selector: 'app-documentos-producto',
  imports: [ArchivosProductoComponent, SeccionComponent, TranslatePipe],
  template: `
    <app-seccion [titulo]="'INVENTARIO.DETAIL_DOCS_LABEL' | translate">
      <app-archivos-producto
        publicables
        [inventarioId]="detalle.inventarioId"
        [productoId]="detalle.productoId"
        [archivos]="detalle.archivos"
        [permisos]="permisos"
      />
    </app-seccion>
  `,
})
export class DocumentosProductoComponent {
  protected readonly detalle = inject(ProductoDetalleStore);
  /**
   * Replaces the default of the file list, where one right covers both classes. These apply to
   * uploading only; deleting still asks for inv.producto.editar.
   */
  protected readonly permisos = {
    imagen: 'inv.producto.imagen.subir',
    documento: 'inv.producto.documento.subir',
  };
}
