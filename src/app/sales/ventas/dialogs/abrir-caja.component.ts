import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { mensajeDe } from '../../../core/http/error';
import { Intento } from '../../../core/http/intento';
import { lectura } from '../../../core/http/lectura';
import { Comando } from '../../../core/http/comando';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoComponent } from '../../../core/ui/dialogo.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { CajaService } from '../../data/caja.service';
import { CajaDialogosStore } from '../caja-dialogos.store';
import { montosLegibles } from './montos-legibles';
import { VentasStore } from '../ventas.store';

/** Opens the cash shift of a branch from the list of sales. */
@Component({
  selector: 'app-abrir-caja',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DialogoComponent,
    DineroEntradaComponent,
    FechaPipe,
    IconoComponent,
    TranslatePipe,
  ],
  templateUrl: './abrir-caja.component.html',
})
export class AbrirCajaComponent {
  readonly #api = inject(CajaService);
  readonly #intento = new Intento();
  protected readonly montosLegibles = montosLegibles;
  protected readonly dialogos = inject(CajaDialogosStore);
  protected readonly sucursales = inject(VentasStore).sucursales;
  protected readonly sucursalId = this.dialogos.modalAperturaSucursalId;

  protected readonly modalAperturaMonto = signal<number | null>(null);
  protected readonly apertura = new Comando();
  protected readonly errorAbrirTurnoModal = signal('');
  /** The refusal named a shift that is still open. */
  protected readonly hayTurnoAbierto = signal(false);

  protected readonly turnoAbierto = lectura({
    de: () => this.sucursalId() || undefined,
    pide: (id) => this.#api.getTurnoActivo(id).pipe(map((r) => r.turno)),
    inicial: null,
  });
  /** Left open on an earlier day: it has to be closed first. */
  protected readonly modalAperturaTurnoPendiente = computed(() => {
    const turno = this.turnoAbierto.valor();
    return turno?.es_de_hoy === false ? turno : null;
  });

  protected elegirSucursal(id: string): void {
    this.sucursalId.set(id);
    this.errorAbrirTurnoModal.set('');
    this.hayTurnoAbierto.set(false);
  }

  protected confirmarAperturaModal(): void {
    const sucursal_id = this.sucursalId();
    if (!sucursal_id || this.modalAperturaTurnoPendiente()) return;
    this.errorAbrirTurnoModal.set('');
    this.hayTurnoAbierto.set(false);
    const datos = { sucursal_id, monto_apertura: this.modalAperturaMonto() ?? 0 };
    this.apertura
      .correr(() => this.#intento.enviar(datos, (clave) => this.#api.abrirTurno(datos, clave)))
      .subscribe({
        next: () => this.dialogos.abierto(sucursal_id),
        error: (error) => {
          this.errorAbrirTurnoModal.set(mensajeDe(error, 'CAJA.ERROR_OPEN'));
          this.hayTurnoAbierto.set(error instanceof HttpErrorResponse && !!error.error?.turno_id);
        },
      });
  }

  /** The refusal gives only the shift's id; the branch, which has one open shift at most, gives the shift. */
  protected cerrarTurnoAbierto(): void {
    this.#api.getTurnoActivo(this.sucursalId()).subscribe({
      next: ({ turno }) =>
        turno ? this.dialogos.abrirModalCerrarTurno(turno) : this.elegirSucursal(this.sucursalId()),
      error: (error) => this.errorAbrirTurnoModal.set(mensajeDe(error, 'CAJA.ERROR_LOAD')),
    });
  }
}
