/*
 * Reads the connection's state when the user may see it, and changes it by saving a token or
 * disconnecting. The card and the panel read the same state, so both follow each change.
 */
import { Injectable, inject, signal } from '@angular/core';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { ApifyService } from '../data/apify.service';
import type { EstadoApify } from '../data/apify.service';

const TEXTOS = 'CONFIGURACION.INTEGRACIONES.';

/** Through whose account prospects are searched for. */
@Injectable()
export class ApifyStore {
  readonly #api = inject(ApifyService);
  readonly #permisos = inject(MisPermisosService);
  readonly estado = lectura<true, EstadoApify>({
    de: () => this.#permisos.hasPermiso('config.integraciones.apify.ver') || undefined,
    pide: () => this.#api.getEstado(),
    inicial: { conectado: false, conectado_at: null, usando_default: false },
  });

  readonly editando = signal(false);
  readonly guardar = new Envio({
    pide: ({ token }: { token: string }) => this.#api.guardarToken(token.trim()),
    fallo: `${TEXTOS}APIFY_GUARDAR_ERROR`,
    // The answer is the new state itself, so no second read is needed.
    hecho: (estado) => {
      this.estado.valor.set(estado);
      this.editando.set(false);
    },
  });
  readonly desconectar = new Envio({
    pide: () => this.#api.desconectar(),
    fallo: `${TEXTOS}DESCONECTAR_ERROR`,
    alerta: true,
    // Here the state is asked for again instead of being set to the initial one, so usando_default
    // also comes from the server.
    hecho: () => this.estado.recargar(),
  });
}
