import { Injectable, inject } from '@angular/core';
import { FinSesionService } from '../../core/sesion/fin-sesion.service';
import type { Lista } from '../../core/ui/lista';

export interface LugarEnClientes {
  busqueda: string;
  filtros: { soloActivos: boolean };
  lugar: Lista<unknown>['lugar'];
}

/** Where one stood among the customers when a customer's history led into another module. */
@Injectable({ providedIn: 'root' })
export class RegresoClientesService {
  #lugar: LugarEnClientes | null = null;

  constructor() {
    inject(FinSesionService).alTerminar(() => (this.#lugar = null));
  }

  recordar(lugar: LugarEnClientes): void {
    this.#lugar = lugar;
  }

  /** Once: who comes back later starts afresh. */
  tomar(): LugarEnClientes | null {
    const lugar = this.#lugar;
    this.#lugar = null;
    return lugar;
  }
}
