import { Injectable, computed, inject } from '@angular/core';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import type { MenuOption } from './menu-option';
import { barraMovil, menuVisible, opcionPermitida, todosLosItems } from './menu-reglas';

/** Decides which views the signed-in user may open. What derives from it follows permissions and company as they load. */
@Injectable({ providedIn: 'root' })
export class MenuVisibilidadService {
  readonly #permisos = inject(MisPermisosService);
  readonly #empresa = inject(EmpresaContextService);

  readonly todosLosItems = todosLosItems;
  readonly menu = computed(() => menuVisible(this.#permitida, this.#empresa.modoNutricion()));
  readonly barra = computed(() => barraMovil(this.#permitida));
  readonly puedeCobrar = computed(
    () => this.#permisos.hasAlguno(['ventas.crear']) && this.#empresa.moduloActivo('ventas'),
  );

  readonly #permitida = (option: MenuOption) => this.esOpcionPermitida(option);

  esOpcionPermitida(option: MenuOption): boolean {
    return opcionPermitida(option, {
      hasAlguno: (ids) => this.#permisos.hasAlguno(ids),
      moduloActivo: (modulo) => this.#empresa.moduloActivo(modulo),
      esSuperadmin: this.#permisos.esSuperadmin(),
      modoNutricion: this.#empresa.modoNutricion(),
    });
  }
}
