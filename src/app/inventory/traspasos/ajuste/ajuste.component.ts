/*
 * Gives the stock correction template its two stores and a naming function, and holds no state
 * itself. AjusteStore is not provided here, so an injector further up must supply it, and typed
 * changes last no longer than that instance.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../../../core/ui/icono.component';
import { RotuloComponent } from '../../../core/ui/rotulo.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { nombreInventario } from '../traspaso-reglas';
import { TraspasosStore } from '../traspasos.store';
import { AjusteStore } from './ajuste.store';
import { ProductosAjusteComponent } from './productos-ajuste.component';

/** Corrects the stock of single products: an inventory opened as a report, or all its products by name. */
@Component({
  selector: 'app-ajuste-inventario',
  imports: [IconoComponent, ProductosAjusteComponent, RotuloComponent, SeccionComponent, TranslatePipe],
  templateUrl: './ajuste.component.html',
})
export class AjusteComponent {
  protected readonly traspasos = inject(TraspasosStore);
  protected readonly store = inject(AjusteStore);
  /**
   * Templates reach class members, not imported functions, hence this field.
   */
  protected readonly nombreDe = nombreInventario;
}
