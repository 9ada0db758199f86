import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, map } from 'rxjs';
import type { Observable } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { ConfirmService } from '../../core/avisos/confirm.service';
import { estadoDe, mensajeDe } from '../../core/http/error';
import { Intento } from '../../core/http/intento';
import { conPaciencia } from '../../core/http/paciencia';
import { dinero } from '../../core/ui/formatos';
import { pasajero } from '../../core/ui/pasajero';
import { redondearCentavos } from '../../core/ui/monto';
import type { VentaConLineas } from '../data/venta';
import { VentasService } from '../data/ventas.service';
import { LectorCodigosService } from '../line-editor/lector-codigos.service';
import { sonarExito } from '../line-editor/sonido';
import { textoNegativa } from './negativas';
import { TurnoStore } from './turno.store';
import { VentaFormStore } from './venta-form.store';
import { VentasStore } from './ventas.store';

const respuesta = (peticion: Observable<{ venta: VentaConLineas }>): Promise<VentaConLineas> =>
  firstValueFrom(
    peticion.pipe(
      conPaciencia(),
      map(({ venta }) => venta),
    ),
  );

/**
 * Confirming or paying twice changes nothing, so a step without an answer is asked for again. Only its own answer says
 * how it ended: a reading of the sale could overtake the request still on its way.
 */
const paso = (peticion: Observable<{ venta: VentaConLineas }>): Promise<VentaConLineas> =>
  respuesta(peticion).catch((error: unknown) => {
    if (estadoDe(error) !== 0) throw error;
    return respuesta(peticion);
  });

/**
 * Saves the sale of the form; a quick sale is created, confirmed and paid in one go. Once begun this runs to its end,
 * also when the user has gone elsewhere.
 */
@Injectable()
export class CobroStore {
  readonly #api = inject(VentasService);
  readonly #ventas = inject(VentasStore);
  readonly #turno = inject(TurnoStore);
  readonly #form = inject(VentaFormStore);
  readonly #confirma = inject(ConfirmService);
  readonly #alerta = inject(AlertService);
  readonly #traduce = inject(TranslateService);
  readonly #lector = inject(LectorCodigosService);
  readonly #destroyRef = inject(DestroyRef);

  readonly confirmVentaOpen = signal(false);
  /** Folio of the quick sale just made. */
  readonly ventaRapidaFolio = pasajero<string>(4500);
  /** What that sale's customer gets back, if anything. */
  readonly cambioEntregado = computed(() => {
    const venta = this.#ventas.ventaDetalle();
    return Math.max(0, redondearCentavos((venta?.monto_recibido ?? 0) - (venta?.total ?? 0)));
  });
  /** What follows the message of the form: how to go on, or which product ran out. */
  readonly aclaracion = signal('');
  readonly #esperando = signal(false);
  /** From the press to the last answer. */
  readonly cobrando = computed(() => this.#esperando() || this.#form.saving());
  /** Codes read while a sale was being saved: the next customer's goods. */
  readonly codigosSiguiente = signal<readonly string[]>([]);
  #leidos: string[] = [];
  #intento = new Intento();

  constructor() {
    this.#lector.codigos.pipe(takeUntilDestroyed()).subscribe((codigo) => {
      if (this.#form.saving()) this.#leidos.push(codigo);
    });
    this.#form.limpiada.subscribe(() => {
      // The next customer may buy just the same: that is another sale.
      this.#intento = new Intento();
      this.codigosSiguiente.update((otros) => [...otros, ...this.#leidos]);
      this.#leidos = [];
    });
  }

