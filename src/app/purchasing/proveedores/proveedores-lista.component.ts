import { Component, inject } from '@angular/core';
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
import type { Proveedor } from '../data/proveedor';
import { DatosFiscalesComponent } from './datos-fiscales.component';
import { ProveedoresStore } from './proveedores.store';

@Component({
  selector: 'app-proveedores-lista',
  imports: [
    BotonDirective,
    CifraComponent,
    CifrasComponent,
    DatosFiscalesComponent,
    EtiquetaComponent,
    IconoComponent,
    PageHeaderComponent,
    PermisoDirective,
    SoloActivosComponent,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './proveedores-lista.component.html',
})
export class ProveedoresListaComponent {
  protected readonly store = inject(ProveedoresStore);
  readonly #textos = inject(TranslateService);

  protected readonly columnas: Columna<Proveedor>[] = [
    { id: 'nombre_comercial', titulo: this.#texto('COL_NOMBRE'), flexible: true },
    { id: 'rfc', titulo: 'RFC' },
    { id: 'nombre_contacto', titulo: this.#texto('COL_CONTACTO'), desde: 760 },
    { id: 'datos_fiscales', titulo: this.#texto('COL_FISCAL') },
    { id: 'acciones', titulo: this.#texto('COL_ACTIONS'), alineacion: 'fin' },
  ];
  protected readonly vacio = {
    icono: 'local_shipping',
    titulo: this.#texto('EMPTY_TITLE'),
    texto: this.#texto('EMPTY_SUBTITLE'),
    sinCoincidencias: this.#texto('EMPTY_TITLE'),
  };
  protected readonly apagada = ({ activo }: Proveedor): boolean => !activo;

  #texto(clave: string): string {
    return this.#textos.instant(`PROVEEDORES.${clave}`) as string;
  }
}
