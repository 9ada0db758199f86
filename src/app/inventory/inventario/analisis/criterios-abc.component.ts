/*
 * Edits the ABC criteria held in AnalisisStore through a single draft, which serves new and
 * existing criteria alike. Changes are merged into the draft, checked as a whole, handed to the
 * store and then cleared away.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import { ABC_CRITERIO_DEFAULT, criterioValido } from './abc-reglas';
import type { CriterioAbc } from './abc-reglas';
import { AnalisisStore } from './analisis.store';

const NUEVO = { id: '', nombre: '', limiteA: 80 as number | null, limiteB: 95 as number | null };

/** The user's own limits between the classes. */
@Component({
  selector: 'app-criterios-abc',
  imports: [
    BotonDirective,
    CampoComponent,
    IconoComponent,
    NumeroEntradaComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './criterios-abc.component.html',
})
export class CriteriosAbcComponent {
  protected readonly store = inject(AnalisisStore);
  protected readonly estandar = ABC_CRITERIO_DEFAULT.id;
  protected readonly edicion = signal(NUEVO);
  protected readonly abcEditValid = computed(() => criterioValido(this.edicion()));
  /**
   * Tells when class B has no room above A: limits of 80 and 80 give true, 80 and 95 give false,
   * and a null limit gives false.
   */
  protected readonly sinLugar = computed(() => {
    const { limiteA, limiteB } = this.edicion();
    return limiteA !== null && limiteB !== null && limiteB <= limiteA;
  });

  protected cambiar(cambios: Partial<typeof NUEVO>): void {
    // Copies instead of mutating, because the draft may be the shared NUEVO object itself.
    this.edicion.update((edicion) => ({ ...edicion, ...cambios }));
  }

  protected limpiar(): void {
    this.edicion.set(NUEVO);
  }

  protected guardar(): void {
    if (!this.abcEditValid()) return;
    // The cast drops the null that the draft's type allows for its limits, so the check has to
    // come first.
    this.store.saveCriterio(this.edicion() as CriterioAbc);
    this.limpiar();
  }

  protected eliminar(id: string): void {
    this.store.deleteCriterio(id);
    // A draft kept after its criterion is gone would match no id in saveCriterio, and saving it
    // would change nothing.
    if (this.edicion().id === id) this.limpiar();
  }
}
