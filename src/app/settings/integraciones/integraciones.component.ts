/*
 * Shows one card per outside service with its state, and remembers which one is chosen. The stores
 * are provided by this component, so the cards here and the panels inside it share the same
 * instances: a change made in a panel shows on its card without a reload. The stores are gone when
 * the page is left.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { ApifyPanelComponent } from './apify-panel.component';
import { ApifyStore } from './apify.store';
import { GooglePanelComponent } from './google-panel.component';
import { GoogleStore } from './google.store';
import { MercadoLibrePanelComponent } from './mercado-libre-panel.component';
import { MercadoLibreStore } from './mercado-libre.store';
import { TarjetaServicioComponent } from './tarjeta-servicio.component';

type Servicio = 'mercadolibre' | 'google' | 'apify';

/** The outside services that a company, or a user, can connect. */
@Component({
  selector: 'app-integraciones',
  imports: [
    ApifyPanelComponent,
    GooglePanelComponent,
    MercadoLibrePanelComponent,
    PageHeaderComponent,
    PermisoDirective,
    TarjetaServicioComponent,
    TranslatePipe,
  ],
  providers: [ApifyStore, GoogleStore, MercadoLibreStore],
  templateUrl: './integraciones.component.html',
  host: { class: 'grid grid-cols-1 gap-5' },
})
export class IntegracionesComponent {
  readonly #mercadoLibre = inject(MercadoLibreStore);
  readonly #google = inject(GoogleStore);
  readonly #apify = inject(ApifyStore);
  readonly seleccion = signal<Servicio>('mercadolibre');

  /**
   * The order of the checks matters. An account that needs reconnecting also counts as connected,
   * so asking for conectada first would hide the warning. With no active account the app decides:
   * stored credentials give ML_ESTADO_CONFIGURADO, none give ML_ESTADO_SIN_CONFIGURAR.
   */
  protected readonly estadoMl = computed(() => {
    const { requiereReconexion, conectada, app } = this.#mercadoLibre;
    if (requiereReconexion()) return { clave: 'ML_ESTADO_RECONEXION', tono: 'alerta' } as const;
    if (conectada()) return { clave: 'ML_ESTADO_CONECTADO', tono: 'exito' } as const;
    const clave = app.valor().configurado ? 'ML_ESTADO_CONFIGURADO' : 'ML_ESTADO_SIN_CONFIGURAR';
    return { clave, tono: 'neutro' } as const;
  });
  protected readonly googleConectado = computed(() => this.#google.estado.valor().conectado);
  protected readonly apifyConectado = computed(() => this.#apify.estado.valor().conectado);
}
