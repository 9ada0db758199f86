import { Component, inject } from '@angular/core';
import { ProveedorFormaComponent } from './proveedor-forma.component';
import { ProveedorPanelComponent } from './proveedor-panel.component';
import { ProveedoresListaComponent } from './proveedores-lista.component';
import { ProveedoresStore } from './proveedores.store';

/** Whom the company buys from. */
@Component({
  selector: 'app-proveedores',
  imports: [ProveedorFormaComponent, ProveedorPanelComponent, ProveedoresListaComponent],
  providers: [ProveedoresStore],
  template: `
    @if (store.enForma(); as proveedor) {
      <app-proveedor-forma
        [proveedor]="proveedor === 'nuevo' ? null : proveedor"
        (guardado)="store.guardado($event); store.enForma.set(null)"
        (cerrar)="store.enForma.set(null)"
      />
    } @else {
      <app-proveedores-lista />
    }
    @if (store.detalleId(); as id) {
      <app-proveedor-panel [id]="id" (cerrar)="store.detalleId.set(null)" />
    }
  `,
})
export class ProveedoresComponent {
  protected readonly store = inject(ProveedoresStore);
}
