import { DatePipe, NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import type { TurnoCaja } from '../data/turno-caja';
import { diferenciaClass, iconoDiferencia } from './cierre-caja-reglas';
import { CierreCajaStore } from './cierre-caja.store';
import { ImportePipe } from './importe.pipe';

/** The branch's shifts. Where room is short the less telling columns give way; a phone shows cards with all. */
@Component({
  selector: 'app-caja-historial',
  imports: [DatePipe, EtiquetaComponent, IconoComponent, ImportePipe, NgTemplateOutlet, TABLA, TranslatePipe],
  templateUrl: './historial.component.html',
})
export class HistorialComponent {
  protected readonly store = inject(CierreCajaStore);
  protected readonly turnos = this.store.historial.valor;
  protected readonly diferenciaClass = diferenciaClass;
  protected readonly iconoDiferencia = iconoDiferencia;
  readonly #permisos = inject(MisPermisosService);

  protected readonly veDiferencia = computed(() => this.#permisos.hasPermiso('caja.diferencia.ver'));
  protected readonly columnas = computed(() => {
    const columnas: Columna<TurnoCaja>[] = [
      { id: 'apertura', titulo: 'Apertura' },
      { id: 'cierre', titulo: 'Cierre' },
      { id: 'cajero', titulo: 'Cajero', valor: (turno) => turno.nombre_usuario, flexible: true, desde: 700 },
      { id: 'fondo', titulo: 'Fondo inicial', alineacion: 'fin', desde: 760 },
      { id: 'esperado', titulo: 'Esperado', alineacion: 'fin', desde: 1000 },
      { id: 'contado', titulo: 'Contado', alineacion: 'fin', desde: 1000 },
      { id: 'diferencia', titulo: 'Diferencia', alineacion: 'fin' },
      { id: 'estado', titulo: 'Estado' },
    ];
    return this.veDiferencia()
      ? columnas
      : columnas.filter(({ id }) => id !== 'esperado' && id !== 'diferencia');
  });
}
