import { Injectable, computed, signal } from '@angular/core';
import { sumarDias } from '../../../core/ui/calendario';
import { diaDe, hoyLocal } from '../../../core/ui/formatos';
import { ABC_CRITERIO_DEFAULT, criterioValido } from './abc-reglas';
import type { CriterioAbc, DimensionAbc } from './abc-reglas';

/** The browser keeps the user's own criteria. */
const ABC_CRITERIOS_KEY = 'abc_criterios';

function criteriosGuardados(): CriterioAbc[] {
  try {
    const guardados: unknown = JSON.parse(localStorage.getItem(ABC_CRITERIOS_KEY) ?? '[]');
    return Array.isArray(guardados)
      ? guardados.filter((uno) => uno && criterioValido(uno) && uno.id !== ABC_CRITERIO_DEFAULT.id)
      : [];
  } catch {
    return [];
  }
}

export const haceDias = (dias: number): string => diaDe(sumarDias(new Date(), -dias));

/** How the analyses look at an inventory; it stays when another one is opened. */
@Injectable()
export class AnalisisStore {
  readonly abcDimension = signal<DimensionAbc>('categoria');
  readonly abcCriterios = signal<readonly CriterioAbc[]>([ABC_CRITERIO_DEFAULT, ...criteriosGuardados()]);
  readonly abcCriterioId = signal(ABC_CRITERIO_DEFAULT.id);
  readonly abcCriterioActivo = computed(
    () => this.abcCriterios().find(({ id }) => id === this.abcCriterioId()) ?? ABC_CRITERIO_DEFAULT,
  );

  /** Days as "yyyy-MM-dd", both included. */
  readonly rangoVentas = signal({ inicio: haceDias(30), fin: hoyLocal() });

  /** Changes the criterion of that id; one without becomes a new one, and the active one. */
  saveCriterio({ id, ...datos }: CriterioAbc): void {
    const criterio = { id: id || `abc-${Date.now()}`, ...datos, nombre: datos.nombre.trim() };
    if (id) this.#guardar(this.abcCriterios().map((uno) => (uno.id === id ? criterio : uno)));
    else {
      this.#guardar([...this.abcCriterios(), criterio]);
      this.abcCriterioId.set(criterio.id);
    }
  }

  deleteCriterio(id: string): void {
    this.#guardar(this.abcCriterios().filter((criterio) => criterio.id !== id));
  }

  #guardar(criterios: readonly CriterioAbc[]): void {
    this.abcCriterios.set(criterios);
    const propios = criterios.filter(({ id }) => id !== ABC_CRITERIO_DEFAULT.id);
    localStorage.setItem(ABC_CRITERIOS_KEY, JSON.stringify(propios));
  }
}
