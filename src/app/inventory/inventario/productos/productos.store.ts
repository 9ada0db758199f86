/*
 * Keeps the products of one inventory in a writable list signal, from which the paged list,
 * statistics and displayed prices are derived. Saving, deactivating, reactivating and deleting
 * change that list once the server has agreed, and also note the change in a map that is merged
 * into a list answer still on its way. The inventory must be open before the store is created,
 * because its id is read once and used in the requests. On destroy the list goes back to the
 * inventories store, where the initial one came from.
 */
import { DestroyRef, Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { AlertService } from '../../../core/avisos/alert.service';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { ArchivosService } from '../../../core/archivos/archivos.service';
import { Envio } from '../../../core/http/envio';
import { estadoDe } from '../../../core/http/error';
import { lectura } from '../../../core/http/lectura';
import { ReporteNavService } from '../../../core/menu/reporte-nav.service';
import { TipoCambioService } from '../../../core/referencias/tipo-cambio.service';
import { listaLocal } from '../../../core/ui/lista';
import { Seleccion } from '../../../core/ui/seleccion';
import { lectorProductos } from '../../data/campos-producto';
import type { CategoriaInventario, DatosExtraProducto, ProductoInventario } from '../../data/inventario';
import { InventarioService } from '../../data/inventario.service';
import { InventarioStore } from '../inventario.store';
import { conCambios, enMoneda, monedasDisponibles, statsProductos } from './productos-reglas';

type ClavesSat = Pick<DatosExtraProducto, 'clave_prod_serv' | 'clave_unidad'>;

const PROD_PAGE_SIZE = 8;

/** One open inventory: its products, how they are shown and what is done with them. It lives as long as it is open. */
@Injectable()
export class ProductosStore {
  readonly #api = inject(InventarioService);
  readonly #archivos = inject(ArchivosService);
  readonly #inventarios = inject(InventarioStore);
  readonly #tasas = inject(TipoCambioService);
  readonly #nav = inject(ReporteNavService);
  readonly #confirm = inject(ConfirmService);
  readonly #alerta = inject(AlertService);
  readonly #textos = inject(TranslateService);

  readonly id = this.#inventarios.viewingInv()!.id;
  /**
   * Follows the signal, unlike the id above, so a change to the open inventory reaches its fields
   * and currency here. It has to stay set while those are read.
   */
  readonly inventario = computed(() => this.#inventarios.viewingInv()!);
  readonly campos = computed(() => this.inventario().campos);
  readonly leer = computed(() => lectorProductos(this.campos()));

  /** Products saved, or null for deleted ones, since the list was asked for: its answer may be older. */
  #cambios = new Map<string, ProductoInventario | null>();
  readonly productos = lectura<true, ProductoInventario[]>({
    de: () => true,
    pide: () => {
      // Each request starts with an empty map, and the answer is merged with whatever the map
      // holds when it arrives. If B is deleted while the list travels, the map holds B as null and
      // the old answer cannot bring B back.
      this.#cambios = new Map();
      // The count is taken after the merge, so productos_count agrees with the list shown and not
      // with the raw answer.
      return this.#inventarios.pedirProductos(this.id).pipe(
        map((r) => conCambios(r.productos ?? [], this.#cambios)),
        tap(({ length }) => this.#inventarios.actualizarInventario(this.id, { productos_count: length })),
      );
    },
    // Back in the inventory of a moment ago, one goes on while its products are read again.
    inicial: this.#inventarios.productosPrevios(this.id),
  });
  readonly categorias = lectura({
    de: () => true,
    pide: () => this.#api.getCategorias(this.id).pipe(map((r) => r.categorias)),
    inicial: [],
  }).valor;

  readonly prodView = signal<'tabla' | 'abc' | 'ventas'>('tabla');
  readonly productoDetalle = signal<ProductoInventario | null>(null);
  /** The product in the form; "nuevo" for one to be made. */
  readonly enForma = signal<ProductoInventario | 'nuevo' | null>(null);
  /**
   * Undefined both for a new product and for a closed form; read enForma to tell the two apart.
   */
  readonly productoEnForma = computed(() => {
    const abierto = this.enForma();
    return abierto === 'nuevo' || !abierto ? undefined : abierto;
  });

  /**
   * The search looks at name, SKU, code and each category of a product.
   */
  readonly lista = listaLocal(this.productos, {
    texto: ({ valores }) => {
      const leer = this.leer();
      return [leer.nombre(valores), leer.sku(valores), leer.codigo(valores), ...leer.categorias(valores)];
    },
    porPagina: PROD_PAGE_SIZE,
  });
  /**
   * A product without activo counts as active; just an explicit false keeps it from being chosen.
   */
  readonly seleccion = new Seleccion<ProductoInventario>({ puede: ({ activo }) => activo !== false });

  readonly statsProductos = computed(() => statsProductos(this.productos.valor(), this.leer()));
  readonly #tasasHoy = lectura({
    de: () => true,
    pide: () => this.#tasas.getTasas().pipe(map((r) => r.tasas ?? [])),
    inicial: [],
  }).valor;
  readonly invMoneda = computed(() => this.inventario().moneda || 'MXN');
  readonly monedasDisponibles = computed(() => monedasDisponibles(this.#tasasHoy(), this.invMoneda()));
  /**
   * Can be set by the user and falls back to the inventory's currency when that currency changes.
   * Other updates to the inventory leave the choice alone, since invMoneda then yields the same
   * value.
   */
  readonly monedaVista = linkedSignal(() => this.invMoneda());
  /** Writes a price in the currency chosen for the view. */
  readonly precioVista = computed(() => enMoneda(this.#tasasHoy(), this.invMoneda(), this.monedaVista()));

  /**
   * Along with the keys goes stock_minimo 0, so a call for a product that already exists sends
   * that 0 too.
   */
  readonly #clavesSat = new Envio({
    pide: ({ id, claves }: { id: string; claves: ClavesSat }) =>
      this.#api.updateDatosExtraProducto(this.id, id, { ...claves, stock_minimo: 0 }),
    fallo: 'INVENTARIO.ERROR_SAT_KEYS',
    alerta: true,
  });
  /**
   * The server may answer a deletion by deactivating the product instead. Then the row stays with
   * activo false; otherwise it leaves the list, the count is renewed and its images are removed.
   */
  readonly #borrar = new Envio({
    pide: (producto: ProductoInventario) => this.#api.deleteProducto(this.id, producto.id),
    hecho: (respuesta, producto) => {
      // Done first for both outcomes: neither an inactive nor a deleted product should go along to
      // the transfers screen.
      this.#deseleccionar(producto);
      if (respuesta?.desactivado) {
        this.guardado({ ...producto, activo: false });
        this.#avisar('INFO_PRODUCT_DEACTIVATED', { name: this.nombreDe(producto) });
        return;
      }
      // Noted as null, so that a list asked for before the deletion does not show the product
      // again.
      this.#cambios.set(producto.id, null);
      this.productos.valor.update((lista) => lista.filter(({ id }) => id !== producto.id));
      this.#contar();
      // Reached just for a real deletion, so a deactivated product keeps its images. The empty
      // error handler lets a failed removal pass silently; without it RxJS would report an
      // unhandled error.
      for (const url of this.#imagenes(producto))
        this.#archivos.eliminarImagen({ url }).subscribe({ error: () => undefined });
    },
    // A 403 is checked first, then the refusal whose own message tells the user what is pending;
    // that message is shown as it came. Everything else gets the general text.
    rechazo: (error) => {
      const conMotivo = (error as { error?: { code?: string; message?: string } }).error;
      if (estadoDe(error) === 403) this.#avisar('ERROR_NO_PERMISSION_DELETE_PRODUCT');
      else if (conMotivo?.code === 'PRODUCTO_CON_PENDIENTES' && conMotivo.message)
        this.#alerta.setMessageAlert(conMotivo.message, 'falla');
      else this.#avisar('ERROR_DELETE_PRODUCT');
    },
  });
  readonly #reactivar = new Envio({
    pide: (producto: ProductoInventario) => this.#api.reactivarProducto(this.id, producto.id),
    // The answer is not used: the product that was sent is stored again with activo true.
    hecho: (_, producto) => {
      this.guardado({ ...producto, activo: true });
      this.#avisar('INFO_PRODUCT_REACTIVATED');
    },
    rechazo: (error) =>
      this.#avisar(estadoDe(error) === 403 ? 'ERROR_NO_PERMISSION_EDIT_PRODUCT' : 'ERROR_REACTIVATE_PRODUCT'),
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#inventarios.recordarProductos(this.id, this.productos.valor()));
  }

  /** The name in questions and messages. */
  nombreDe({ valores }: ProductoInventario): string {
    // An empty name falls through to the SKU, and an empty SKU to a translated default.
    const { nombre, sku } = this.leer();
    return nombre(valores) || sku(valores) || this.#textos.instant('INVENTARIO.DEFAULT_PRODUCT_NAME');
  }

  /** A product as the server has it now; a new one comes first, on the first page. */
  guardado(producto: ProductoInventario): void {
    this.#cambios.set(producto.id, producto);
    // Must be found out before the update below, after which the product would be in the list in
    // either case.
    const esNuevo = !this.productos.valor().some(({ id }) => id === producto.id);
    this.productos.valor.update((lista) =>
      esNuevo ? [producto, ...lista] : lista.map((uno) => (uno.id === producto.id ? producto : uno)),
    );
    // An open detail view is renewed just when it shows this same product; another one, or none,
    // stays as it is.
    this.productoDetalle.update((abierto) => (abierto?.id === producto.id ? producto : abierto));
    if (!esNuevo) return;
    this.lista.pagina.set(0);
    this.#contar();
  }

  /** A new product gets its keys with a second request. */
  guardarClavesSat(id: string, claves: ClavesSat): void {
    this.#clavesSat.enviar({ id, claves });
  }

  crearCategoria(nombre: string): Observable<{ categoria: CategoriaInventario }> {
    // The category list changes as part of the returned stream, so the caller has to subscribe and
    // also receives the errors. A category with the same id is replaced, not doubled, and the list
    // is sorted by Spanish rules, with ñ after n.
    return this.#api
      .createCategoria(this.id, nombre)
      .pipe(
        tap(({ categoria }) =>
          this.categorias.update((lista) =>
            [...lista.filter(({ id }) => id !== categoria.id), categoria].sort((a, b) =>
              a.nombre.localeCompare(b.nombre, 'es'),
            ),
          ),
        ),
      );
  }

  /**
   * Resolves once the question is answered, not when the product is gone; the request goes out on
   * a yes.
   */
  async deleteProducto(producto: ProductoInventario): Promise<void> {
    const texto = (clave: string) =>
      this.#textos.instant(`INVENTARIO.${clave}`, { name: this.nombreDe(producto) }) as string;
    const si = await this.#confirm.ask({
      title: texto('CONFIRM_DELETE_PRODUCT_TITLE'),
      message: texto('CONFIRM_DELETE_PRODUCT'),
      danger: true,
    });
    if (si) this.#borrar.enviar(producto);
  }

  reactivarProducto(producto: ProductoInventario): void {
    this.#reactivar.enviar(producto);
  }

  /** Hands the chosen products to the transfers screen. */
  irATraspasar(): void {
    // The ids are copied before the selection is cleared; with nothing chosen there is no
    // navigation.
    const ids = this.seleccion.filas().map(({ id }) => id);
    if (!ids.length) return;
    this.#nav.irATraspasar(this.id, ids);
    this.seleccion.limpiar();
  }

  #deseleccionar(producto: ProductoInventario): void {
    // alternar switches the state, so without this check a product that was not chosen would
    // become chosen.
    if (this.seleccion.tiene(producto)) this.seleccion.alternar(producto);
  }

  #contar(): void {
    this.#inventarios.actualizarInventario(this.id, { productos_count: this.productos.valor().length });
  }

  /**
   * Image fields are found by "imagen" in their name, in upper or lower case, and empty ones are
   * skipped. With Imagen "a.png" and Imagen 2 empty, the result is just "a.png".
   */
  #imagenes({ valores }: ProductoInventario): string[] {
    return this.campos()
      .filter(({ nombre }) => /imagen/i.test(nombre))
      .flatMap(({ nombre }) => (valores[nombre] ? [String(valores[nombre])] : []));
  }

  /**
   * The start of the key decides the tone: ERROR_DELETE_PRODUCT is shown as "falla",
   * INFO_PRODUCT_REACTIVATED as "nota". Pass the key without its INVENTARIO prefix.
   */
  #avisar(clave: string, datos?: object): void {
    this.#alerta.setMessageAlert(
      this.#textos.instant(`INVENTARIO.${clave}`, datos as Record<string, unknown>) as string,
      clave.startsWith('ERROR') ? 'falla' : 'nota',
    );
  }
}
