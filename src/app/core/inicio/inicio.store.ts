import { Injectable, computed, inject, signal } from '@angular/core';
import { finalize, map } from 'rxjs';
import type { Observable } from 'rxjs';
import { AlertasSistemaService } from '../empresa/alertas-sistema.service';
import type { AlertaSistema } from '../empresa/alertas-sistema.service';
import { lectura } from '../http/lectura';
import { CatalogoMensajesService } from './catalogo-mensajes.service';
import { sinMensaje, sinNadaQueMostrar, sinPermisos } from './inicio-reglas';
import { InicioService } from './inicio.service';
import type { ResumenInicio } from './resumen';

/** What waits for the user today, and the two things that can be settled without leaving the screen. */
@Injectable()
export class InicioStore {
  readonly #inicio = inject(InicioService);
  readonly #alertas = inject(AlertasSistemaService);
  readonly #mensajes = inject(CatalogoMensajesService);

  readonly #resumen = lectura<true, ResumenInicio>({
    de: () => true,
    pide: () => this.#inicio.resumen(),
    inicial: {},
  });
  readonly #sinResolver = leerAlertas(() => this.#alertas.sinResolver());
  readonly #fallidas = leerAlertas(() => this.#alertas.fallidas());

  readonly resumen = computed(() => this.#resumen.valor());
  readonly cargando = this.#resumen.cargando;
  readonly error = this.#resumen.error;
  readonly alertasSinResolver = computed(() => this.#sinResolver.valor());
  readonly alertasFallidas = computed(() => this.#fallidas.valor());
  readonly sinPermisos = computed(() => sinPermisos(this.resumen()));
  readonly sinNadaQueMostrar = computed(() =>
    sinNadaQueMostrar(this.resumen(), this.alertasSinResolver().length + this.alertasFallidas().length),
  );
  /** Ids of the messages and alerts being settled now. */
  readonly enCurso = signal<readonly string[]>([]);

  recargar(): void {
    for (const lista of [this.#resumen, this.#sinResolver, this.#fallidas]) lista.recargar();
  }

  marcarMensajeLeido(id: string): void {
    this.#resolver(id, this.#mensajes.marcarLeido(id), () =>
      this.#resumen.valor.update((resumen) => sinMensaje(resumen, id)),
    );
  }

  resolverAlerta(id: string): void {
    this.#resolver(id, this.#alertas.resolver(id), () =>
      this.#sinResolver.valor.update((alertas) => alertas.filter((alerta) => alerta.id !== id)),
    );
  }

  /** One press is one request; a failure leaves the row as it was, ready to be pressed again. */
  #resolver(id: string, peticion: Observable<unknown>, listo: () => void): void {
    if (this.enCurso().includes(id)) return;
    this.enCurso.update((ids) => [...ids, id]);
    peticion
      .pipe(finalize(() => this.enCurso.update((ids) => ids.filter((otro) => otro !== id))))
      .subscribe({ next: listo, error: () => undefined });
  }
}

const leerAlertas = (pide: () => Observable<{ alertas: AlertaSistema[] }>) =>
  lectura<true, AlertaSistema[]>({
    de: () => true,
    pide: () => pide().pipe(map(({ alertas }) => alertas)),
    inicial: [],
  });
