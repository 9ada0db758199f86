import { Injectable, inject } from '@angular/core';
import { map } from 'rxjs';
import type { Empresa } from '../../core/empresa/empresa';
import { EmpresaService } from '../../core/empresa/empresa.service';
import { ConsultaDocumento, alAbrir } from '../line-editor/consulta-documento';
import { VentasStore } from './ventas.store';

/** What selling looks things up in. */
@Injectable()
export class ConsultaStore extends ConsultaDocumento {
  readonly #empresa = inject(EmpresaService);
  readonly #ventas = inject(VentasStore);
  readonly #mia = alAbrir<Empresa | null>(
    () => this.#empresa.getMyEmpresa().pipe(map((r) => r.empresa)),
    null,
  );
  /** The company as receipts name it. */
  readonly empresaTicket = this.#mia.valor;
  readonly cargandoEmpresa = this.#mia.cargando;

  protected override escribiendo(): boolean {
    return this.#ventas.viewMode() === 'form';
  }
}
