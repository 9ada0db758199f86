import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { listaLocal, poner } from '../../core/ui/lista';
import type { Proveedor } from '../data/proveedor';
import { ProveedorService } from '../data/proveedor.service';

/** The suppliers, as the user left them, and which of them is shown or being edited. */
@Injectable()
export class ProveedoresStore {
  readonly #api = inject(ProveedorService);
  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);

  readonly proveedores = lectura({
    de: () => true,
    pide: () => this.#api.getProveedores().pipe(map((r) => r.proveedores)),
    inicial: [],
  });
  readonly lista = listaLocal<Proveedor, { soloActivos: boolean }>(this.proveedores, {
    texto: ({ nombre_comercial, rfc, email }) => [nombre_comercial, rfc, email],
    filtros: { soloActivos: true },
    pasa: ({ activo }, { soloActivos }) => activo || !soloActivos,
    porPagina: 15,
  });
  /** Of those that search and filter leave. */
  readonly kpiProveedores = computed(() => {
    const todos = this.lista.todas();
    return {
      total: todos.length,
      activos: todos.filter(({ activo }) => activo).length,
      fiscalIncompleto: todos.filter((uno) => !uno.datos_fiscales_completos).length,
    };
  });

  /** The supplier in the form; "nuevo" for one to be made. */
  readonly enForma = signal<Proveedor | 'nuevo' | null>(null);
  readonly detalleId = signal<string | null>(null);

  readonly cambioActivo = new Envio({
    pide: ({ id }: Proveedor, clave) => this.#api.toggleActivo(id, clave),
    hecho: ({ proveedor }) => this.guardado(proveedor),
    fallo: 'PROVEEDORES.ERROR_TOGGLE',
    alerta: true,
  });

  constructor() {
    const { pendingProveedorId } = inject(ReporteNavService);
    effect(() => {
      const id = pendingProveedorId();
      if (!id) return;
      pendingProveedorId.set(null);
      untracked(() => this.detalleId.set(id));
    });
  }

  /** A supplier as the server has it now; a new one comes first. */
  guardado(proveedor: Proveedor): void {
    this.proveedores.valor.update((lista) => poner(lista, proveedor));
  }

  async toggle(proveedor: Proveedor): Promise<void> {
    const si =
      !proveedor.activo ||
      (await this.#confirm.ask({
        message: this.#textos.instant('PROVEEDORES.CONFIRM_DEACTIVATE', {
          nombre: proveedor.nombre_comercial,
        }),
      }));
    if (si) this.cambioActivo.enviar(proveedor);
  }
}
