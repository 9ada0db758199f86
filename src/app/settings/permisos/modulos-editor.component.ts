/*
 * Takes a set of permissions through an input and sends presses out as a permission id or a whole
 * module, without ever changing the set itself. The host works out the new set and passes it back
 * in, which closes the circle. The helpers for counting, completeness and obstacles are held as
 * fields because a template reaches only members of its class.
 */
import { Component, booleanAttribute, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { clavePermiso, requisitosDePermiso } from '../../core/permisos/catalogo-permisos';
import type { ModuloPermisos } from '../../core/permisos/catalogo-permisos';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { InterruptorComponent } from '../../core/ui/interruptor.component';
import { cuantosTiene, estaCompleto, impedimentos } from './conjunto';
import type { Conjunto, PuedeDar } from './conjunto';
import { claveModulo, modulosVisibles } from './modulos-visibles';
import { RejillaModulosComponent } from './rejilla-modulos.component';
import { TarjetaModuloComponent } from './tarjeta-modulo.component';

/** A set of permissions as switches; the host decides what a press makes of it. */
@Component({
  selector: 'app-modulos-editor',
  imports: [
    EtiquetaComponent,
    IconoComponent,
    InterruptorComponent,
    RejillaModulosComponent,
    TarjetaModuloComponent,
    TranslatePipe,
  ],
  templateUrl: './modulos-editor.component.html',
  styleUrl: './modulos-editor.component.css',
})
export class ModulosEditorComponent {
  readonly #textos = inject(TranslateService);

  readonly conjunto = input.required<Conjunto>();
  /** The administrator holds everything, whatever the set says. */
  readonly todoPuesto = input(false, { transform: booleanAttribute });
  readonly soloLectura = input(false, { transform: booleanAttribute });
  /**
   * Without a rule from the host everything may be given. A changed rule has to arrive as a new
   * function, as the input notices only a new reference.
   */
  readonly puedeDar = input<PuedeDar>(() => true);
  readonly togglePermiso = output<string>();
  readonly toggleModulo = output<ModuloPermisos>();

  /**
   * Has to be called while the fields are initialised, because it injects a service.
   */
  protected readonly modulos = modulosVisibles();
  protected readonly estaCompleto = estaCompleto;
  protected readonly cuantosTiene = cuantosTiene;
  protected readonly impedimentos = impedimentos;
  protected readonly clave = claveModulo;
  protected readonly clavePermiso = clavePermiso;

  /**
   * Gives an empty text for a permission that needs nothing else.
   */
  protected requisitosLabel(id: string): string {
    return this.nombres(requisitosDePermiso(id));
  }

  /**
   * Translates at the moment of the call; a key without a translation comes out as the key itself.
   */
  protected nombres(ids: readonly string[]): string {
    return ids.map((id) => this.#textos.instant(clavePermiso(id)) as string).join(', ');
  }
}
