/*
 * Keeps two things apart that are read separately: the app's credentials and the account linked
 * through them. Connecting runs in a fixed order: an empty window is opened within the click, the
 * address is requested, the window is sent there, and the account is read again once the window is
 * done. Saving credentials changes only the app.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { MercadoLibreService } from '../../promotion/data/mercado-libre.service';
import type { ConfigAppMercadoLibre, CuentaMercadoLibre } from '../../promotion/data/mercado-libre.service';
import { ventanaPermiso } from './ventana-permiso';

const TEXTOS = 'CONFIGURACION.INTEGRACIONES.';

/** The company's own app at the marketplace, and the account connected through it. */
@Injectable()
export class MercadoLibreStore {
  readonly #api = inject(MercadoLibreService);
  readonly #permisos = inject(MisPermisosService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  /**
   * False becomes undefined, so that both reads have a source only for a user with the permission.
   */
  readonly #puede = () => this.#permisos.hasPermiso('config.integraciones.mercadolibre.ver') || undefined;

  readonly app = lectura<true, ConfigAppMercadoLibre>({
    de: this.#puede,
    pide: () => this.#api.getConfigApp(),
    inicial: { configurado: false, client_id: null },
  });
  readonly cuenta = lectura<true, CuentaMercadoLibre | null>({
    de: this.#puede,
    pide: () => this.#api.getCuenta().pipe(map(({ cuenta }) => cuenta)),
    inicial: null,
  });
  /**
   * An account may exist in another state; only 'activo' counts as connected.
   */
  readonly conectada = computed(() => this.cuenta.valor()?.estado === 'activo');
  /** Linked through an app that the company no longer has. */
  readonly requiereReconexion = computed(() => this.conectada() && !this.app.valor().configurado);

  readonly editando = signal(false);
  readonly guardar = new Envio({
    pide: ({ client_id, client_secret }: { client_id: string; client_secret: string }) =>
      this.#api.guardarCredencialesApp(client_id.trim(), client_secret.trim()),
    fallo: `${TEXTOS}ML_GUARDAR_ERROR`,
    hecho: (app) => {
      this.app.valor.set(app);
      this.editando.set(false);
    },
  });

  readonly #ventana = ventanaPermiso({
    nombre: 'ml_oauth',
    tipo: 'mercadolibre-oauth',
    // The end of the window does not say whether consent was given, so the server is asked.
    alTerminar: () => this.cuenta.recargar(),
  });
  readonly #pedirPermiso = new Envio({
    pide: () => this.#api.iniciarConexion(),
    fallo: `${TEXTOS}ML_CONECTAR_ERROR`,
    alerta: true,
    // Without an address the window would stay open and blank, and conectando would stay true.
    rechazo: () => this.#ventana.cerrar(),
    // Does nothing if the user has closed the window in the meantime and that was noticed.
    hecho: ({ url }) => this.#ventana.ir(url),
  });
  readonly conectando = this.#ventana.abierta;

  conectar(): void {
    // The window comes before the request: opened after the answer, it would no longer belong to
    // the click and could be blocked. If it is refused, no request is sent and the user is told
    // why.
    if (this.#ventana.abrir()) this.#pedirPermiso.enviar(undefined);
    else
      this.#alertas.setMessageAlert(this.#textos.instant(`${TEXTOS}ML_VENTANA_BLOQUEADA`) as string, 'falla');
  }

  readonly desconectar = new Envio({
    pide: () => this.#api.desconectar(),
    fallo: `${TEXTOS}DESCONECTAR_ERROR`,
    alerta: true,
    hecho: () => this.cuenta.recargar(),
  });
}
