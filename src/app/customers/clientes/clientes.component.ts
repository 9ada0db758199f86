/*
 * Switches between form, detail and list according to two signals of the store. The form wins over
 * the detail, and the list shows when neither is set.
 */
import { Component, computed, inject } from '@angular/core';
import { ClienteFormComponent } from './cliente-form/cliente-form.component';
import { ClientesListaComponent } from './clientes-lista.component';
import { ClientesStore } from './clientes.store';
import { ClienteDetalleComponent } from './detalle/cliente-detalle.component';

/** Who buys, what they owe and how to reach them. */
@Component({
  selector: 'app-clientes',
  imports: [ClienteDetalleComponent, ClienteFormComponent, ClientesListaComponent],
  providers: [ClientesStore],
  template: `
    @if (store.enForma(); as cliente) {
      <app-cliente-form
        [cliente]="cliente === 'nuevo' ? null : cliente"
        (guardado)="store.guardado($event); store.enForma.set(null)"
        (cerrar)="store.cerrarForma()"
      />
    } @else {
      <!-- Each customer gets a detail of his own: nothing typed for one is sent to the next. -->
      @for (id of abiertos(); track id) {
        <app-cliente-detalle [clienteId]="id" (close)="store.cerrarDetalle()" />
      } @empty {
        <app-clientes-lista />
      }
    }
  `,
})
export class ClientesComponent {
  /**
   * Provided by this component, so the three views share one store, and it goes when the component
   * goes.
   */
  protected readonly store = inject(ClientesStore);
  protected readonly abiertos = computed(() => {
    const id = this.store.clienteDetalleId();
    return id ? [id] : [];
  });
}
