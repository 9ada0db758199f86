/*
 * Holds two independent settings. The notification record is completed with defaults, edited in a
 * form and saved as a whole. The pause of the company's alerts is a single switch, read only with
 * its permission and sent by a request of its own. Both report success through the same passing
 * message.
 */
import { Component, inject, linkedSignal } from '@angular/core';
import { FormField, FormRoot, form, validate } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertasSistemaService } from '../../core/empresa/alertas-sistema.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { InterruptorComponent } from '../../core/ui/interruptor.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { pasajero } from '../../core/ui/pasajero';
import { edicion } from '../configuracion/edicion';
import { GuardarComponent } from '../configuracion/guardar.component';
import { SeccionConfigComponent } from '../configuracion/seccion-config.component';
import { SinLeerComponent } from '../configuracion/sin-leer.component';
import { CONFIG_INICIAL } from '../data/config-notificaciones';
import type { ConfigNotificaciones } from '../data/config-notificaciones';
import { NotifConfigService } from '../data/notif-config.service';

const ALERTAS = 'CONFIGURACION.ALERTAS_SISTEMA.';

/** The record with what holds where it says nothing. */
function completa(config: Partial<ConfigNotificaciones> | null): ConfigNotificaciones {
  // Drops unknown fields and those that are null or undefined, but keeps false, 0 and ''. A stored
  // false for notif_cotizacion_email therefore survives, while a null smtp_port gives way to the
  // default.
  const dichos = Object.entries(config ?? {}).filter(
    ([campo, valor]) => campo in CONFIG_INICIAL && valor != null,
  );
  // The defaults come first, so a stored value wins over them. A null record yields the defaults
  // alone.
  return { ...CONFIG_INICIAL, ...Object.fromEntries(dichos) };
}

/** Which notices reach the user personally, and the company's automatic alerts. */
@Component({
  selector: 'app-notif-config',
  imports: [
    AvisoComponent,
    CargandoComponent,
    EtiquetaComponent,
    FormField,
    FormRoot,
    GuardarComponent,
    InterruptorComponent,
    PageHeaderComponent,
    PermisoDirective,
    SeccionConfigComponent,
    SinLeerComponent,
    TranslatePipe,
  ],
  templateUrl: './notif-config.component.html',
  host: { class: 'grid grid-cols-1 gap-6' },
})
export class NotifConfigComponent {
  readonly #api = inject(NotifConfigService);
  readonly #alertas = inject(AlertasSistemaService);
  readonly #permisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);
  /** What was just done. */
  protected readonly msg = pasajero<string>(5000);

  protected readonly config = lectura<true, Partial<ConfigNotificaciones> | null>({
    de: () => true,
    pide: () => this.#api.get().pipe(map(({ config }) => config)),
    inicial: null,
  });
  /**
   * The raw record may have gaps; passing it through completa gives the form a value for each
   * field that CONFIG_INICIAL knows.
   */
  readonly #edicion = edicion(this.config, completa);
  protected readonly guardar = new Envio({
    // Empty texts are sent as null, and an empty or zero port as 587. The password is sent as null
    // whatever the values hold.
    pide: (config: ConfigNotificaciones) =>
      this.#api.save({
        ...config,
        smtp_host: config.smtp_host || null,
        smtp_port: config.smtp_port || 587,
        smtp_user: config.smtp_user || null,
        smtp_pass: null,
        smtp_from_nombre: config.smtp_from_nombre || null,
        smtp_from_email: config.smtp_from_email || null,
      }),
    fallo: 'CONFIGURACION.NOTIFICACIONES.SAVE_ERROR',
    // Keeps the form's own values as the saved ones, not the payload. With the payload, an empty
    // host would be null on one side and '' on the other.
    hecho: (_respuesta, config) => {
      this.#edicion.guardados.set(config);
      this.#decir('CONFIGURACION.NOTIFICACIONES.SAVED');
    },
  });
  /**
   * The user's own mail server can be switched on only with both host and user: a host alone gives
   * the error, and with the switch off neither is needed. The error sits on the switch, yet
   * reading the other two through valueOf makes it go away as soon as they are filled in.
   */
  protected readonly forma = form(
    this.#edicion.valores,
    (campos) =>
      validate(campos.usar_smtp_propio, ({ value, valueOf }) =>
        value() && !(valueOf(campos.smtp_host) && valueOf(campos.smtp_user))
          ? { kind: 'smtp', message: 'CONFIGURACION.NOTIFICACIONES.SMTP_REQUIRED' }
          : undefined,
      ),
    { submission: this.guardar },
  );
  /**
   * Pairs the mail and SMS fields of each notice. These are the form's own fields, not copies, so
   * a change made through the list is a change in the form.
   */
  protected readonly avisos = [
    { clave: 'QUOTES', correo: this.forma.notif_cotizacion_email, sms: this.forma.notif_cotizacion_sms },
    { clave: 'TILL', correo: this.forma.notif_cierre_caja_email, sms: this.forma.notif_cierre_caja_sms },
  ];

  /**
   * Without the permission there is no source to read for, and the value stays false.
   */
  readonly #bloqueo = lectura({
    de: () => this.#permisos.hasPermiso('notif.alertas.bloquear') || undefined,
    pide: () => this.#alertas.getConfigBloqueo().pipe(map(({ alertas_bloqueadas }) => alertas_bloqueadas)),
    inicial: false,
  });
  /**
   * Starts from what was read but can be set, so that the answer to a change shows without reading
   * again.
   */
  protected readonly alertasBloqueadas = linkedSignal(() => this.#bloqueo.valor());
  protected readonly bloquear = new Envio({
    pide: (bloquea: boolean) => this.#alertas.setConfigBloqueo(bloquea),
    fallo: `${ALERTAS}UPDATE_ERROR`,
    // Follows the server's answer and not the value asked for, so switch and message tell what
    // really holds. True gives the PAUSED text, false RESUMED.
    hecho: ({ alertas_bloqueadas }) => {
      this.alertasBloqueadas.set(alertas_bloqueadas);
      this.#decir(ALERTAS + (alertas_bloqueadas ? 'PAUSED' : 'RESUMED'));
    },
  });

  /**
   * Translates at the moment of showing, so the message is in the language then in use.
   */
  #decir(clave: string): void {
    this.msg.mostrar(this.#textos.instant(clave) as string);
  }
}
