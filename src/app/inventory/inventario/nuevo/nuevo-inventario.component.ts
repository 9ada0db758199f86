/*
 * Frames the making of an inventory: a header with the numbered steps and, below it, the form for
 * the step named by the store's wizardStep. The store is provided here, so both steps work on one
 * draft, which lasts as long as this component. Going forward is up to the store, which checks the
 * data first; this component only leads back.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { NuevoInventarioStore } from './nuevo-inventario.store';
import { PasoEstructuraComponent } from './paso-estructura.component';
import { PasoInformacionComponent } from './paso-informacion.component';

/** Makes an inventory in two steps. */
@Component({
  selector: 'app-nuevo-inventario',
  imports: [PageHeaderComponent, PasoEstructuraComponent, PasoInformacionComponent, TranslatePipe],
  providers: [NuevoInventarioStore],
  template: `
    @let paso = store.wizardStep();
    <app-page-header
      [title]="(paso === 1 ? 'INVENTARIO.WIZARD_STEP1_TITLE' : 'INVENTARIO.WIZARD_STEP2_TITLE') | translate"
      [subtitle]="
        paso === 1
          ? 'Completa la información básica para comenzar.'
          : 'Elige cómo quieres estructurar los campos.'
      "
      (volver)="volver()"
    >
      <ol class="flex items-center gap-2 text-sm font-semibold">
        @for (texto of pasos; track texto) {
          @let hecho = $index < paso;
          <li class="flex items-center gap-2" [attr.aria-current]="$index + 1 === paso ? 'step' : null">
            @if ($index) {
              <span class="h-px w-8" [class]="hecho ? 'bg-primario-fuerte' : 'bg-borde-fuerte'"></span>
            }
            <span
              class="grid size-7 place-items-center rounded-full"
              [class]="hecho ? 'bg-primario-fuerte text-papel' : 'bg-borde text-tinta-suave'"
              >{{ $index + 1 }}</span
            >
            <span [class.text-tinta-suave]="$index + 1 !== paso">{{ texto | translate }}</span>
          </li>
        }
      </ol>
    </app-page-header>
    @if (paso === 1) {
      <app-paso-informacion />
    } @else {
      <app-paso-estructura />
    }
  `,
})
export class NuevoInventarioComponent {
  protected readonly store = inject(NuevoInventarioStore);
  /**
   * In step order, since the template takes each number from the position. At step 2 both
   * positions, 0 and 1, are below paso, so both circles are filled, but only the second is marked
   * as current.
   */
  protected readonly pasos = ['INVENTARIO.WIZARD_STEP1_LABEL', 'INVENTARIO.WIZARD_STEP2_LABEL'];

  /**
   * From step 2 it returns to step 1 with the draft intact, because the store lives on. From step
   * 1 it leaves the wizard by clearing showForm in the outer inventory store.
   */
  protected volver(): void {
    if (this.store.wizardStep() === 2) this.store.wizardStep.set(1);
    else this.store.inventarios.showForm.set(false);
  }
}
