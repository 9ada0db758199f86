import { Component, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { EnviarDocumentoComponent } from '../../core/pdf/enviar-documento.component';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { LectorCodigosService } from '../line-editor/lector-codigos.service';
import { AccionesCotizacionStore } from './acciones-cotizacion.store';
import { CotizacionDetalleComponent } from './cotizacion-detalle/cotizacion-detalle.component';
import { CotizacionFormComponent } from './cotizacion-form/cotizacion-form.component';
import { CotizacionesListaComponent } from './cotizaciones-lista.component';
import { CotizacionesStore } from './cotizaciones.store';

/** Quotes: the list, the editor that writes one, and the detail that follows it up. */
@Component({
  selector: 'app-cotizaciones',
  imports: [
    AvisoComponent,
    CotizacionDetalleComponent,
    CotizacionFormComponent,
    CotizacionesListaComponent,
    EnviarDocumentoComponent,
    TranslatePipe,
  ],
  providers: [AccionesCotizacionStore, CotizacionesStore],
  templateUrl: './cotizaciones.component.html',
  host: { class: 'block has-[.pantalla-completa]:h-full' },
})
export class CotizacionesComponent {
  protected readonly store = inject(CotizacionesStore);
  protected readonly acciones = inject(AccionesCotizacionStore);

  constructor() {
    // A barcode reader types into whatever has the focus: while nobody wants its codes, they press nothing.
    inject(LectorCodigosService).codigos.pipe(takeUntilDestroyed()).subscribe();
    const nav = inject(ReporteNavService);
    effect(() => {
      const id = nav.pendingCotizacionId();
      if (id === null) return;
      nav.pendingCotizacionId.set(null);
      untracked(() => this.store.openDetail({ id }));
    });
  }
}
