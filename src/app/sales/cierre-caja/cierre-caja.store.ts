import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import type { Signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { first, map, of, switchMap } from 'rxjs';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { pasajero } from '../../core/ui/pasajero';
import { CajaService } from '../data/caja.service';
import type { RetiroCaja, TurnoCaja } from '../data/turno-caja';
import { preguntaRetiro, textoDiferencia, totalDe } from './cierre-caja-reglas';

interface Apertura {
  sucursal_id: string;
  monto: number | null;
  notas: string;
}
interface Retiro {
  turno: string;
  monto: number | null;
  motivo: string;
}
interface Cierre {
  turno: string;
  monto: number | null;
  notas: string;
}

@Injectable()
export class CierreCajaStore {
  readonly #api = inject(CajaService);
  readonly #permisos = inject(MisPermisosService);
  readonly #contexto = inject(SucursalContextService);
  readonly #confirm = inject(ConfirmService);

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

  readonly aviso = pasajero<{ clave: string; datos?: Record<string, string> }>(3000);

  readonly apertura = new Envio({
    pide: ({ sucursal_id, monto, notas }: Apertura, clave) =>
      this.#api.abrirTurno({ sucursal_id, monto_apertura: monto, notas: notas || undefined }, clave),
    hecho: ({ turno }) => {
      this.#turno.valor.set(turno);
      this.aviso.mostrar({ clave: 'CAJA.OPEN_OK' });
    },
    fallo: 'CAJA.ERROR_OPEN',
  });
  readonly retiro = new Envio({
    pide: ({ turno, monto, motivo }: Retiro, clave) =>
      this.#api.registrarRetiro(turno, { monto: monto!, motivo: motivo || undefined }, clave),
    hecho: (_, { turno }) => {
      this.datosRetiro.set({ turno, monto: 0, motivo: '' });
      this.retiros.recargar();
    },
    fallo: 'No se pudo registrar el retiro',
  });
  readonly cierre = new Envio({
    pide: ({ turno, monto, notas }: Cierre, clave) =>
      this.#api.cerrarTurno(turno, { monto_cierre: monto, notas: notas || undefined }, clave),
    hecho: ({ turno }) => this.#cerrado(turno),
    fallo: 'CAJA.ERROR_CLOSE',
  });
  /** A change under way belongs to the branch shown, which therefore stays. */
  readonly ocupado = computed(
    () => this.apertura.ocupado() || this.retiro.ocupado() || this.cierre.ocupado(),
  );

  // What is typed for one shift, or for opening one, never carries over to another; a look at the history keeps it.
  readonly datosApertura = linkedSignal<Apertura>(() => ({
    sucursal_id: this.sucursalId(),
    monto: 0,
    notas: '',
  }));
  readonly datosRetiro = linkedSignal<Retiro>(() => ({ turno: this.#turnoId() ?? '', monto: 0, motivo: '' }));
  readonly datosCierre = linkedSignal<Cierre>(() => ({ turno: this.#turnoId() ?? '', monto: 0, notas: '' }));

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

  async retirar(): Promise<void> {
    const datos = this.datosRetiro();
    if (!datos.monto) return;
    const message = preguntaRetiro(datos.monto, this.monedaActual());
    if (await this.#confirm.ask({ message })) this.retiro.enviar(datos);
  }

  #cerrado({ diferencia }: TurnoCaja): void {
    this.#turno.valor.set(null);
    if (this.#permisos.hasPermiso('caja.diferencia.ver')) {
      this.aviso.mostrar({ clave: 'CAJA.CLOSE_OK', datos: { diff: textoDiferencia(diferencia) } });
    } else {
      this.aviso.mostrar({ clave: 'CAJA.CLOSE_OK_PLAIN' });
    }
    if (this.#permisos.hasPermiso('caja.ver')) this.tabActiva.set('historial');
  }
}
