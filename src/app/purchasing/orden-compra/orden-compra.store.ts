import { Injectable, inject, linkedSignal, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { Apertura } from '../../core/http/apertura';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { misSucursales } from '../../core/sucursal/mis-sucursales';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import { listaLocal, poner } from '../../core/ui/lista';
import type { NuevaOrdenCompra, OrdenCompra, OrdenConLineas } from '../data/orden-compra';
import { OrdenCompraService } from '../data/orden-compra.service';
import { pasaDocumento } from '../../sales/line-editor/filtros-documentos';

type Modo = 'list' | 'form' | 'detail';

/** What the list, the editor and the detail share: which of them shows, the branches, the order at hand. */
@Injectable()
export class OrdenCompraStore {
  readonly #api = inject(OrdenCompraService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #apertura = new Apertura('OC.ERR_OPEN');

  readonly viewMode = signal<Modo>('list');
  /** The order of the detail, or the draft being edited; null while a new one is written. */
  readonly detalleOC = signal<OrdenConLineas | null>(null);
  /** The order whose goods are arriving. */
  readonly recepcion = signal<OrdenConLineas | null>(null);
  /** Id of the order that is being fetched. */
  readonly abriendo = this.#apertura.abriendo;

  readonly ocs = lectura({
    de: () => true,
    pide: () => this.#api.getOCs().pipe(map((r) => r.ocs)),
    inicial: [],
  });
  readonly lista = listaLocal(this.ocs, {
    // One text, so that the end of a folio and the beginning of its supplier are found together.
    texto: ({ folio, proveedor_nombre, sucursal_nombre }) => [folio + proveedor_nombre + sucursal_nombre],
    filtros: { estado: '', sucursal: inject(SucursalContextService).sucursalFija() ?? '' },
    pasa: pasaDocumento,
    porPagina: 15,
  });

  readonly sucursales = misSucursales().valor;

  /** Another visit to the editor is another object: a late answer closes only the one it belongs to. */
  readonly sesion = linkedSignal({ source: this.viewMode, computation: () => ({}) });
  readonly guardar = new Envio({
    pide: ({ id, orden }: { id: string | null; orden: NuevaOrdenCompra; sesion: object }, clave) =>
      id ? this.#api.updateOC(id, orden, clave) : this.#api.createOC(orden, clave),
    hecho: ({ oc }, { sesion }) => {
      this.cambiada(oc);
      this.avisar('OC.OK_DRAFT');
      if (this.sesion() === sesion) this.back();
    },
    fallo: 'OC.ERR_SAVE',
    alerta: true,
  });

  texto(clave: string, datos?: Record<string, unknown>): string {
    return this.#textos.instant(clave, datos) as string;
  }

  avisar(clave: string, tono?: 'falla'): void {
    this.#alertas.setMessageAlert(this.texto(clave), tono);
  }

  openCreate(): void {
    this.#mostrar('form', null);
  }

  openDetail({ id }: { id: string }): void {
    this.#leer(id, (oc) => this.#mostrar('detail', oc));
  }

  /** Reads the order again first: issued by somebody else meanwhile, it can only be looked at. */
  openEdit({ id }: { id: string }): void {
    this.#leer(id, (oc) => this.#mostrar(oc.estado === 'borrador' ? 'form' : 'detail', oc));
  }

  abrirRecepcion({ id }: { id: string }): void {
    this.#leer(id, (oc) => this.recepcion.set(oc));
  }

  back(): void {
    this.#mostrar('list', null);
  }

  /** An order as the server has it now; a new one comes first. */
  cambiada(oc: OrdenConLineas): void {
    this.detalleOC.update((una) => (una?.id === oc.id ? oc : una));
    this.ocs.valor.update((todas) => poner<OrdenCompra>(todas, oc));
  }

  #mostrar(modo: Modo, oc: OrdenConLineas | null): void {
    this.#apertura.olvidar();
    this.detalleOC.set(oc);
    this.viewMode.set(modo);
  }

  #leer(id: string, hecho: (oc: OrdenConLineas) => void): void {
    this.#apertura.abrir(id, this.#api.getOneOC(id), ({ oc }) => hecho(oc));
  }
}
