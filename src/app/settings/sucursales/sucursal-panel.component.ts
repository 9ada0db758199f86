/*
 * Drives the form that creates a branch or edits one, told apart by whether `sucursal` is null.
 * `datos` starts from that branch or from blanks and backs the form; submitting runs `guardar`,
 * which shapes the data for a creation or an update and passes the branch in the answer on through
 * `guardada`. Currencies and time zones are read alongside, and the user's own zone fills a blank
 * one when it arrives.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { FormField, email, form, maxLength, pattern, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { PAISES } from '../../auth/data/paises';
import { CODIGO_POSTAL_PATTERN } from '../../core/empresa/campos-empresa';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { CatalogosService } from '../../core/referencias/catalogos.service';
import { AuthService } from '../../core/sesion/auth.service';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { SucursalService } from '../../core/sucursal/sucursal.service';
import { ZonaHorariaService } from '../../core/sucursal/zona-horaria.service';
import { CampoComponent } from '../../core/ui/campo.component';
import { DialogoFormaComponent } from '../../core/ui/dialogo-forma.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { altaDe, cambiosDe, datosDe } from './sucursal-forma';
import type { DatosSucursal } from './sucursal-forma';

const TEXTOS = 'CONFIGURACION.SUCURSALES.';

/** Creates a branch, or edits what may change of one. */
@Component({
  selector: 'app-sucursal-panel',
  imports: [CampoComponent, DialogoFormaComponent, FormField, IconoComponent, TranslatePipe],
  templateUrl: './sucursal-panel.component.html',
})
export class SucursalPanelComponent {
  /** Null creates a new one. */
  readonly sucursal = input.required<Sucursal | null>();
  readonly guardada = output<Sucursal>();
  readonly cerrar = output();

  readonly #api = inject(SucursalService);
  readonly #contexto = inject(EmpresaContextService);
  readonly #auth = inject(AuthService);
  readonly #catalogos = inject(CatalogosService);
  readonly #zonas = inject(ZonaHorariaService);
  protected readonly paises = PAISES;
  protected readonly esNueva = computed(() => !this.sucursal());

  /**
   * Keyed on creation, because cambiosDe sends no currency for a branch that exists.
   */
  protected readonly monedas = lectura({
    de: () => this.esNueva() || undefined,
    pide: () => this.#catalogos.getMonedas().pipe(map(({ monedas }) => monedas)),
    inicial: [],
  });
  readonly #todasLasZonas = lectura({
    de: () => true,
    pide: () => this.#zonas.getZonaHoraria().pipe(map((zonas) => zonas.map(({ nombre }) => nombre))),
    inicial: [],
  });
  readonly #zonaPropia = lectura({
    // Gives the stored user id for a new branch, and undefined when editing or when no id is
    // stored: an existing branch keeps its own zone.
    de: () => (this.esNueva() && sessionStorage.getItem('idUser')) || undefined,
    pide: (id) => this.#auth.getOneUser(id).pipe(map(({ user }) => user.zona_horaria)),
    inicial: '',
  });

  /**
   * Runs again when the branch or the user's zone changes, but datosDe is used the first time
   * only; later runs carry on from the previous value, so typed text survives. If the zone arrives
   * as "America/Tijuana", a blank timezone takes it, and one already chosen stays.
   */
  protected readonly datos = linkedSignal<{ sucursal: Sucursal | null; zona: string }, DatosSucursal>({
    source: () => ({ sucursal: this.sucursal(), zona: this.#zonaPropia.valor() }),
    // The user's own zone may arrive while he is typing.
    computation: ({ sucursal, zona }, previa) => {
      const datos = previa?.value ?? datosDe(sucursal);
      return { ...datos, timezone: datos.timezone || zona };
    },
  });
  /**
   * Offers one zone while the list is empty, so there is something to choose.
   */
  protected readonly zonas = computed(() => {
    const zonas = this.#todasLasZonas.valor();
    return zonas.length ? zonas : ['America/Mexico_City'];
  });

  protected readonly guardar = new Envio({
    pide: (datos: DatosSucursal) => {
      const sucursal = this.sucursal();
      return sucursal
        ? this.#api.updateSucursal(sucursal.id, cambiosDe(datos, sucursal))
        : this.#api.createSucursal(altaDe(datos, this.#contexto.empresa()?.id));
    },
    // A function, because a required input can't be read yet while the class's fields are being
    // set up.
    fallo: () => TEXTOS + (this.esNueva() ? 'CREATE_ERROR' : 'UPDATE_ERROR'),
    hecho: ({ sucursal }) => this.guardada.emit(sucursal),
  });
  protected readonly forma = form(
    this.datos,
    (campos) => {
      const falta = { message: `${TEXTOS}ERROR_REQUIRED` };
      required(campos.nombre, falta);
      // datosDe leaves the key, street, city and state blank for an existing branch, so requiring
      // them then would block its every edit.
      const alCrear = { ...falta, when: () => this.esNueva() };
      for (const campo of [campos.clave, campos.calle, campos.ciudad, campos.estado, campos.codigo_postal])
        required(campo, alCrear);
      // Angular's pattern and email rules let an empty value pass; whether one may be empty is up
      // to `required`.
      pattern(campos.codigo_postal, CODIGO_POSTAL_PATTERN, { message: `${TEXTOS}ERROR_ZIP` });
      maxLength(campos.codigo_postal, 5);
      email(campos.email, { message: `${TEXTOS}ERROR_EMAIL` });
    },
    { submission: this.guardar },
  );
}
