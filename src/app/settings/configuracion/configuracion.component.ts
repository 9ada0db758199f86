import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import type { Type } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { defer } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { abrirPaginaNueva } from '../../core/http/pagina-nueva';
import { ConfigNavService } from '../../core/menu/config-nav.service';
import type { TabConfiguracion } from '../../core/menu/config-nav.service';
import { NavigationGuardService } from '../../core/menu/navigation-guard.service';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { PestanasComponent } from '../../core/ui/pestanas.component';
import { VacioComponent } from '../../core/ui/vacio.component';
import { BotonTabComponent } from './boton-tab.component';
import { CUERPOS } from './cuerpos';
import { CONFIG_TAB_COLORES, CONFIG_TAB_PERMISOS, TABS_EMPRESA, TABS_PERSONALES } from './tabs';

type Carga = () => Promise<Type<unknown>>;

/** The settings: a bar of tabs and the one that is open, which starts afresh on every visit. */
@Component({
  selector: 'app-configuracion',
  imports: [
    BotonDirective,
    BotonTabComponent,
    CargandoComponent,
    NgComponentOutlet,
    PermisoDirective,
    PestanasComponent,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './configuracion.component.html',
  host: { class: 'pantalla-completa flex h-full flex-col @medio:flex-row' },
})
export class ConfiguracionComponent {
  readonly #nav = inject(ConfigNavService);
  readonly #candado = inject(NavigationGuardService);
  readonly #permisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);

  protected readonly tabPermisos = CONFIG_TAB_PERMISOS;
  protected readonly tabColors = CONFIG_TAB_COLORES;
  protected readonly personales = TABS_PERSONALES;
  protected readonly deEmpresa = TABS_EMPRESA;

  readonly tab = signal<TabConfiguracion>(this.#nav.pendingTab() ?? 'cuenta');

  /** A phone's strip begins with the people and ends with what is seldom touched. */
  protected readonly tira = computed(() => {
    const [cuenta, usuarios, permisos, ...resto] = TABS_PERSONALES;
    return [cuenta, usuarios, permisos, ...TABS_EMPRESA, ...resto]
      .filter(({ id }) => !this.tabPermisos[id].length || this.#permisos.hasAlguno(this.tabPermisos[id]))
      .map(({ id, etiqueta, corta }) => ({ id, titulo: this.#textos.instant(corta ?? etiqueta) as string }));
  });

  protected readonly carga = computed(() => CUERPOS[this.tab()]);
  protected readonly cuerpo = lectura<Carga, Type<unknown> | null>({
    de: this.carga,
    pide: (carga) => defer(carga),
    inicial: null,
  });

  constructor() {
    this.#nav.pendingTab.set(null);
    this.#nav.activeTab.set(this.tab());
  }

  setTab(tab: TabConfiguracion): void {
    if (tab === this.tab()) return;
    this.#candado.alSalir(() => {
      this.tab.set(tab);
      this.#nav.activeTab.set(tab);
    });
  }

  protected reintentar(): void {
    void abrirPaginaNueva(location.href);
  }
}
