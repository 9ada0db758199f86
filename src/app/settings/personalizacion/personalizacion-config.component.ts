/*
 * Lets a company's two colours, logo and catalogue font be edited in one form. edicionEmpresa
 * supplies the values and the sending; the form is laid over those values and submits through the
 * same `guardar`. After a save, the replaced logo is deleted and the form counts as untouched
 * again.
 */
import { Component, inject } from '@angular/core';
import { FormField, FormRoot, form, maxLength } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { ArchivosService } from '../../core/archivos/archivos.service';
import { TIPOGRAFIAS_CATALOGO } from '../../core/archivos/tipografias-catalogo';
import { ImagenEntradaComponent } from '../../core/archivos/imagen-entrada.component';
import { CAMPOS_EMPRESA } from '../../core/empresa/campos-empresa';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { colorDe } from '../../core/ui/color';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { edicionEmpresa } from '../configuracion/edicion-empresa';
import { GuardarComponent } from '../configuracion/guardar.component';
import { SeccionConfigComponent } from '../configuracion/seccion-config.component';
import { SinLeerComponent } from '../configuracion/sin-leer.component';
import { ColorEntradaComponent } from './color-entrada.component';

/** The company's logo, colours and font, as its customers see them. */
@Component({
  selector: 'app-personalizacion-config',
  imports: [
    CampoComponent,
    CargandoComponent,
    ColorEntradaComponent,
    FormField,
    FormRoot,
    GuardarComponent,
    ImagenEntradaComponent,
    PageHeaderComponent,
    PermisoDirective,
    SeccionConfigComponent,
    SinLeerComponent,
    TranslatePipe,
  ],
  templateUrl: './personalizacion-config.component.html',
  host: { class: 'grid grid-cols-1 gap-6' },
})
export class PersonalizacionConfigComponent {
  readonly #archivos = inject(ArchivosService);
  readonly #edicion = edicionEmpresa({
    campos: ['color_primario', 'color_secundario', 'logo_url', 'catalogo_tipografia'],
    guardado: 'CONFIGURACION.PERSONALIZACION.SAVED',
    // The first argument holds the logo from before the save, the second the one after it. With no
    // former logo, or the same one as before, nothing is deleted. A failed deletion is swallowed,
    // because the save itself has already gone through.
    hecho: ({ logo_url: anterior }, { logo_url }) => {
      // Only now does no record name the old one.
      if (anterior && anterior !== logo_url)
        this.#archivos.eliminarImagen({ url: anterior }).subscribe({ error: () => undefined });
      // Without a value, reset keeps what the fields hold and clears their touched and dirty
      // marks.
      this.forma().reset();
    },
  });
  protected readonly empresa = this.#edicion.empresa;
  protected readonly guardar = this.#edicion.guardar;
  protected readonly puedeEditar = this.#edicion.puedeEditar;
  /**
   * Has to stand below `#edicion` and `guardar`, since fields are set up in the order they are
   * written.
   */
  protected readonly forma = form(
    this.#edicion.valores,
    (campos) => {
      // Seven characters hold "#" and six hexadecimal digits.
      maxLength(campos.color_primario, 7);
      maxLength(campos.color_secundario, 7);
    },
    { submission: this.guardar },
  );

  /**
   * The literal type lets `campo` index CAMPOS_EMPRESA. For 'color_primario' the label's key is
   * CONFIGURACION.PERSONALIZACION.COLOR_PRIMARIO.
   */
  protected readonly colores = (['color_primario', 'color_secundario'] as const).map((campo) => ({
    campo,
    etiqueta: `CONFIGURACION.PERSONALIZACION.${campo.toUpperCase()}`,
    predeterminado: CAMPOS_EMPRESA[campo],
  }));
  protected readonly esColor = colorDe;
  protected readonly tipografias = TIPOGRAFIAS_CATALOGO;
}
