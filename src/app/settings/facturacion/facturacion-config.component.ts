/*
 * Shows the stored certificate, or a form to upload one, and passes each upload on in two steps. A
 * successful upload puts the new certificate in the page, closes the form and raises a flag; an
 * effect sees the flag and starts the registration with the provider as soon as no other is
 * running. The registration's answer then updates the certificate shown. The flag is what links
 * the two requests, so an upload during a running registration is not forgotten.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { FormField, FormRoot, form, maxLength, minLength, required, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ArchivosEntradaComponent } from '../../core/archivos/archivos-entrada.component';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { sinGuardar } from '../../core/menu/sin-guardar';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { MayusculasDirective } from '../../core/ui/mayusculas.directive';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { GuardarComponent } from '../configuracion/guardar.component';
import { SeccionConfigComponent } from '../configuracion/seccion-config.component';
import { SinLeerComponent } from '../configuracion/sin-leer.component';
import { FacturacionCsdService } from '../data/facturacion-csd.service';
import type { CertificadoCsd } from '../data/facturacion-csd.service';

/**
 * Serves as the form's first value, as the value it is reset to and as the type of what is sent.
 * As one object is shared by all of these, it has to be replaced and not changed in place.
 */
const VACIO = { rfc: '', certificado: [] as readonly File[], llave: [] as readonly File[], password: '' };

/** The digital seal that invoices are stamped with: uploaded here, then made known to the provider. */
@Component({
  selector: 'app-facturacion-config',
  imports: [
    ArchivosEntradaComponent,
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    CargandoComponent,
    FormField,
    FormRoot,
    GuardarComponent,
    IconoComponent,
    MayusculasDirective,
    PageHeaderComponent,
    PermisoDirective,
    SeccionConfigComponent,
    SinLeerComponent,
    TranslatePipe,
  ],
  templateUrl: './facturacion-config.component.html',
  host: { class: 'grid grid-cols-1 gap-6' },
})
export class FacturacionConfigComponent {
  readonly #api = inject(FacturacionCsdService);

  /**
   * Null after a successful read means that no certificate is stored, which is what brings up the
   * form.
   */
  protected readonly csd = lectura<true, CertificadoCsd | null>({
    de: () => true,
    pide: () => this.#api.getCsd().pipe(map(({ csd }) => csd)),
    inicial: null,
  });
  protected readonly reemplazando = signal(false);
  /**
   * A failed read also leaves no certificate, so the error is checked first; otherwise the page
   * would ask for an upload although one may exist. With a certificate present, the form appears
   * only while it is being replaced.
   */
  protected readonly showForm = computed(
    () => !this.csd.cargando() && !this.csd.error() && (this.reemplazando() || !this.csd.valor()),
  );

  protected readonly subir = new Envio({
    pide: ({ rfc, certificado, llave, password }: typeof VACIO) =>
      this.#api.registrarCsd(rfc, certificado[0], llave[0], password),
    fallo: 'CONFIGURACION.FACTURACION.UPLOAD_ERROR',
    // Closing the form also wipes the password and the chosen files. The registration is not sent
    // from here but left to the effect, which knows whether another is under way.
    hecho: ({ csd }) => {
      this.csd.valor.set(csd);
      this.closeForm();
      this.#porRegistrar.set(true);
    },
  });
  protected readonly forma = form(
    signal(VACIO),
    (campos) => {
      required(campos.rfc);
      // Together with the maximum this lets 12 or 13 characters pass; 11 and 14 are refused.
      minLength(campos.rfc, 12);
      maxLength(campos.rfc, 13);
      required(campos.password);
      // An empty array does not count as empty for required, so the length is checked by hand. The
      // error has the same kind, and it guarantees the first file that subir takes from each list.
      for (const archivo of [campos.certificado, campos.llave])
        validate(archivo, ({ value }) => (value().length ? undefined : { kind: 'required' }));
    },
    { submission: this.subir },
  );

  /** A certificate that the provider has yet to hear of; one replaced while another registers waits its turn. */
  readonly #porRegistrar = signal(false);
  protected readonly sincronizar = new Envio({
    pide: () => this.#api.sincronizarCsd(),
    fallo: 'CONFIGURACION.FACTURACION.SYNC_ERROR',
    // What comes back while another one waits speaks of the former certificate.
    hecho: ({ csd }) => this.#porRegistrar() || this.csd.valor.set(csd),
  });

  constructor() {
    sinGuardar(() => this.forma().dirty());
    // Runs again when either signal changes. If B is uploaded while A registers, the flag goes up
    // but the effect returns; A's answer is ignored, and once A is done the effect runs again and
    // sends B.
    effect(() => {
      if (!this.#porRegistrar() || this.sincronizar.ocupado()) return;
      // Lowered before sending. Left up, it would make hecho discard the answer and start another
      // registration after this one.
      this.#porRegistrar.set(false);
      // Signals read while sending must not become dependencies of the effect, or their changes
      // would run it again.
      untracked(() => this.sincronizar.enviar(undefined));
    });
  }

  protected openForm(): void {
    this.reemplazando.set(true);
  }

  /**
   * Resetting with a value both empties the fields and clears the dirty mark, so leaving the page
   * afterwards raises no question about unsaved changes.
   */
  protected closeForm(): void {
    this.reemplazando.set(false);
    this.forma().reset(VACIO);
    this.subir.olvidar();
  }
}
