/*
 * Frames the transfers screen: a header, the tabs and the view chosen by `vista` in
 * `TraspasosStore`. The three stores are provided here, so they are shared by the views below and
 * live as long as the screen. Changing tab destroys the view being left, yet a half-made transfer
 * survives in its store. `NuevoTraspasoStore` itself injects `TraspasosStore`, so the latter must
 * stay provided here or above.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { PestanasComponent } from '../../core/ui/pestanas.component';
import { AjusteComponent } from './ajuste/ajuste.component';
import { AjusteStore } from './ajuste/ajuste.store';
import { HistorialTraspasosComponent } from './historial/historial-traspasos.component';
import { NuevoTraspasoComponent } from './nuevo/nuevo-traspaso.component';
import { NuevoTraspasoStore } from './nuevo/nuevo-traspaso.store';
import { TraspasosStore } from './traspasos.store';
import type { VistaTraspasos } from './traspasos.store';

/** Moves stock between inventories and corrects it. */
@Component({
  selector: 'app-traspasos',
  imports: [
    AjusteComponent,
    HistorialTraspasosComponent,
    NuevoTraspasoComponent,
    PageHeaderComponent,
    PestanasComponent,
    TranslatePipe,
  ],
  providers: [AjusteStore, NuevoTraspasoStore, TraspasosStore],
  host: { class: 'pantalla-completa flex h-full flex-col overflow-y-auto p-4 @medio:p-6' },
  template: `
    <app-page-header
      class="shrink-0"
      icon="swap_horiz"
      [title]="'TRASPASOS.TITLE' | translate"
      [subtitle]="'TRASPASOS.SUBTITLE' | translate"
      [withMargin]="false"
    />
    <app-pestanas
      class="my-4 shrink-0"
      [etiqueta]="'TRASPASOS.TITLE' | translate"
      [pestanas]="pestanas()"
      [activa]="store.vista()"
      (activaChange)="ver($event)"
    />
    @switch (store.vista()) {
      @case ('nuevo') {
        <app-nuevo-traspaso class="flex min-h-0 flex-1 flex-col" />
      }
      @case ('ajuste') {
        <app-ajuste-inventario />
      }
      @case ('historial') {
        <app-historial-traspasos />
      }
    }
  `,
})
export class TraspasosComponent {
  protected readonly store = inject(TraspasosStore);
  readonly #permisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);

  /**
   * The first tab needs no permission and is also the initial view, so the screen opens on a tab
   * that exists. Someone with only `traspaso.ver` gets new and history; someone with neither
   * permission gets just the first.
   */
  protected readonly pestanas = computed(() => {
    const pestana = (id: VistaTraspasos, clave: string) => ({
      id,
      titulo: this.#textos.instant(clave) as string,
    });
    return [
      pestana('nuevo', 'TRASPASOS.TAB_NEW'),
      ...(this.#permisos.hasPermiso('inv.producto.editar')
        ? [pestana('ajuste', 'TRASPASOS.TAB_ADJUSTMENT')]
        : []),
      ...(this.#permisos.hasPermiso('traspaso.ver') ? [pestana('historial', 'TRASPASOS.TAB_HISTORY')] : []),
    ];
  });

  protected ver(vista: string): void {
    this.store.vista.set(vista as VistaTraspasos);
  }
}
