/*
 * Narrows the catalogue to the modules in use, as a signal that follows the company's settings,
 * and provides the total and the name keys that the editor's components share.
 */
import { computed, inject } from '@angular/core';
import type { Signal } from '@angular/core';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { CATALOGO_PERMISOS } from '../../core/permisos/catalogo-permisos';
import type { ModuloPermisos } from '../../core/permisos/catalogo-permisos';
import { moduloVisible } from '../../core/permisos/modulos-negocio';

/** The permissions of what the company uses. */
export function modulosVisibles(): Signal<ModuloPermisos[]> {
  // Callers need an injection context, such as a field initialiser.
  const empresa = inject(EmpresaContextService);
  return computed(() =>
    CATALOGO_PERMISOS.filter(({ id }) =>
      moduloVisible(id, (modulo) => empresa.moduloActivo(modulo), empresa.modoNutricion()),
    ),
  );
}

/** Hidden modules count, too: their permissions can be held. */
export const TOTAL_PERMISOS = CATALOGO_PERMISOS.flatMap(({ permisos }) => permisos).length;

/**
 * The id "ventas" gives "CONFIGURACION.PERMISOS.MODULE_VENTAS".
 */
export const claveModulo = (id: string): string => `CONFIGURACION.PERMISOS.MODULE_${id.toUpperCase()}`;
