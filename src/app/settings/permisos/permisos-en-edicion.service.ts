/*
 * Keeps one editing state per user id in a map that lives as long as the application. An editor
 * fetches its state with `de` and hands it each new set through `cambiar`; the state's
 * Autoguardado then calls back into `#guardar`, which sends the set and reports through the
 * `saving` and `saved` signals and an alert.
 */
import { Injectable, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, catchError, finalize, tap } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { Autoguardado } from '../../core/http/autoguardado';
import { estadoDe, mensajeDe } from '../../core/http/error';
import { PERMISOS_SECUNDARIO } from '../../core/permisos/catalogo-permisos';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { FinSesionService } from '../../core/sesion/fin-sesion.service';
import { UsuariosService } from '../data/usuarios.service';
import type { Conjunto } from './conjunto';

const GUARDADO_MS = 2500;

/** One collaborator's permissions as they stand in the editor, on their way to the server. */
export class EdicionPermisos {
  readonly conjunto = signal<Conjunto>(new Set());
  readonly saving = signal(false);
  readonly saved = signal(false);
  readonly guardado: Autoguardado<Conjunto>;

  constructor(inicial: Conjunto, guardado: Autoguardado<Conjunto>) {
    this.conjunto.set(inicial);
    this.guardado = guardado;
  }

  /**
   * The signal is set first, so the editor shows the new set without waiting for the server.
   */
  cambiar(conjunto: Conjunto): void {
    this.conjunto.set(conjunto);
    this.guardado.cambiar(conjunto);
  }
}

/**
 * Saves what the editor changes. It outlives the editor: what was switched just before closing still goes out, and who
 * opens the person again at once finds it.
 */
@Injectable({ providedIn: 'root' })
export class PermisosEnEdicionService {
  readonly #usuarios = inject(UsuariosService);
  readonly #misPermisos = inject(MisPermisosService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #ediciones = new Map<string, EdicionPermisos>();

  constructor() {
    inject(FinSesionService).alTerminar(() => {
      // Emptying the map alone would drop only the references, not the changes that each
      // Autoguardado still holds.
      for (const { guardado } of this.#ediciones.values()) guardado.olvidar();
      this.#ediciones.clear();
    });
    addEventListener('beforeunload', (evento) => {
      // The list is fixed before anything is sent, because sending may change what counts as
      // pending. With an entry in it the browser is asked to confirm leaving; with none the page
      // closes without a question.
      const pendientes = [...this.#ediciones.values()].filter(({ guardado }) => guardado.pendiente);
      for (const { guardado } of pendientes) guardado.ya();
      if (pendientes.length) evento.preventDefault();
    });
  }

  de(userId: string): EdicionPermisos {
    const abierta = this.#ediciones.get(userId);
    // Only a state with unsaved changes is handed out again; a settled one is replaced, so that
    // the stored permissions are read afresh.
    if (abierta?.guardado.pendiente) return abierta;
    // The default applies only where the user or his permissions are missing; an empty set stays
    // empty.
    const inicial = new Set(this.#usuarios.getUsuario(userId)?.permisos ?? PERMISOS_SECUNDARIO);
    // The callback names `nueva` before it is assigned, which works because it runs only on a
    // later save, not during construction.
    const nueva: EdicionPermisos = new EdicionPermisos(
      inicial,
      new Autoguardado((conjunto) => this.#guardar(userId, nueva, conjunto)),
    );
    this.#ediciones.set(userId, nueva);
    return nueva;
  }

  #guardar(userId: string, { saving, saved }: EdicionPermisos, conjunto: Conjunto) {
    saving.set(true);
    saved.set(false);
    return this.#usuarios.updatePermisos(userId, conjunto).pipe(
      tap(() => {
        saved.set(true);
        setTimeout(() => saved.set(false), GUARDADO_MS);
        this.#alertas.setMessageAlert(this.#texto('CONFIGURACION.EDITOR.ACTUALIZADOS'));
        // Whoever changes his own permissions has them loaded again, so the session goes by the
        // new ones.
        if (userId === sessionStorage.getItem('idUser')) this.#misPermisos.cargarMisPermisos().subscribe();
      }),
      catchError((error: unknown) => {
        // The end of the session has its own notice.
        if (estadoDe(error) !== 401)
          this.#alertas.setMessageAlert(
            mensajeDe(error, this.#texto('CONFIGURACION.EDITOR.ERROR_GUARDAR')),
            'falla',
          );
        // The failure has been reported by now, so the stream just completes, and `finalize` still
        // resets `saving`.
        return EMPTY;
      }),
      finalize(() => saving.set(false)),
    );
  }

  #texto(clave: string): string {
    return this.#textos.instant(clave) as string;
  }
}
