import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { DialogoComponent } from '../../core/ui/dialogo.component';
import { DatoComponent, FichaComponent } from '../../core/ui/ficha.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { TABLA } from '../../core/ui/tabla';
import type { Proveedor } from '../data/proveedor';
import { ProveedorService } from '../data/proveedor.service';
import { EstadoOrdenComponent } from '../estado-orden.component';
import { DatosFiscalesComponent } from './datos-fiscales.component';

/** A supplier's data and what he has sold us. */
@Component({
  selector: 'app-proveedor-panel',
  imports: [
    AvisoComponent,
    CargandoComponent,
    BotonDirective,
    DatoComponent,
    DatosFiscalesComponent,
    DialogoComponent,
    EstadoOrdenComponent,
    FichaComponent,
    IconoComponent,
    SeccionComponent,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './proveedor-panel.component.html',
})
export class ProveedorPanelComponent {
  readonly #api = inject(ProveedorService);
  protected readonly nav = inject(ReporteNavService);

  readonly id = input.required<string>();
  readonly cerrar = output();

  protected readonly detalle = lectura({
    de: () => this.id(),
    pide: (id) => this.#api.getOneProveedor(id).pipe(map((r): Proveedor | null => r.proveedor)),
    inicial: null,
  });
  protected readonly articulos = lectura({
    de: () => this.id(),
    pide: (id) => this.#api.getArticulosProveedor(id).pipe(map((r) => r.articulos)),
    inicial: [],
  });

  readonly #textos = inject(TranslateService);
  protected readonly vacio = {
    icono: 'shopping_cart',
    titulo: this.#textos.instant('PROVEEDORES.EMPTY_ARTICULOS') as string,
  };
}
