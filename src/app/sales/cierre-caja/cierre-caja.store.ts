import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import type { Signal, WritableSignal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { first, map, of, switchMap } from 'rxjs';
import type { Observable } from 'rxjs';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { mensajeDe } from '../../core/http/error';
import { Intento } from '../../core/http/intento';
import { lectura } from '../../core/http/lectura';
import { Comando } from '../../core/http/comando';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { pasajero } from '../../core/ui/pasajero';
import { CajaService } from '../data/caja.service';
import type { RetiroCaja, TurnoCaja } from '../data/turno-caja';
import { preguntaRetiro, textoDiferencia, totalDe } from './cierre-caja-reglas';

@Injectable()
export class CierreCajaStore {
  readonly #api = inject(CajaService);
  readonly #permisos = inject(MisPermisosService);
  readonly #contexto = inject(SucursalContextService);
  readonly #confirm = inject(ConfirmService);
  readonly #guardado = new Comando();
  readonly #retiro = new Comando();
  readonly #intento = new Intento();

  readonly sucursales = signal<readonly Sucursal[]>([]);
  readonly sucursalResuelta = signal(false);
  readonly mostrarSelectorSucursal = signal(true);
  readonly sucursalId = signal('');
  readonly monedaActual = linkedSignal<string | undefined, string>({
    source: () => this.sucursales().find(({ id }) => id === this.sucursalId())?.moneda,
    computation: (moneda, previa) => moneda || (previa?.value ?? 'MXN'),
  });

  readonly #turno = lectura<string, TurnoCaja | null>({
    de: () => this.sucursalId() || undefined,
    pide: (sucursal) => this.#api.getTurnoActivo(sucursal).pipe(map(({ turno }) => turno)),
    inicial: null,
  });
  readonly turnoActivo = this.#turno.valor as Signal<TurnoCaja | null>;
  readonly loading = this.#turno.cargando;
  readonly errorCarga = this.#turno.error;
  readonly #turnoId = computed(() => this.turnoActivo()?.id);

  readonly retiros = lectura<string, RetiroCaja[]>({
    de: this.#turnoId,
    pide: (turno) => this.#api.listarRetiros(turno).pipe(map(({ retiros }) => retiros)),
    inicial: [],
  });
  readonly totalRetiros = computed(() => totalDe(this.retiros.valor()));

  readonly tabActiva = signal('turno');
  readonly historial = lectura<string, TurnoCaja[]>({
    de: () => (this.tabActiva() === 'historial' && this.sucursalId()) || undefined,
    pide: (sucursal) => this.#api.getTurnos(sucursal).pipe(map(({ turnos }) => turnos)),
    inicial: [],
  });

  readonly saving = this.#guardado.ocupado;
  readonly savingRetiro = this.#retiro.ocupado;
  /** A change under way belongs to the branch shown, which therefore stays. */
  readonly ocupado = computed(() => this.saving() || this.savingRetiro());
  readonly aviso = pasajero<{ clave: string; datos?: Record<string, string> }>(3000);
  readonly errorMsg = signal('');
  readonly errorRetiro = this.#porTurno('');

  readonly formApertura = this.#porTurno<number | null>(0);
  readonly formNotasApertura = this.#porTurno('');
  readonly formRetiroMonto = this.#porTurno<number | null>(0);
  readonly formRetiroMotivo = this.#porTurno('');
  readonly formCierre = this.#porTurno<number | null>(0);
  readonly formNotasCierre = this.#porTurno('');

  constructor() {
    toObservable(this.#permisos.loaded)
      .pipe(
        first(Boolean),
        switchMap(() => {
          const fija = this.#contexto.sucursalFija();
          this.mostrarSelectorSucursal.set(!fija);
          return fija
            ? of({ sucursales: this.#contexto.sucursales(), id: fija })
            : this.#contexto
                .cargarMisSucursales()
                .pipe(map((sucursales) => ({ sucursales, id: sucursales[0]?.id ?? '' })));
        }),
        takeUntilDestroyed(),
      )
      .subscribe(({ sucursales, id }) => {
        this.sucursales.set(sucursales);
        this.sucursalId.set(id);
        this.sucursalResuelta.set(true);
      });
  }

  recargarTurno(): void {
    this.#turno.recargar();
  }

  abrir(): void {
    if (!this.sucursalId()) return;
    const datos = {
      sucursal_id: this.sucursalId(),
      monto_apertura: this.formApertura(),
      notas: this.formNotasApertura() || undefined,
    };
    this.#guardar(
      this.#intento.enviar(datos, (clave) => this.#api.abrirTurno(datos, clave)),
      'CAJA.ERROR_OPEN',
      (turno) => {
        this.#turno.valor.set(turno);
        this.aviso.mostrar({ clave: 'CAJA.OPEN_OK' });
      },
    );
  }

  async registrarRetiro(): Promise<void> {
    const turno = this.turnoActivo();
    const monto = this.formRetiroMonto() ?? 0;
    if (!turno || monto <= 0) return;
    if (!(await this.#confirm.ask({ message: preguntaRetiro(monto, this.monedaActual()) }))) return;

    const datos = { monto, motivo: this.formRetiroMotivo() || undefined };
    const retiro = this.#intento.enviar(datos, (clave) => this.#api.registrarRetiro(turno.id, datos, clave));
    this.#retiro
      .correr(() => {
        this.errorRetiro.set('');
        return retiro;
      })
      .subscribe({
        next: () => {
          this.formRetiroMonto.set(0);
          this.formRetiroMotivo.set('');
          this.retiros.recargar();
        },
        error: (error) => this.errorRetiro.set(mensajeDe(error, 'No se pudo registrar el retiro')),
      });
  }

  cerrar(): void {
    const turno = this.turnoActivo();
    if (!turno) return;
    const datos = { monto_cierre: this.formCierre(), notas: this.formNotasCierre() || undefined };
    this.#guardar(
      this.#intento.enviar(datos, (clave) => this.#api.cerrarTurno(turno.id, datos, clave)),
      'CAJA.ERROR_CLOSE',
      ({ diferencia }) => {
        this.#turno.valor.set(null);
        if (this.#permisos.hasPermiso('caja.diferencia.ver')) {
          this.aviso.mostrar({ clave: 'CAJA.CLOSE_OK', datos: { diff: textoDiferencia(diferencia) } });
        } else {
          this.aviso.mostrar({ clave: 'CAJA.CLOSE_OK_PLAIN' });
        }
        if (this.#permisos.hasPermiso('caja.ver')) this.tabActiva.set('historial');
      },
    );
  }

  #guardar(
    peticion: Observable<{ turno: TurnoCaja }>,
    textoError: string,
    hecho: (turno: TurnoCaja) => void,
  ): void {
    this.#guardado
      .correr(() => {
        this.errorMsg.set('');
        return peticion;
      })
      .subscribe({
        next: ({ turno }) => hecho(turno),
        error: (error) => this.errorMsg.set(mensajeDe(error, textoError)),
      });
  }

  /** What is typed for one shift, or for opening one, never carries over to another. */
  #porTurno<T>(inicial: T): WritableSignal<T> {
    return linkedSignal({
      source: () => `${this.sucursalId()} ${this.#turnoId() ?? ''}`,
      computation: () => inicial,
    });
  }
}
