/*
 * Holds the whole state of a new transfer and the requests that move it forward. Choosing an
 * origin loads its products; picked products become local lines, and `crearTraspaso` turns those
 * into a server draft. From then on `borrador` is the source of truth: its lines are resolved one
 * at a time until the draft can be confirmed or cancelled, and both endings reset the form. Two
 * effects started in the constructor fill the form at the start, either with default inventories
 * or with a selection made on another screen.
 */
import { Injectable, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../../core/avisos/alert.service';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import { ReporteNavService } from '../../../core/menu/reporte-nav.service';
import { listaLocal } from '../../../core/ui/lista';
import { InventarioService } from '../../data/inventario.service';
import type {
  AccionResolverLinea,
  LineaTraspaso,
  NuevoTraspaso,
  TraspasoConLineas,
} from '../../data/traspaso';
import { TraspasosService } from '../../data/traspasos.service';
import { cantidadValida, lineaBorrador, resumenLineas } from '../traspaso-reglas';
import type { LineaBorradorTraspaso } from '../traspaso-reglas';
import { TraspasosStore } from '../traspasos.store';

/** A transfer from the first item picked to the moved stock. */
@Injectable()
export class NuevoTraspasoStore {
  readonly #inventario = inject(InventarioService);
  readonly #api = inject(TraspasosService);
  readonly #traspasos = inject(TraspasosStore);
  readonly #alerta = inject(AlertService);
  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);
  readonly #nav = inject(ReporteNavService);

  readonly inventarioOrigenId = signal<string | null>(null);
  readonly inventarioDestinoId = signal<string | null>(null);
  readonly inventariosDestinoDisponibles = computed(() =>
    this.#traspasos.inventarios().filter(({ inv }) => inv.id !== this.inventarioOrigenId()),
  );
  /** None while the chosen one is also the origin. */
  readonly destino = computed(() => {
    const id = this.inventarioDestinoId();
    return id === this.inventarioOrigenId() ? null : id;
  });
  readonly productosOrigen = lectura({
    de: () => this.inventarioOrigenId() ?? undefined,
    pide: (id) => this.#inventario.getProductos(id).pipe(map(({ productos = [] }) => productos)),
    inicial: [],
  });
  /** Every product as the line it would make. */
  readonly #articulos = computed(() => {
    const sinNombre = this.#textos.instant('INVENTARIO.DEFAULT_PRODUCT_NAME') as string;
    return this.productosOrigen
      .valor()
      .map((producto) => ({ activo: producto.activo !== false, linea: lineaBorrador(producto, sinNombre) }));
  });
  readonly #conStock = computed(() =>
    this.#articulos()
      .filter(({ activo, linea }) => activo && linea.stockDisponible > 0)
      .map(({ linea }) => linea),
  );
  /**
   * Shaped like a reading, but its value is the filtered list; loading, error and reload still
   * belong to the underlying product request.
   */
  readonly disponibles = listaLocal(
    {
      valor: this.#conStock,
      cargando: this.productosOrigen.cargando,
      error: this.productosOrigen.error,
      recargar: () => this.productosOrigen.recargar(),
    },
    // One list without pages: the table draws more of it as one scrolls.
    { texto: ({ nombre, sku }) => [nombre, sku], porPagina: Number.MAX_SAFE_INTEGER },
  );

  /** The lines being put together belong to their origin. */
  readonly lineasBorrador = linkedSignal<string | null, readonly LineaBorradorTraspaso[]>({
    source: this.inventarioOrigenId,
    computation: () => [],
  });
  /**
   * A set of the picked ids, so that asking for each product in a long table does not walk the
   * lines every time.
   */
  readonly #elegidas = computed(
    () => new Set(this.lineasBorrador().map(({ producto_origen_id }) => producto_origen_id)),
  );
  /**
   * The length check is needed because `every` is true for an empty list. One line with an empty,
   * zero or excessive quantity blocks the whole transfer.
   */
  readonly puedeCrearTraspaso = computed(() => {
    const lineas = this.lineasBorrador();
    return !!this.inventarioOrigenId() && !!this.destino() && !!lineas.length && lineas.every(cantidadValida);
  });

  readonly borrador = signal<TraspasoConLineas | null>(null);
  readonly resumen = computed(() => resumenLineas(this.borrador()?.lineas ?? []));
  /**
   * Needs at least one ready line and none pending. With 2 ready and 1 cancelled it is true; with
   * 2 ready and 1 pending, or with all lines cancelled, it is false.
   */
  readonly puedeConfirmar = computed(() => {
    const { ready, pending } = this.resumen();
    return this.borrador()?.traspaso.estado === 'borrador' && ready > 0 && pending === 0;
  });
  /**
   * The line whose differences are being asked about; null means that none is.
   */
  readonly modalDiferenciasLinea = signal<LineaTraspaso | null>(null);

  readonly creacion = new Envio({
    pide: (datos: NuevoTraspaso, clave) => this.#api.crearTraspaso(datos, clave),
    // The server's draft replaces the local lines, which are emptied so they cannot be sent a
    // second time.
    hecho: (creado) => {
      this.borrador.set(creado);
      this.lineasBorrador.set([]);
    },
    fallo: 'TRASPASOS.ERROR_CREATE',
    alerta: true,
  });
  readonly resolucion = new Envio({
    pide: ({ id, linea, accion }: { id: string; linea: string; accion: AccionResolverLinea }) =>
      this.#api.resolverLinea(id, linea, accion),
    // Swaps the answered line into the draft by id. An answer for a draft that is no longer the
    // current one changes nothing, and the dialog closes only if it still shows that same line.
    hecho: ({ linea }, { id }) => {
      this.borrador.update((actual) =>
        actual?.traspaso.id === id
          ? { ...actual, lineas: actual.lineas.map((una) => (una.id === linea.id ? linea : una)) }
          : actual,
      );
      if (this.modalDiferenciasLinea()?.id === linea.id) this.modalDiferenciasLinea.set(null);
    },
    fallo: 'TRASPASOS.ERROR_RESOLVE_LINE',
    alerta: true,
  });
  readonly confirmacion = new Envio({
    pide: (id: string) => this.#api.confirmarTraspaso(id),
    // The message comes from here, and the reset clears the confirmed draft so a new transfer can
    // begin.
    hecho: () => {
      this.#alerta.setMessageAlert(this.#textos.instant('TRASPASOS.SUCCESS_CONFIRMED'));
      this.reiniciarFormulario();
    },
    fallo: 'TRASPASOS.ERROR_CONFIRM',
    alerta: true,
  });
  readonly cancelacion = new Envio({
    pide: (id: string) => this.#api.cancelarTraspaso(id),
    hecho: () => this.reiniciarFormulario(),
    fallo: 'TRASPASOS.ERROR_CANCEL',
    alerta: true,
  });

  constructor() {
    this.#elegirAlAbrir();
    this.#recibirSeleccion();
  }

  yaEnBorrador(productoId: string): boolean {
    return this.#elegidas().has(productoId);
  }

  /**
   * A product has at most one line, because quantities are changed and lines removed by product
   * id. Adding it again is ignored and keeps the quantity already typed.
   */
  agregarLineaBorrador(linea: LineaBorradorTraspaso): void {
    if (this.yaEnBorrador(linea.producto_origen_id)) return;
    this.lineasBorrador.update((lineas) => [...lineas, linea]);
  }

  quitarLineaBorrador(productoId: string): void {
    this.lineasBorrador.update((lineas) =>
      lineas.filter(({ producto_origen_id }) => producto_origen_id !== productoId),
    );
  }

  /**
   * Stores the value as it comes, null and out-of-range numbers included; `cantidadValida` judges
   * it later, so the field can show what was typed.
   */
  actualizarCantidad(productoId: string, cantidad: number | null): void {
    this.lineasBorrador.update((lineas) =>
      lineas.map((linea) => (linea.producto_origen_id === productoId ? { ...linea, cantidad } : linea)),
    );
  }

  /**
   * The guard makes the non-null assertions below hold. It also rules out a null quantity, so `??
   * 0` only satisfies the type.
   */
  crearTraspaso(): void {
    if (!this.puedeCrearTraspaso()) return;
    this.creacion.enviar({
      inventario_origen_id: this.inventarioOrigenId()!,
      inventario_destino_id: this.destino()!,
      lineas: this.lineasBorrador().map(({ producto_origen_id, cantidad }) => ({
        producto_origen_id,
        cantidad: cantidad ?? 0,
      })),
    });
  }

  /**
   * Does nothing unless there is both a draft and a line under question.
   */
  onResolverLinea(accion: AccionResolverLinea): void {
    const id = this.borrador()?.traspaso.id;
    const linea = this.modalDiferenciasLinea()?.id;
    if (id && linea) this.resolucion.enviar({ id, linea, accion });
  }

  async confirmarTraspaso(): Promise<void> {
    // Taken before the question is asked, so the answer applies to the draft that the user was
    // looking at.
    const id = this.borrador()?.traspaso.id;
    if (!id || !this.puedeConfirmar()) return;
    const si = await this.#confirm.ask({
      title: this.#textos.instant('TRASPASOS.CONFIRM_TRANSFER_TITLE'),
      message: this.#textos.instant('TRASPASOS.CONFIRM_TRANSFER_MSG', { count: this.resumen().ready }),
    });
    if (si) this.confirmacion.enviar(id);
  }

  async cancelarTraspasoActual(): Promise<void> {
    const id = this.borrador()?.traspaso.id;
    if (!id) return;
    const si = await this.#confirm.ask({
      title: this.#textos.instant('TRASPASOS.CONFIRM_CANCEL_TITLE'),
      message: this.#textos.instant('TRASPASOS.CONFIRM_CANCEL_MSG'),
      danger: true,
    });
    if (si) this.cancelacion.enviar(id);
  }

  /**
   * The local lines are not cleared here by name: setting the origin to null empties them through
   * `lineasBorrador`. The default inventories are not chosen again afterwards, as that effect runs
   * its course only once.
   */
  reiniciarFormulario(): void {
    this.borrador.set(null);
    this.modalDiferenciasLinea.set(null);
    this.inventarioOrigenId.set(null);
    this.inventarioDestinoId.set(null);
  }

  /** The first two inventories, once they are known and unless products are on their way from another screen. */
  #elegirAlAbrir(): void {
    // The callback runs after this assignment, so it can refer to `vigia`. It stops itself as soon
    // as the inventories have loaded, even if it then chooses nothing.
    const vigia = effect(() => {
      if (this.#traspasos.cargando()) return;
      const [primero, segundo] = this.#traspasos.inventarios();
      vigia.destroy();
      // An origin that is already set wins over the defaults. Reading it untracked keeps it from
      // becoming a dependency of the effect.
      if (untracked(this.inventarioOrigenId)) return;
      this.inventarioOrigenId.set(primero?.inv.id ?? null);
      this.inventarioDestinoId.set(segundo?.inv.id ?? null);
    });
  }

  /** Products ticked in the inventory screen: they become lines as soon as their inventory is read. */
  #recibirSeleccion(): void {
    const { pendingTraspasoInventarioOrigenId: origen, pendingTraspasoProductoIds: productos } = this.#nav;
    // Carries the selection from the first effect to the second while the products are being read.
    const esperados = signal<{ origen: string; ids: string[] } | null>(null);
    effect(() => {
      const id = origen();
      const ids = productos();
      if (!id || !ids?.length) return;
      untracked(() => {
        // The hand-over is emptied as it is taken, so the same selection is not applied again when
        // this screen is next opened. The reset has to come before the new origin is set, or it
        // would erase it.
        origen.set(null);
        productos.set(null);
        this.reiniciarFormulario();
        this.inventarioOrigenId.set(id);
        esperados.set({ origen: id, ids });
      });
    });
    effect(() => {
      const espera = esperados();
      // Both signals are tracked, so the effect runs again when the loading ends.
      if (!espera || this.productosOrigen.cargando()) return;
      const lineas = new Map(this.#articulos().map(({ linea }) => [linea.producto_origen_id, linea]));
      untracked(() => {
        esperados.set(null);
        // The user may have changed the origin during the wait; the selection then no longer fits
        // and is dropped.
        if (this.inventarioOrigenId() !== espera.origen) return;
        for (const id of espera.ids) {
          // Ids not found among the products are skipped. A product without stock does become a
          // line, with quantity 0, and blocks creation until it is removed.
          const linea = lineas.get(id);
          if (linea) this.agregarLineaBorrador(linea);
        }
      });
    });
  }
}
