import { Injectable, inject, linkedSignal, untracked } from '@angular/core';
import { catchError, map, of } from 'rxjs';
import type { Observable } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import type { Lectura } from '../../core/http/lectura';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { nombreFormaPago } from '../../core/referencias/catalogos-sat';
import { CatalogosSatService } from '../../core/referencias/catalogos-sat.service';
import type { TipoCambio } from '../../core/referencias/tipo-cambio';
import { TipoCambioService } from '../../core/referencias/tipo-cambio.service';
import { ClienteService } from '../../customers/data/cliente.service';
import { ProyectosService } from '../../projects/data/proyectos.service';

export const alAbrir = <T>(
  pide: () => Observable<T>,
  inicial: NoInfer<T>,
  permitido = () => true,
): Lectura<T> => lectura({ de: () => permitido() || undefined, pide, inicial });

/**
 * What writing a document looks things up in, asked once when it opens. Without an answer one works with less. A screen
 * that also lists documents says through `escribiendo` when the first one is written: customers and projects are many.
 */
@Injectable()
export class ConsultaDocumento {
  readonly #clientes = inject(ClienteService);
  readonly #proyectos = inject(ProyectosService);
  readonly #formas = inject(CatalogosSatService);
  readonly #cambio = inject(TipoCambioService);
  readonly #permisos = inject(MisPermisosService);

  protected escribiendo(): boolean {
    return true;
  }
  readonly #empezado = linkedSignal<boolean, boolean>({
    source: () => this.escribiendo(),
    computation: (escribiendo, antes) => escribiendo || !!antes?.value,
  });

  /** The active customers. */
  readonly clientes = alAbrir(
    () => this.#clientes.getClientes().pipe(map((r) => r.clientes.filter(({ activo }) => activo))),
    [],
    () => this.#empezado(),
  ).valor;
  readonly proyectos = alAbrir(
    () => this.#proyectos.getProyectos({ solo_activos: true }).pipe(map((r) => r.proyectos)),
    [],
    () => this.#empezado() && this.#permisos.hasAlguno(['ventas.crear', 'cot.crear', 'oc.crear', 'proy.ver']),
  ).valor;
  readonly formasPago = alAbrir(() => this.#formas.getFormasPago().pipe(map((r) => r.formas)), []).valor;

  readonly #tasas: Lectura<TipoCambio[]> = alAbrir(() => {
    const anteriores = untracked(this.#tasas.valor);
    return this.#cambio.getTasas().pipe(
      map((r) => r.tasas),
      catchError(() => of(anteriores)),
    );
  }, []);
  readonly tasasCambio = this.#tasas.valor;

  /** Today's rates again; the old ones stay when the server gives none. */
  loadTasas(): void {
    this.#tasas.recargar();
  }

  /** A SAT payment form as "01 – Efectivo", or its bare key when the catalogue lacks it. */
  formaPagoLabel(clave: string): string {
    return nombreFormaPago(this.formasPago(), clave);
  }
}
