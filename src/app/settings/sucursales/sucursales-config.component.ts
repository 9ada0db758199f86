/*
 * Reads the company's branches once and pages through them on the client, six to a page.
 * `sucursales` holds the list that was read, `lista` derives the visible part from it, and
 * `resumen` words the range on view. `panel` says whether the panel is closed, open for a new
 * branch or open for an existing one. A saved branch is put into the list in memory, and the rest
 * follows from the signals.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { SucursalService } from '../../core/sucursal/sucursal.service';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BarraListaComponent } from '../../core/ui/barra-lista.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { listaLocal, poner } from '../../core/ui/lista';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { PaginadorComponent } from '../../core/ui/paginador.component';
import { VacioComponent } from '../../core/ui/vacio.component';
import { SucursalPanelComponent } from './sucursal-panel.component';
import { SucursalTarjetaComponent } from './sucursal-tarjeta.component';

/** The company's branches as cards; one panel creates and edits them. */
@Component({
  selector: 'app-sucursales-config',
  imports: [
    AvisoComponent,
    BarraListaComponent,
    BotonDirective,
    CargandoComponent,
    IconoComponent,
    PageHeaderComponent,
    PaginadorComponent,
    PermisoDirective,
    SucursalPanelComponent,
    SucursalTarjetaComponent,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './sucursales-config.component.html',
  host: { class: 'grid grid-cols-1 gap-5' },
})
export class SucursalesConfigComponent {
  readonly #api = inject(SucursalService);
  readonly #textos = inject(TranslateService);

  readonly sucursales = lectura<true, Sucursal[]>({
    de: () => true,
    pide: () => this.#api.getAllSucursales().pipe(map(({ sucursales }) => sucursales)),
    inicial: [],
  });
  /**
   * Built on the reading itself, so a change to `sucursales` reaches the pages without further
   * work. Name and address are the texts it is given for a branch.
   */
  protected readonly lista = listaLocal(this.sucursales, {
    texto: ({ nombre, direccion }) => [nombre, direccion],
    porPagina: 6,
  });
  /**
   * Pages count from zero. With 8 branches, page 1 starts at 6 and reads "7–8", because the upper
   * end stops at the total instead of 12.
   */
  protected readonly resumen = computed(() => {
    const { pagina, porPagina, total } = this.lista;
    const desde = pagina() * porPagina;
    const texto = (clave: string) => this.#textos.instant(`CONFIGURACION.SUCURSALES.${clave}`) as string;
    return `${desde + 1}–${Math.min(desde + porPagina, total())} ${texto('PAGINATION_OF')} ${total()} ${texto('PAGINATION_LABEL')}`;
  });
  /** What the panel is open for: a branch, or "nueva". */
  protected readonly panel = signal<Sucursal | 'nueva' | null>(null);

  /**
   * Replaces the list with what poner makes of it and this branch, without asking the server
   * again.
   */
  protected guardada(sucursal: Sucursal): void {
    this.sucursales.valor.update((todas) => poner(todas, sucursal));
  }
}