  confirmarDesdeDialog(): void {
    if (!this.#form.puedeGuardar()) return;
    this.confirmVentaOpen.set(false);
    void this.guardar();
  }

  async guardar(): Promise<void> {
    const form = this.#form;
    if (this.cobrando() || !form.puedeGuardar()) return;
    this.#ventas.errorMsg.set('');
    this.aclaracion.set('');
    this.#esperando.set(true);
    const completa = await this.#lector.todosDentro();
    this.#esperando.set(false);
    if (!completa) return this.#ventas.errorMsg.set('VENTAS.SCAN_MISSING');
    if (!form.puedeGuardar()) return;
    if (!form.formVentaRapida() && form.wizardStep() === 1) return form.wizardStep.set(2);

    const { total } = form.totales();
    if (!(await this.#aceptaFaltante())) return;
    // While the question was open another press may have begun to save, or a code have brought one more product.
    if (this.#lector.hayAbiertos() || form.totales().total !== total) return this.guardar();
    if (this.cobrando() || !form.puedeGuardar()) return;

    const rapida = form.formVentaRapida();
    const turnoId = form.enEfectivo() ? (this.#turno.turnoActivo()?.id ?? null) : null;
    form.saving.set(true);
    let venta: VentaConLineas;
    try {
      venta = await this.#crear();
    } catch (error) {
      return this.#noCreada(error);
    }
    if (!rapida) return this.#guardada();
    try {
      venta = await paso(this.#api.confirmarVenta(venta.id, turnoId));
      if (!venta.es_credito) venta = await paso(this.#api.pagarVenta(venta.id));
    } catch {
      // The server knows how far the sale got.
      venta = await respuesta(this.#api.getOneVenta(venta.id)).catch(() => venta);
    }
    if (venta.estado === 'pagada' || (venta.es_credito && venta.estado === 'confirmada'))
      this.#cobrada(venta);
    else this.#aMedias(venta);
  }

  async #aceptaFaltante(): Promise<boolean> {
    const form = this.#form;
    const falta = redondearCentavos(form.totales().total - (form.formMontoRecibido() ?? 0));
    // On credit nothing is to be collected yet.
    if (!form.enEfectivo() || form.formEsCredito() || falta <= 0) return true;
    return this.#confirma.ask({
      title: 'Falta por cobrar',
      message: `El monto recibido no cubre el total — faltan ${dinero(falta, form.formMoneda())}. ¿Continuar de todos modos?`,
      confirmText: 'Continuar',
      danger: true,
    });
  }

  #crear(): Promise<VentaConLineas> {
    const venta = this.#form.ventaParaEnviar();
    return respuesta(this.#intento.enviar(venta, (clave) => this.#api.createVenta(venta, clave)));
  }

  #noCreada(error: unknown): void {
    this.#form.saving.set(false);
    const mensaje = mensajeDe(error, '');
    const texto = textoNegativa(mensaje);
    if (this.#destroyRef.destroyed)
      return this.#alerta.setMessageAlert(this.#traduce.instant(texto), 'falla');
    this.#ventas.mostrar('form');
    this.#ventas.errorMsg.set(texto);
    if (estadoDe(error) === 0) this.aclaracion.set('VENTAS.TRY_AGAIN');
    else if (texto === 'VENTAS.STOCK_ERROR') this.aclaracion.set(mensaje);
    // The refusal may be about a shift that was closed, or grew a day old, after the form had asked for it.
    if (estadoDe(error) === 409) this.#turno.loadTurno();
  }

  #guardada(): void {
    this.#form.saving.set(false);
    if (this.#destroyRef.destroyed) return;
    this.#ventas.showSuccess('VENTAS.SAVE_OK');
    this.#ventas.backToList();
  }

  /** The sale exists but is not collected: its detail shows it as far as it got, and finishes it. */
  #aMedias(venta: VentaConLineas): void {
    this.#form.saving.set(false);
    if (this.#destroyRef.destroyed) {
      const texto: string = this.#traduce.instant('VENTAS.UNFINISHED', { folio: venta.folio });
      return this.#alerta.setMessageAlert(texto, 'falla');
    }
    this.#ventas.errorMsg.set('VENTAS.ERROR_SAVE');
    this.#ventas.ventaDetalle.set(venta);
    this.#ventas.mostrar('detail');
  }

  #cobrada(venta: VentaConLineas): void {
    this.#form.saving.set(false);
    sonarExito();
    if (this.#destroyRef.destroyed || this.#ventas.viewMode() !== 'form') {
      this.#alerta.setMessageAlert(`Venta ${venta.folio} registrada y pagada correctamente`);
      if (!this.#destroyRef.destroyed) this.#ventas.loadVentas();
    } else {
      this.#ventas.ventaDetalle.set(venta);
      this.ventaRapidaFolio.mostrar(venta.folio);
    }
    this.#form.resetFormRapida();
  }
}
