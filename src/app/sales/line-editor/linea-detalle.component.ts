import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { SatCatalogoPickerComponent } from '../../core/referencias/sat-catalogo-picker.component';
import { UnidadMedidaPickerComponent } from '../../core/referencias/unidad-medida-picker.component';
import { CampoComponent } from '../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../core/ui/dinero-entrada.component';
import { NumeroEntradaComponent } from '../../core/ui/numero-entrada.component';
import type { LineaDocumento } from './linea-documento';

/** The details of one line. Texts that touch no amount are written into the line where it stands. */
@Component({
  selector: 'app-linea-detalle',
  imports: [
    CampoComponent,
    DineroEntradaComponent,
    NumeroEntradaComponent,
    SatCatalogoPickerComponent,
    TranslatePipe,
    UnidadMedidaPickerComponent,
  ],
  templateUrl: './linea-detalle.component.html',
  host: { class: 'mt-2 block space-y-3 rounded-md bg-fondo p-3' },
})
export class LineaDetalleComponent {
  readonly linea = input.required<LineaDocumento>();
  readonly showDescuento = input.required<boolean>();
  readonly permisoDescuento = input<string>();
  readonly disabled = input(false);
  /** What must be computed again. */
  readonly cambio = output<Partial<LineaDocumento>>();

  readonly #permisos = inject(MisPermisosService);
  protected readonly NaN = NaN;
  protected readonly esMexico = inject(EmpresaContextService).esMexico;
  protected readonly sinPermisoDescuento = computed(() => {
    const permiso = this.permisoDescuento();
    return permiso !== undefined && !this.#permisos.hasPermiso(permiso);
  });
}
