import { Component, input } from '@angular/core';
import { PermisosGruposComponent } from './permisos-grupos.component';
import { PermisosUsuarioComponent } from './permisos-usuario.component';

/** The one editor of permissions: of roles and groups, or with a user of what this one may do. */
@Component({
  selector: 'app-editor-permisos',
  imports: [PermisosGruposComponent, PermisosUsuarioComponent],
  template: `
    @if (userId(); as id) {
      <app-permisos-usuario [userId]="id" />
    } @else {
      <app-permisos-grupos />
    }
  `,
})
export class EditorPermisosComponent {
  readonly userId = input<string | null>(null);
}
