/*
 * Lets the user turn a workbook into an inventory inside a dialog, with ImportarExcelStore holding
 * the whole course of the import. The store is provided here, so each new instance of the
 * component begins at the step 'subir' with no file, analysis or result. Branch and currency come
 * in as inputs, because the store takes them only when the import is confirmed.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ElegirArchivosComponent } from '../../../core/archivos/elegir-archivos.component';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CargandoComponent } from '../../../core/ui/cargando.component';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { RotuloComponent } from '../../../core/ui/rotulo.component';
import { ColumnaMapeoComponent } from './columna-mapeo.component';
import { ImportarExcelStore } from './importar-excel.store';

/** Makes an inventory out of the workbook that the user has, whatever its columns are called. */
@Component({
  selector: 'app-importar-excel-inventario',
  imports: [
    AvisoComponent,
    BotonDirective,
    CargandoComponent,
    ColumnaMapeoComponent,
    DialogoComponent,
    ElegirArchivosComponent,
    IconoComponent,
    RotuloComponent,
    TranslatePipe,
  ],
  providers: [ImportarExcelStore],
  templateUrl: './importar-excel-inventario.component.html',
})
export class ImportarExcelInventarioComponent {
  protected readonly store = inject(ImportarExcelStore);

  readonly sucursalId = input.required<string>();
  readonly moneda = input('MXN');
  /** Whether an inventory was made. */
  readonly cerrado = output<boolean>();

  /**
   * Emits true only after the import was answered and resultado was set; closing at an earlier
   * step emits false.
   */
  protected cerrar(): void {
    this.cerrado.emit(!!this.store.resultado());
  }
}
