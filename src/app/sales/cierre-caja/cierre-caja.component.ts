import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { AvisoBreveComponent } from '../../core/ui/aviso-breve.component';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { PestanasComponent } from '../../core/ui/pestanas.component';
import type { Pestana } from '../../core/ui/pestanas.component';
import { VacioComponent } from '../../core/ui/vacio.component';
import { AperturaComponent } from './apertura.component';
import { CierreCajaStore } from './cierre-caja.store';
import { HistorialComponent } from './historial.component';
import { TurnoAbiertoComponent } from './turno-abierto.component';
import { SucursalesComponent } from '../../core/sucursal/sucursales.component';

/** The drawer of a branch: opening a shift, taking cash out, counting at the end, and the shifts before. */
@Component({
  selector: 'cierre-caja-component',
  imports: [
    SucursalesComponent,
    AperturaComponent,
    AvisoBreveComponent,
    AvisoComponent,
    BotonDirective,
    CargandoComponent,
    HistorialComponent,
    IconoComponent,
    PageHeaderComponent,
    PestanasComponent,
    TranslatePipe,
    TurnoAbiertoComponent,
    VacioComponent,
  ],
  providers: [CierreCajaStore],
  templateUrl: './cierre-caja.component.html',
})
export class CierreCajaComponent {
  protected readonly store = inject(CierreCajaStore);
  readonly #textos = inject(TranslateService);
  readonly #permisos = inject(MisPermisosService);

  protected readonly pestanas = computed<Pestana[]>(() => [
    { id: 'turno', titulo: this.#textos.instant('CAJA.CURRENT_SHIFT'), icono: 'point_of_sale' },
    ...(this.#permisos.hasPermiso('caja.ver')
      ? [{ id: 'historial', titulo: this.#textos.instant('CAJA.HISTORY'), icono: 'history' }]
      : []),
  ]);
}
