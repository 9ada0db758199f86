import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { FormField, FormRoot, form, maxLength, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { ClavesSatComponent } from '../../core/referencias/claves-sat.component';
import { CatalogosSatService } from '../../core/referencias/catalogos-sat.service';
import { CampoComponent } from '../../core/ui/campo.component';
import { MayusculasDirective } from '../../core/ui/mayusculas.directive';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { PieFormaComponent } from '../../core/ui/pie-forma.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { CONDICIONES_PAGO_PROVEEDOR, proveedorVacio } from '../data/proveedor';
import type { CondicionPagoProveedor, DatosProveedor, Proveedor } from '../data/proveedor';
import { ProveedorService } from '../data/proveedor.service';

/** What the fields hold: every one a text, "" where nothing is known. */
type CamposProveedor = Record<keyof DatosProveedor, string>;

function camposDe(proveedor: Proveedor | null): CamposProveedor {
  const vacio = { ...proveedorVacio(), condiciones_pago: '', pais: proveedor ? '' : 'MEX' };
  const claves = Object.keys(vacio) as (keyof DatosProveedor)[];
  return Object.fromEntries(
    claves.map((clave) => [clave, proveedor?.[clave] ?? vacio[clave]]),
  ) as CamposProveedor;
}

/** Makes a supplier or changes one, in place of the list. */
@Component({
  selector: 'app-proveedor-forma',
  imports: [
    ClavesSatComponent,
    CampoComponent,
    FormField,
    FormRoot,
    MayusculasDirective,
    PageHeaderComponent,
    PieFormaComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './proveedor-forma.component.html',
})
export class ProveedorFormaComponent {
  readonly #api = inject(ProveedorService);
  readonly #sat = inject(CatalogosSatService);
  protected readonly empresa = inject(EmpresaContextService);

  /** Null for a new one. */
  readonly proveedor = input.required<Proveedor | null>();
  readonly guardado = output<Proveedor>();
  readonly cerrar = output();

  protected readonly condiciones = CONDICIONES_PAGO_PROVEEDOR;
  protected readonly regimenes = lectura({
    de: () => this.empresa.esMexico() || undefined,
    pide: () => this.#sat.getRegimenes().pipe(map((r) => r.regimenes)),
    inicial: [],
  }).valor;

  protected readonly guardar = new Envio({
    pide: ({ condiciones_pago, pais, ...datos }: CamposProveedor, clave) => {
      const envio: DatosProveedor = {
        ...datos,
        pais: pais || undefined,
        condiciones_pago: (condiciones_pago as CondicionPagoProveedor) || undefined,
      };
      const editado = this.proveedor();
      return editado
        ? this.#api.updateProveedor(editado.id, envio, clave)
        : this.#api.createProveedor(envio, clave);
    },
    hecho: ({ proveedor }) => this.guardado.emit(proveedor),
    fallo: 'PROVEEDORES.ERROR_SAVE',
  });
  protected readonly forma = form(
    linkedSignal(() => camposDe(this.proveedor())),
    (campos) => {
      validate(campos.nombre_comercial, ({ value }) =>
        value().trim() ? null : { kind: 'required', message: 'PROVEEDORES.ERROR_NOMBRE' },
      );
      maxLength(campos.rfc, 13);
      maxLength(campos.codigo_postal_sat, 5);
    },
    { submission: this.guardar },
  );
}
