/*
 * Edits the company's record along three separate paths. The main form works on the values held by
 * the shared edit helper and is saved by that helper's own request. The choice of modules and giro
 * comes from a picker, goes out in a request of its own and then patches the shared company
 * context, so that the form is not involved. The opening hours live in a dialog; when it closes,
 * only the appointment length is read again.
 */
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { FormField, FormRoot, email, form, max, maxLength, min, pattern } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { CODIGO_POSTAL_PATTERN, RFC_PATTERN } from '../../core/empresa/campos-empresa';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { EmpresaService } from '../../core/empresa/empresa.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { sinGuardar } from '../../core/menu/sin-guardar';
import { GiroModulosPickerComponent } from '../../core/modulos-negocio/giro-modulos-picker.component';
import type { SeleccionModulos } from '../../core/modulos-negocio/seleccion-modulos';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { ClavesSatComponent } from '../../core/referencias/claves-sat.component';
import { CatalogosSatService } from '../../core/referencias/catalogos-sat.service';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { MayusculasDirective } from '../../core/ui/mayusculas.directive';
import { NumeroEntradaComponent } from '../../core/ui/numero-entrada.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { DisponibilidadEmpresaComponent } from '../disponibilidad/disponibilidad-empresa.component';
import { edicionEmpresa } from '../configuracion/edicion-empresa';
import { GuardarComponent } from '../configuracion/guardar.component';
import { SeccionConfigComponent } from '../configuracion/seccion-config.component';
import { SinLeerComponent } from '../configuracion/sin-leer.component';

/** The company's data, its business modules, and the way to its opening hours. */
@Component({
  selector: 'app-empresa-config',
  imports: [
    ClavesSatComponent,
    BotonDirective,
    CampoComponent,
    CargandoComponent,
    DisponibilidadEmpresaComponent,
    FormField,
    FormRoot,
    GiroModulosPickerComponent,
    GuardarComponent,
    MayusculasDirective,
    NumeroEntradaComponent,
    PageHeaderComponent,
    PermisoDirective,
    SeccionConfigComponent,
    SinLeerComponent,
    TranslatePipe,
  ],
  templateUrl: './empresa-config.component.html',
  host: { class: 'grid grid-cols-1 gap-6' },
})
export class EmpresaConfigComponent {
  readonly #api = inject(EmpresaService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #sat = inject(CatalogosSatService);
  protected readonly contexto = inject(EmpresaContextService);

  /**
   * The rules and the folio previews below read their fields out of this list. Modules, giro and
   * appointment length are left out: guardarModulos sends the first two, and the length is read
   * again after the dialog.
   */
  readonly #edicion = edicionEmpresa({
    campos: [
      'nombre_comercial',
      'rfc',
      'razon_social',
      'regimen_fiscal',
      'codigo_postal',
      'telefono',
      'correo_facturacion',
      'prefijo_folio_oc',
      'prefijo_folio_venta',
      'max_proyectos_por_etapa',
      'notificar_admin_solicitudes_cliente',
    ],
    guardado: 'CONFIGURACION.EMPRESA.SAVED',
  });
  protected readonly empresa = this.#edicion.empresa;
  protected readonly guardar = this.#edicion.guardar;
  protected readonly puedeEditar = this.#edicion.puedeEditar;
  /**
   * The form writes into the helper's own signal, so what is typed is at once what guardar works
   * with; there is no second copy to keep in step.
   */
  protected readonly forma = form(
    this.#edicion.valores,
    (campos) => {
      // None of the rules here makes a field mandatory. Signal forms skip pattern, length and
      // email checks on an empty value, so a blank RFC or postal code passes and only a filled one
      // has to match.
      pattern(campos.rfc, RFC_PATTERN, { message: 'CONFIGURACION.EMPRESA.ERROR_RFC' });
      pattern(campos.codigo_postal, CODIGO_POSTAL_PATTERN, { message: 'CONFIGURACION.EMPRESA.ERROR_ZIP' });
      maxLength(campos.codigo_postal, 5);
      maxLength(campos.nombre_comercial, 200);
      maxLength(campos.razon_social, 300);
      maxLength(campos.telefono, 40);
      email(campos.correo_facturacion);
      maxLength(campos.prefijo_folio_oc, 20);
      maxLength(campos.prefijo_folio_venta, 20);
      // Both ends are included: 1 and 100 pass, 0 and 101 do not.
      min(campos.max_proyectos_por_etapa, 1);
      max(campos.max_proyectos_por_etapa, 100);
    },
    { submission: this.guardar },
  );

  /**
   * A false esMexico() becomes undefined, so the source has a value only for a Mexican company.
   * Until an answer comes the list is empty, never null.
   */
  protected readonly regimenes = lectura({
    de: () => this.contexto.esMexico() || undefined,
    pide: () => this.#sat.getRegimenes().pipe(map(({ regimenes }) => regimenes)),
    inicial: [],
  });

  /**
   * The preview follows what is typed, before it is saved. A prefix of 'A-' shows 'A-00001'; an
   * empty one falls back to 'OC-' and shows 'OC-00001'.
   */
  protected readonly ejemploOc = computed(() => `${this.forma.prefijo_folio_oc().value() || 'OC-'}00001`);
  protected readonly ejemploVenta = computed(
    () => `${this.forma.prefijo_folio_venta().value() || 'V-'}00001`,
  );

  /**
   * Undefined as long as the picker is not rendered, which is why the check for unsaved changes
   * reads it with a fallback.
   */
  private readonly picker = viewChild(GiroModulosPickerComponent);
  /**
   * Needs the company to have been read already, because the id is taken from it at the moment of
   * sending. Only these two fields are in the update, so unsaved text in the form is neither sent
   * nor lost.
   */
  protected readonly guardarModulos = new Envio({
    pide: ({ modulos, giro_id }: SeleccionModulos) =>
      this.#api.updateEmpresa(this.empresa.valor()!.id, { modulos_activos: modulos, giro_id }),
    fallo: 'CONFIGURACION.EMPRESA.MODULES_ERROR',
    alerta: true,
    // The menu of everybody in the company depends on them, this one at once.
    hecho: (_respuesta, { modulos, giro_id }) => {
      // Takes the values that were sent, not the answer. A new object is made because a signal
      // tells its readers nothing when the same one is changed in place; an empty context stays
      // empty.
      this.contexto.empresa.update((empresa) => empresa && { ...empresa, modulos_activos: modulos, giro_id });
      this.#alertas.setMessageAlert(this.#textos.instant('CONFIGURACION.EMPRESA.MODULES_SAVED') as string);
    },
  });

  readonly mostrarDisponibilidad = signal(false);
  /**
   * Linked rather than computed, since it has to follow the record and also accept the value that
   * cerrarDisponibilidad sets. Without a stored length it is 30.
   */
  protected readonly duracionCita = linkedSignal(() => this.empresa.valor()?.duracion_cita_minutos ?? 30);

  constructor() {
    sinGuardar(() => this.picker()?.cambiada() ?? false);
  }

  protected cerrarDisponibilidad(): void {
    this.mostrarDisponibilidad.set(false);
    // The dialog may have changed it; what is typed here stays.
    this.#api.getMyEmpresa().subscribe({
      // Only the length is taken from the answer. Putting the whole record back would replace the
      // values being edited in the form.
      next: ({ empresa }) => this.duracionCita.set(empresa.duracion_cita_minutos ?? 30),
      // A failed read leaves the former length in place, and the dialog is closed regardless. The
      // empty handler keeps RxJS from reporting the failure as an unhandled error.
      error: () => undefined,
    });
  }
}
