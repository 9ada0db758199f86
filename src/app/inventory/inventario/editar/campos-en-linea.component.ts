/*
 * Shows a checkbox for each field and keeps the ticked ids in a two-way model shared with the
 * parent. Nothing is saved here; a change goes out through the model at once.
 */
import { Component, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from '../../../core/ui/icono.component';
import { tipoCampoIcon } from '../../data/campos-inventario';
import type { CampoInventario } from '../../data/inventario';

/** Ticks the fields that the public sees in the online catalogue. */
@Component({
  selector: 'app-campos-en-linea',
  imports: [IconoComponent, TranslatePipe],
  template: `
    <p class="mb-1 text-nota text-tinta-suave">{{ 'INVENTARIO.ONLINE_FIELDS_HINT' | translate }}</p>
    <ul class="grid gap-x-6 @medio:grid-cols-2">
      @for (campo of campos(); track campo.id) {
        <li>
          <label class="flex min-h-9 cursor-pointer items-center gap-2 text-sm">
            <input
              type="checkbox"
              class="casilla"
              [checked]="elegidos().has(campo.id)"
              (change)="alternar(campo.id)"
            />
            <app-icono class="text-base text-tinta-suave" [nombre]="tipoCampoIcon(campo.tipo)" />
            <span class="min-w-0 truncate">{{ campo.nombre }}</span>
            @if (campo.es_base) {
              <small class="text-tinta-suave">{{ 'INVENTARIO.BADGE_BASE' | translate }}</small>
            }
          </label>
        </li>
      }
    </ul>
  `,
})
export class CamposEnLineaComponent {
  readonly campos = input.required<readonly Pick<CampoInventario, 'id' | 'nombre' | 'tipo' | 'es_base'>[]>();
  /** Ids, in the order of ticking. */
  readonly elegidos = model.required<ReadonlySet<string>>();
  /**
   * Held as a member because a template reaches the members of its class and not the imports of
   * the module.
   */
  protected readonly tipoCampoIcon = tipoCampoIcon;

  protected alternar(id: string): void {
    // A copy, because a signal compares by reference: the same set changed in place would notify
    // nobody.
    const elegidos = new Set(this.elegidos());
    // delete returns false if the id was absent, and then it is added. An id ticked anew goes to
    // the end: from a, b, switching a off and on gives b, a.
    if (!elegidos.delete(id)) elegidos.add(id);
    this.elegidos.set(elegidos);
  }
}
