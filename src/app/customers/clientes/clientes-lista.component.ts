/*
 * Prepares what the customer list's template shows: column titles, the words for an empty list and
 * the dimming of inactive rows. The customers, the search and the filter live in the injected
 * store, which outlasts this component, so they are still there when the user comes back from a
 * detail or a form.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CifraComponent, CifrasComponent } from '../../core/ui/cifras.component';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { SoloActivosComponent } from '../../core/ui/solo-activos.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import type { Cliente } from '../data/cliente';
import { AccesoPortal } from './acceso-portal';
import { ClientesStore } from './clientes.store';
import { PacientesTarjetasComponent } from './pacientes-tarjetas.component';

@Component({
  selector: 'app-clientes-lista',
  imports: [
    BotonDirective,
    CifraComponent,
    CifrasComponent,
    EtiquetaComponent,
    IconoComponent,
    PacientesTarjetasComponent,
    PageHeaderComponent,
    PermisoDirective,
    SoloActivosComponent,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './clientes-lista.component.html',
})
export class ClientesListaComponent {
  protected readonly store = inject(ClientesStore);
  readonly #textos = inject(TranslateService);
  /**
   * A customer handed to this callback replaces his old entry in the store's list, without loading
   * it all again.
   */
  protected readonly portal = new AccesoPortal((cliente) => this.store.guardado(cliente));

  /**
   * The plural key is the singular with an S: in nutrition mode "ENTIDAD.PACIENTE" and
   * "ENTIDAD.PACIENTES".
   */
  protected readonly nombres = computed(() => {
    const tipo = this.store.modoNutricion() ? 'PACIENTE' : 'CLIENTE';
    return { entidad: this.#texto(`ENTIDAD.${tipo}`), entidadPlural: this.#texto(`ENTIDAD.${tipo}S`) };
  });
  /**
   * A plain array, so the titles are looked up once, when the component is made.
   */
  protected readonly columnas: Columna<Cliente>[] = [
    { id: 'nombre', titulo: this.#texto('COL_NOMBRE'), flexible: true },
    { id: 'rfc', titulo: 'RFC' },
    { id: 'telefono', titulo: this.#texto('COL_CONTACTO'), desde: 700 },
    { id: 'fiscal', titulo: this.#texto('COL_FISCAL') },
    { id: 'acciones', titulo: this.#texto('COL_ACTIONS'), alineacion: 'fin' },
  ];
  /**
   * Both texts get the entity names as parameters and follow a change of mode.
   */
  protected readonly vacio = computed(() => ({
    icono: 'people',
    titulo: this.#texto('EMPTY_TITLE', this.nombres()),
    texto: this.#texto('EMPTY_SUBTITLE', this.nombres()),
  }));
  protected readonly apagada = ({ activo }: Cliente): boolean => !activo;

  /**
   * Puts "CLIENTES." before the key: "COL_NOMBRE" is looked up as "CLIENTES.COL_NOMBRE".
   */
  #texto(clave: string, datos?: object): string {
    return this.#textos.instant(`CLIENTES.${clave}`, datos as Record<string, unknown>) as string;
  }
}
