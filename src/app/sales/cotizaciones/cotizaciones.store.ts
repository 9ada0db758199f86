import { Injectable, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { Apertura } from '../../core/http/apertura';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { misSucursales } from '../../core/sucursal/mis-sucursales';
import { listaLocal } from '../../core/ui/lista';
import type { CotizacionConLineas, NuevaCotizacion } from '../data/cotizacion';
import { CotizacionesService } from '../data/cotizaciones.service';
import { pasaDocumento } from '../line-editor/filtros-documentos';

type Modo = 'list' | 'create' | 'edit' | 'detail';

/** What the list, the editor and the detail share: which of them shows, the branches, the quote at hand. */
@Injectable()
export class CotizacionesStore {
  readonly #api = inject(CotizacionesService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #apertura = new Apertura('COTIZACIONES.ERROR_ABRIR');

  readonly mode = signal<Modo>('list');
  /** The quote of the detail, or the one being edited. */
  readonly selected = signal<CotizacionConLineas | null>(null);
  /** Id of the quote that is being fetched. */
  readonly abriendo = this.#apertura.abriendo;

  readonly cotizaciones = lectura({
    de: () => true,
    pide: () => this.#api.getCotizaciones().pipe(map((r) => r.cotizaciones)),
    inicial: [],
  });
  readonly lista = listaLocal(this.cotizaciones, {
    texto: ({ folio, nombre_cliente }) => [folio, nombre_cliente],
    filtros: { estado: '', sucursal: '' },
    pasa: pasaDocumento,
    porPagina: 15,
  });

  readonly sucursales = misSucursales().valor;

  readonly guardar = new Envio({
    pide: ({ id, cuerpo }: { id: string | null; cuerpo: NuevaCotizacion; sesion: object }, clave) =>
      id ? this.#api.update(id, cuerpo, clave) : this.#api.create(cuerpo, clave),
    hecho: (_respuesta, { sesion }) => {
      this.avisar('COTIZACIONES.SAVE_SUCCESS');
      this.cotizaciones.recargar();
      if (this.sesion() === sesion) this.goList();
    },
    fallo: 'COTIZACIONES.SAVE_ERROR',
    alerta: true,
  });
  /** Another visit to the editor is another object: a late answer closes only the one it belongs to. */
  readonly sesion = signal({});

  texto(clave: string): string {
    return this.#textos.instant(clave) as string;
  }

  avisar(clave: string, tono?: 'falla'): void {
    this.#alertas.setMessageAlert(this.texto(clave), tono);
  }

  openDetail({ id }: { id: string }): void {
    this.#abrir(id, 'detail');
  }

  openNew(): void {
    this.#mostrar('create', null);
  }

  /** Reads the quote again first: a colleague may have changed it. */
  openEdit({ id }: { id: string }): void {
    this.#abrir(id, 'edit');
  }

  goList(): void {
    this.#mostrar('list', null);
  }

  /** Lays what changed over the copies on the screen. */
  actualizar(cambios: Partial<CotizacionConLineas> & { id: string }): void {
    this.selected.update((una) => (una?.id === cambios.id ? { ...una, ...cambios } : una));
    this.cotizaciones.valor.update((todas) =>
      todas.map((una) => (una.id === cambios.id ? { ...una, ...cambios } : una)),
    );
  }

  #mostrar(modo: Modo, cotizacion: CotizacionConLineas | null): void {
    this.#apertura.olvidar();
    this.sesion.set({});
    this.selected.set(cotizacion);
    this.mode.set(modo);
  }

  #abrir(id: string, modo: 'detail' | 'edit'): void {
    this.#apertura.abrir(id, this.#api.getOne(id), ({ cotizacion }) =>
      // Sent by somebody else meanwhile, it can only be read.
      this.#mostrar(cotizacion.estado === 'borrador' ? modo : 'detail', cotizacion),
    );
  }
}
