import { Injectable, computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import { lectura } from '../../core/http/lectura';
import { listaLocal } from '../../core/ui/lista';
import type { Factura } from '../data/factura';
import { FacturacionService } from '../data/facturacion.service';

/** The issued invoices, and the one that is open. */
@Injectable()
export class FacturasEmitidasStore {
  readonly #api = inject(FacturacionService);
  readonly #abierta = signal<string | undefined>(undefined);

  readonly facturas = lectura({
    de: () => true,
    pide: () => this.#api.getFacturas().pipe(map((r) => r.facturas)),
    inicial: [],
  });
  readonly lista = listaLocal(this.facturas, {
    texto: ({ folio, uuid_fiscal }) => [folio, uuid_fiscal],
    filtros: { estado: '' },
    pasa: (factura, { estado }) => !estado || factura.estado === estado,
    porPagina: 15,
  });

  /** Read anew each time, with its concepts. */
  readonly detalle = lectura<string, Factura | null>({
    de: () => this.#abierta(),
    pide: (id) => this.#api.getFacturaPorId(id).pipe(map((r) => r.factura)),
    inicial: null,
  });
  readonly vista = computed(() => (this.#abierta() ? 'detail' : 'list'));
  readonly showCancelar = signal(false);

  abrir({ id }: Factura): void {
    this.showCancelar.set(false);
    this.#abierta.set(id);
  }

  cerrar(): void {
    this.#abierta.set(undefined);
  }

  /** Takes over what became of an invoice, wherever it still shows. */
  cambiada(factura: Factura): void {
    if (this.detalle.valor()?.id === factura.id) this.detalle.valor.set(factura);
  }

  cancelada(factura: Factura): void {
    this.cambiada(factura);
    this.showCancelar.set(false);
    this.facturas.recargar();
  }
}
