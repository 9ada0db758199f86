import { DatePipe, NgTemplateOutlet } from '@angular/common';
import type { ElementRef } from '@angular/core';
import { Component, computed, effect, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { pantalla } from '../../core/ui/pantalla';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import type { TurnoCaja } from '../data/turno-caja';
import { diferenciaClass, iconoDiferencia } from './cierre-caja-reglas';
import { CierreCajaStore } from './cierre-caja.store';
import { ImportePipe } from './importe.pipe';

const TRAMO = 60;

/** The branch's shifts. On a narrower window the less telling columns give way; a phone shows cards with all. */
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

  /** Years of shifts are drawn only as far as somebody scrolls. */
  readonly #dibujados = signal(TRAMO);
  protected readonly visibles = computed(() => this.turnos().slice(0, this.#dibujados()));
  protected readonly final = viewChild<ElementRef<HTMLElement>>('final');

  readonly #permisos = inject(MisPermisosService);
  readonly #sinCajero = pantalla('(width < 1340px)');
  readonly #sinMontos = pantalla('(width < 1230px)');
  readonly #sinCierre = pantalla('(width < 950px)');

  protected readonly veDiferencia = computed(() => this.#permisos.hasPermiso('caja.diferencia.ver'));
  protected readonly columnas = computed<Columna<TurnoCaja>[]>(() => {
    const ocultas = [
      this.#sinCajero() && 'cajero',
      this.#sinMontos() && 'esperado',
      this.#sinMontos() && 'contado',
      this.#sinCierre() && 'cierre',
      !this.veDiferencia() && 'esperado',
      !this.veDiferencia() && 'diferencia',
    ];
    const columnas: Columna<TurnoCaja>[] = [
      { id: 'apertura', titulo: 'Apertura' },
      { id: 'cierre', titulo: 'Cierre' },
      { id: 'cajero', titulo: 'Cajero', valor: (turno) => turno.nombre_usuario },
      { id: 'fondo', titulo: 'Fondo inicial', alineacion: 'fin' },
      { id: 'esperado', titulo: 'Esperado', alineacion: 'fin' },
      { id: 'contado', titulo: 'Contado', alineacion: 'fin' },
      { id: 'diferencia', titulo: 'Diferencia', alineacion: 'fin' },
      { id: 'estado', titulo: 'Estado' },
    ];
    return columnas.filter(({ id }) => !ocultas.includes(id));
  });

  constructor() {
    effect((alLimpiar) => {
      const final = this.final();
      if (!final) return;
      const vigia = new IntersectionObserver(
        ([{ isIntersecting }]) => isIntersecting && this.#dibujados.update((filas) => filas + TRAMO),
      );
      vigia.observe(final.nativeElement);
      alLimpiar(() => vigia.disconnect());
    });
  }
}
