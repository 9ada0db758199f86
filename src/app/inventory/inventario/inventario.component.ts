import { Component, inject } from '@angular/core';
import { ImagenAmpliadaComponent } from './imagen-ampliada.component';
import { ImportarExcelInventarioComponent } from './importar/importar-excel-inventario.component';
import { InventarioStore } from './inventario.store';
import { InventariosListaComponent } from './inventarios-lista/inventarios-lista.component';
import { OpcionesCatalogoService } from './producto-forma/opciones-catalogo.service';
import { InventarioAbiertoComponent } from './productos/inventario-abierto.component';

/** A branch's inventories, and the products of the one that is open. */
@Component({
  selector: 'inventario-component',
  imports: [
    ImagenAmpliadaComponent,
    ImportarExcelInventarioComponent,
    InventarioAbiertoComponent,
    InventariosListaComponent,
  ],
  providers: [InventarioStore, OpcionesCatalogoService],
  templateUrl: './inventario.component.html',
  host: { class: 'block' },
})
export class InventarioComponent {
  protected readonly store = inject(InventarioStore);
}
