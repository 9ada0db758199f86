import { Directive, TemplateRef, ViewContainerRef, computed, effect, inject, input } from '@angular/core';
import { MisPermisosService } from './mis-permisos.service';

/** `*appPermiso="'ventas.crear'"` shows its element to users who hold the permission, or one of the given ones. */
@Directive({ selector: '[appPermiso]' })
export class PermisoDirective {
  readonly appPermiso = input.required<string | readonly string[]>();

  constructor() {
    const plantilla = inject(TemplateRef);
    const lugar = inject(ViewContainerRef);
    const permisos = inject(MisPermisosService);
    const permitido = computed(() => {
      const ids = [this.appPermiso()].flat();
      return ids.length === 0 || permisos.hasAlguno(ids);
    });
    // Follows the answer, not the store: what is allowed keeps its state while permissions are loaded again.
    effect(() => {
      if (permitido()) lugar.createEmbeddedView(plantilla);
      else lugar.clear();
    });
  }
}
