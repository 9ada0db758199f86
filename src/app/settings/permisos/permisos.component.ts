/*
 * Holds which of two views is open, starting with the editor, and prepares the data for the
 * catalogue: the visible modules from the local catalogue and the descriptions from the server.
 * The two meet by name, as the descriptions are indexed by `nombre`.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { PermisosApiService } from '../../core/permisos/permisos-api.service';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { PestanasComponent } from '../../core/ui/pestanas.component';
import { EditorPermisosComponent } from './editor-permisos.component';
import { modulosVisibles } from './modulos-visibles';
import { RejillaModulosComponent } from './rejilla-modulos.component';
import { TarjetaModuloComponent } from './tarjeta-modulo.component';

/** The permissions tab: the editor of roles and groups, and every permission with its id. */
@Component({
  selector: 'app-permisos',
  imports: [
    CargandoComponent,
    EditorPermisosComponent,
    IconoComponent,
    PageHeaderComponent,
    PestanasComponent,
    RejillaModulosComponent,
    TarjetaModuloComponent,
    TranslatePipe,
  ],
  templateUrl: './permisos.component.html',
})
export class PermisosComponent {
  readonly #api = inject(PermisosApiService);
  readonly #textos = inject(TranslateService);

  readonly vistaActual = signal<string>('editor');
  /**
   * The titles are translated once, during construction, so `#textos` has to be declared above and
   * the translations have to be there by then.
   */
  protected readonly vistas = [
    { id: 'editor', titulo: this.#texto('CONFIGURACION.EDITOR.VISTA_EDITOR'), icono: 'tune' },
    { id: 'catalogo', titulo: this.#texto('CONFIGURACION.EDITOR.VISTA_CATALOGO'), icono: 'library_books' },
  ];
  /** What the server knows; a failure leaves the texts empty. */
  protected readonly permisos = lectura({
    de: () => true,
    // The list is taken out of the answer's wrapper, so that it has the same shape as the initial
    // empty array.
    pide: () => this.#api.getAll().pipe(map(({ permisos }) => permisos)),
    inicial: [],
  });
  protected readonly modulos = modulosVisibles();
  /**
   * A name the server doesn't send gives undefined; if one came twice, the later description would
   * win.
   */
  protected readonly descripciones = computed(
    () => new Map(this.permisos.valor().map(({ nombre, descripcion }) => [nombre, descripcion])),
  );

  #texto(clave: string): string {
    return this.#textos.instant(clave) as string;
  }
}
