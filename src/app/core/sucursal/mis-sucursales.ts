import { computed, inject } from '@angular/core';
import { lectura } from '../http/lectura';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { SucursalContextService } from './sucursal-context.service';

/** The branches the user may work in: a collaborator's came with his session, anyone else's are asked for. */
export function misSucursales() {
  const contexto = inject(SucursalContextService);
  const permisos = inject(MisPermisosService);
  const conocidas = computed(() => (contexto.sucursalFija() ? contexto.sucursales() : []));
  const pedidas = lectura({
    de: () => (permisos.loaded() && !conocidas().length) || undefined,
    pide: () => contexto.cargarMisSucursales(),
    inicial: [],
  });
  return {
    valor: computed(() => (conocidas().length ? conocidas() : pedidas.valor())),
    cargando: computed(() => !permisos.loaded() || pedidas.cargando()),
  };
}
