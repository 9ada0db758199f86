import { Injectable, inject, untracked } from '@angular/core';
import { catchError, map, of } from 'rxjs';
import type { Observable } from 'rxjs';
import type { Empresa } from '../../core/empresa/empresa';
import { EmpresaService } from '../../core/empresa/empresa.service';
import { lectura } from '../../core/http/lectura';
import type { Lectura } from '../../core/http/lectura';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { CatalogosSatService } from '../../core/referencias/catalogos-sat.service';
import { nombreFormaPago } from '../../core/referencias/catalogos-sat';
import type { TipoCambio } from '../../core/referencias/tipo-cambio';
import { TipoCambioService } from '../../core/referencias/tipo-cambio.service';
import { ClienteService } from '../../customers/data/cliente.service';
import { ProyectosService } from '../../projects/data/proyectos.service';

const alAbrir = <T>(pide: () => Observable<T>, inicial: NoInfer<T>, permitido = () => true): Lectura<T> =>
  lectura({ de: () => permitido() || undefined, pide, inicial });

/** What selling looks things up in, asked once when the screen opens. Without an answer the screen works with less. */
@Injectable()
export class ConsultaStore {
  readonly #clientes = inject(ClienteService);
  readonly #proyectos = inject(ProyectosService);
  readonly #formas = inject(CatalogosSatService);
  readonly #empresa = inject(EmpresaService);
  readonly #cambio = inject(TipoCambioService);
  readonly #permisos = inject(MisPermisosService);

  /** The active customers. */
  readonly clientes = alAbrir(
    () => this.#clientes.getClientes().pipe(map((r) => r.clientes.filter(({ activo }) => activo))),
    [],
  ).valor;
  readonly proyectos = alAbrir(
    () => this.#proyectos.getProyectos({ solo_activos: true }).pipe(map((r) => r.proyectos)),
    [],
    () => this.#permisos.hasAlguno(['ventas.crear', 'proy.ver']),
  ).valor;
  readonly formasPago = alAbrir(() => this.#formas.getFormasPago().pipe(map((r) => r.formas)), []).valor;
  readonly #mia = alAbrir<Empresa | null>(
    () => this.#empresa.getMyEmpresa().pipe(map((r) => r.empresa)),
    null,
  );
  /** The company as receipts name it. */
  readonly empresaTicket = this.#mia.valor;
  readonly cargandoEmpresa = this.#mia.cargando;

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
