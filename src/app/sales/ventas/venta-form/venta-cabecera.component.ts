import { DatePipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SucursalContextService } from '../../../core/sucursal/sucursal-context.service';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { CajaDialogosStore } from '../caja-dialogos.store';
import { TurnoStore } from '../turno.store';
import { VentaFormStore } from '../venta-form.store';
import { VentasStore } from '../ventas.store';

/** Where the sale is made: branch, its cash shift, currency. */
@Component({
  selector: 'app-venta-cabecera',
  imports: [BotonDirective, DatePipe, FechaPipe, IconoComponent, PageHeaderComponent, TranslatePipe],
  templateUrl: './venta-cabecera.component.html',
  host: { class: 'block' },
})
export class VentaCabeceraComponent {
  protected readonly store = inject(VentasStore);
  protected readonly form = inject(VentaFormStore);
  protected readonly turno = inject(TurnoStore);
  protected readonly caja = inject(CajaDialogosStore);

  protected readonly mostrarSelectorSucursalForm = computed(() => !this.#fija());
  /** The chosen branch stays in the list when its shift has just been closed. */
  protected readonly opciones = computed(() => {
    const elegida = this.form.formSucursalId();
    const abiertas = this.store.sucursalesParaVenta();
    return this.store.sucursales().filter((una) => una.id === elegida || abiertas.includes(una));
  });
  readonly #fija = inject(SucursalContextService).sucursalFija;
}
