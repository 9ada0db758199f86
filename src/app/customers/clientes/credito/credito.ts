import { computed, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, map, of } from 'rxjs';
import type { Observable } from 'rxjs';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import type { Lectura } from '../../../core/http/lectura';
import { CatalogosService } from '../../../core/referencias/catalogos.service';
import { SucursalContextService } from '../../../core/sucursal/sucursal-context.service';
import { idUnico } from '../../../core/ui/id';
import type { SaldoCredito } from '../../../sales/data/cuenta-por-cobrar';
import { CuentasPorCobrarService } from '../../../sales/data/cuentas-por-cobrar.service';
import type { CondicionCredito, NuevaCondicionCredito, PlazoPago } from '../../data/cliente';
import { ClienteService } from '../../data/cliente.service';

/**
 * The terms on which a customer may buy, while they are worked on. Those of a stored customer (`id`) change on the server
 * at once; those of a new one wait here until he is saved.
 */
export class Credito {
  readonly #api = inject(ClienteService);
  readonly #cuentas = inject(CuentasPorCobrarService);
  readonly #catalogos = inject(CatalogosService);
  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);
  readonly #sucursales = inject(SucursalContextService);
  readonly #id: () => string | null;

  readonly lectura: Lectura<CondicionCredito[]>;
  readonly #saldos: Lectura<SaldoCredito[]>;
  readonly #monedas = lectura({
    de: () => true,
    pide: () => this.#catalogos.getMonedas().pipe(map((r) => r.monedas)),
    inicial: [],
  });

  /** The steps towards a new condition are open. */
  readonly agregando = signal(false);
  /** A limit is typed in them that nobody has added. */
  readonly sinAgregar = signal(false);

  constructor(id: () => string | null) {
    this.#id = id;
    const de = () => id() ?? undefined;
    this.lectura = lectura({
      de,
      pide: (id) => this.#api.getCondicionesCredito(id).pipe(map((r) => r.condiciones)),
      inicial: [],
    });
    this.#saldos = lectura({
      de,
      pide: (id) =>
        this.#cuentas.getSaldoCliente(id).pipe(
          map((r) => r.saldos),
          catchError(() => of([])),
        ),
      inicial: [],
    });
    if (!this.#sucursales.loaded()) this.#sucursales.cargarMisSucursales().subscribe();
  }

  readonly guardado = computed(() => this.#id() !== null);
  /** All but the one that everybody has, cash. */
  readonly condiciones = computed(() => this.lectura.valor().filter(({ tipo }) => tipo !== 'contado'));
  readonly hayBloqueo = computed(() => this.condiciones().some(({ tipo }) => tipo === 'bloqueado'));
  /** Those in which there is no credit yet: a customer has one for each currency. */
  readonly monedasLibres = computed(() =>
    this.#monedas
      .valor()
      .map(({ codigo }) => codigo)
      .filter((codigo) => this.condiciones().every(({ moneda }) => moneda !== codigo)),
  );
  /** What a new credit is most likely in: the money of the branch one works in. */
  readonly monedaPropuesta = computed(() => {
    const libres = this.monedasLibres();
    const { sucursalActual, sucursales } = this.#sucursales;
    const propia = (sucursalActual() ?? sucursales()[0])?.moneda;
    return propia && libres.includes(propia) ? propia : (libres[0] ?? '');
  });

  saldoDe(condicionId: string): SaldoCredito | undefined {
    return this.#saldos.valor().find(({ condicion_id }) => condicion_id === condicionId);
  }

  recargar(): void {
    this.lectura.recargar();
    this.#saldos.recargar();
  }

  /** What a new customer's controls ask for: nothing, because whoever makes him may fill him in. */
  permiso(...ids: string[]): readonly string[] {
    return this.guardado() ? ids : [];
  }

  readonly alta = this.#orden(
    (id, datos: NuevaCondicionCredito, clave) => this.#api.agregarCondicionCredito(id, datos, clave),
    'CLIENTES.ERROR_CONDICION',
    () => this.agregando.set(false),
  );
  readonly #cambio = this.#orden(
    (id, { id: condicionId, tipo }: CondicionCredito) =>
      this.#api.actualizarCondicionCredito(id, condicionId, { tipo }),
    'CLIENTES.ERROR_CAMBIAR_CONDICION',
  );
  readonly #baja = this.#orden(
    (id, condicionId: string) => this.#api.eliminarCondicionCredito(id, condicionId),
    'CLIENTES.ERROR_QUITAR_CONDICION',
  );
  /** The condition whose limit or term is being changed in its place. */
  readonly editandoLimite = signal<string | null>(null);
  readonly editandoPlazo = signal<string | null>(null);
  readonly limite = this.#orden(
    (id, datos: { condicion: string; limite: number | null }) =>
      this.#api.establecerLimiteCondicion(id, datos.condicion, datos.limite),
    'CLIENTES.ERROR_LIMITE',
    () => this.editandoLimite.set(null),
  );
  readonly plazo = this.#orden(
    (id, datos: { condicion: string; plazo_pago: PlazoPago | null }) =>
      this.#api.actualizarCondicionCredito(id, datos.condicion, { plazo_pago: datos.plazo_pago }),
    'CLIENTES.ERROR_PLAZO',
    () => this.editandoPlazo.set(null),
  );

  agregar(nueva: NuevaCondicionCredito): void {
    const enPapel = { ...nueva, id: idUnico('condicion'), plazo_pago: nueva.plazo_pago ?? null };
    this.#hacer(this.alta, nueva, (todas) => [...todas, enPapel]);
    if (!this.guardado()) this.agregando.set(false);
  }

  /** Pauses a credit, or lets the customer use it again. */
  alternar(condicion: CondicionCredito): void {
    if (condicion.tipo === 'bloqueado' || this.hayBloqueo()) return;
    const tipo = condicion.tipo === 'vigente' ? 'suspendido' : 'vigente';
    const cambiada: CondicionCredito = { ...condicion, tipo };
    this.#hacer(this.#cambio, cambiada, (todas) =>
      todas.map((una) => (una.id === condicion.id ? cambiada : una)),
    );
  }

  /** `nombre` is what the host calls the condition in its question. */
  async eliminar({ id, moneda }: CondicionCredito, nombre: string, pregunta: string): Promise<void> {
    const message = this.#textos.instant(pregunta, { nombre: moneda ? `${nombre} (${moneda})` : nombre });
    if (!(await this.#confirm.ask({ message: message as string, danger: true }))) return;
    this.#hacer(this.#baja, id, (todas) => todas.filter((una) => una.id !== id));
  }

  enviar<D>(envio: Envio<{ id: string; datos: D }>, datos: D): void {
    this.#hacer(envio, datos, (todas) => todas);
  }

  #hacer<D>(
    envio: Envio<{ id: string; datos: D }>,
    datos: D,
    aqui: (condiciones: CondicionCredito[]) => CondicionCredito[],
  ): void {
    const id = this.#id();
    if (id) envio.enviar({ id, datos });
    else this.lectura.valor.update(aqui);
  }

  #orden<D>(
    pide: (id: string, datos: D, clave: string) => Observable<unknown>,
    fallo: string,
    hecho: () => void = () => undefined,
  ): Envio<{ id: string; datos: D }> {
    return new Envio({
      pide: ({ id, datos }, clave) => pide(id, datos, clave),
      cual: ({ datos }) => JSON.stringify(datos),
      hecho: () => {
        hecho();
        this.recargar();
      },
      fallo,
      alerta: true,
    });
  }
}
