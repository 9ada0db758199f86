/*
 * Carries a workbook through three steps: it is sent for analysis, its columns are mapped to
 * fields, and the confirmed mapping is sent to create the inventory. Each answer moves paso
 * forward, and the computed signals derive from the mapping rows which fields are taken, which are
 * missing and whether the import may be confirmed. The rules for single rows live in mapeo-reglas,
 * while the list of inventories belongs to InventarioStore, which is asked to reload after an
 * import.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { tap } from 'rxjs';
import { Envio } from '../../../core/http/envio';
import type {
  AccionColumna,
  AnalisisExcel,
  ImportacionExcel,
  ResultadoImportacionExcel,
} from '../../data/importacion-excel';
import { InventarioService } from '../../data/inventario.service';
import { InventarioStore } from '../inventario.store';
import { aFilaMapeo, camposBaseUsados, camposFaltantes, conAccion, mapeoDe } from './mapeo-reglas';
import type { FilaMapeo } from './mapeo-reglas';

/** A workbook on its way to become an inventory: sent, reviewed column by column, created. */
@Injectable()
export class ImportarExcelStore {
  readonly #api = inject(InventarioService);
  readonly #inventarios = inject(InventarioStore);

  readonly paso = signal<'subir' | 'revisar' | 'resultado'>('subir');
  readonly nombreInventario = signal('');
  readonly archivo = signal<File | null>(null);
  readonly analisis = signal<AnalisisExcel | null>(null);
  readonly filasMapeo = signal<readonly FilaMapeo[]>([]);
  readonly resultado = signal<ResultadoImportacionExcel | null>(null);

  readonly camposBaseUsados = computed(() => camposBaseUsados(this.filasMapeo()));
  readonly faltantes = computed(() => camposFaltantes(this.camposBaseUsados()));
  /** Why the workbook cannot be imported whatever its columns are mapped to. */
  readonly errorEstructura = computed(() => {
    // Empty both before an analysis is there and when it is ok; two errors "A" and "B" give "A —
    // B".
    const analisis = this.analisis();
    return analisis && !analisis.ok ? analisis.erroresEstructura.join(' — ') : '';
  });
  /**
   * Needs a sound analysis, a name that is more than spaces, and a column for each obligatory
   * field.
   */
  readonly puedeConfirmar = computed(
    () => !!this.analisis()?.ok && this.nombreInventario().trim() !== '' && !this.faltantes().length,
  );

  readonly analizar = new Envio({
    pide: (archivo: File) => this.#api.analizarExcelInventario(archivo),
    hecho: (analisis) => {
      this.analisis.set(analisis);
      // The analysed rows go along because aFilaMapeo takes each column's sample value from them.
      this.filasMapeo.set(analisis.columnas.map((columna) => aFilaMapeo(columna, analisis.filas)));
      this.paso.set('revisar');
    },
    fallo: 'INVENTARIO.IMPORTAR_EXCEL.ERROR_ANALIZAR_FALLBACK',
  });
  readonly importar = new Envio({
    pide: (datos: ImportacionExcel, clave) =>
      this.#api.confirmarImportacionExcel(datos, clave).pipe(
        // Also when the dialog was closed meanwhile.
        tap(() => this.#inventarios.inventarios.recargar()),
      ),
    hecho: (resultado) => {
      this.resultado.set(resultado);
      this.paso.set('resultado');
    },
    fallo: 'INVENTARIO.IMPORTAR_EXCEL.ERROR_CONFIRMAR_FALLBACK',
  });

  onArchivoSeleccionado(archivo: File): void {
    this.archivo.set(archivo);
    // "Mayo.XLSX" gives "Mayo", while "mayo.csv" is kept whole. A name that is already there is
    // not replaced.
    if (!this.nombreInventario().trim()) this.nombreInventario.set(archivo.name.replace(/\.xlsx$/i, ''));
    this.analizar.enviar(archivo);
  }

  actualizarAccion(fila: FilaMapeo, accion: AccionColumna): void {
    this.actualizar(fila, conAccion(fila, accion, this.camposBaseUsados()));
  }

  /**
   * The column's name is the key: the row passed in only tells which one to change, so its other
   * values may be out of date.
   */
  actualizar({ columna }: FilaMapeo, cambios: Partial<FilaMapeo>): void {
    this.filasMapeo.update((filas) =>
      filas.map((fila) => (fila.columna === columna ? { ...fila, ...cambios } : fila)),
    );
  }

  /** The name typed for the inventory stays. */
  volverASubir(): void {
    this.archivo.set(null);
    this.analisis.set(null);
    this.filasMapeo.set([]);
    this.analizar.olvidar();
    this.importar.olvidar();
    this.paso.set('subir');
  }

  confirmar(sucursalId: string, moneda: string): void {
    const [analisis, archivo] = [this.analisis(), this.archivo()];
    // Also narrows both values from null, and keeps the rule of puedeConfirmar whoever calls this.
    // The rows sent are those of the analysis; of the file itself only the name is used.
    if (!analisis || !archivo || !this.puedeConfirmar()) return;
    this.importar.enviar({
      sucursal_id: sucursalId,
      nombre: this.nombreInventario().trim(),
      moneda,
      mapeo: mapeoDe(this.filasMapeo()),
      filas: analisis.filas,
      nombre_archivo: archivo.name,
    });
  }
}
