/*
 * Collects kind, currency, limit and term of a new credit condition and hands them to the shared
 * Credito, which sends them for a stored customer or keeps them for a new one. While a limit is
 * typed here, Credito is told so, and the customer form refuses to save until it is added or
 * cleared.
 */
import { Component, DestroyRef, computed, effect, inject, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AlertService } from '../../../core/avisos/alert.service';
import { AvanceComponent } from '../../../core/ui/avance.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { RotuloComponent } from '../../../core/ui/rotulo.component';
import { plazoPagoLabel } from '../../../sales/data/plazo-pago';
import { PLAZOS_PAGO } from '../../data/cliente';
import type { PlazoPago, TipoCondicionCredito } from '../../data/cliente';
import { TIPOS_CREDITO_AGREGABLES } from '../../data/credito';
import type { Credito } from './credito';
import { IconoCondicionComponent } from './icono-condicion.component';

/** Two steps towards a new condition: what kind, then in which money and how much. */
@Component({
  selector: 'app-nueva-condicion',
  imports: [
    AvanceComponent,
    BotonDirective,
    DineroEntradaComponent,
    IconoComponent,
    IconoCondicionComponent,
    RotuloComponent,
    TranslatePipe,
  ],
  templateUrl: './nueva-condicion.component.html',
  host: { class: 'block rounded-lg border border-primario bg-papel p-4 shadow-md' },
})
export class NuevaCondicionComponent {
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);

  readonly credito = input.required<Credito>();
  readonly sitio = input.required<'forma' | 'panel'>();

  protected readonly plazos = PLAZOS_PAGO;
  protected readonly plazoPagoLabel = plazoPagoLabel;
  protected readonly paso = signal<1 | 2>(1);
  protected readonly tipo = signal<TipoCondicionCredito>('vigente');
  /**
   * Starts with the proposed currency and may be changed by hand. If the proposal changes, for
   * instance when the currencies have loaded, it takes the place of the choice.
   */
  protected readonly moneda = linkedSignal(() => this.credito().monedaPropuesta());
  protected readonly limite = signal<number | null>(null);
  protected readonly plazo = signal<PlazoPago | ''>('');

  constructor() {
    // Null and 0 count as nothing typed, 500 as something.
    effect(() => this.credito().sinAgregar.set(!!this.limite()));
    // Credito outlives this component: left at true, the flag would go on holding up the form
    // after the steps are closed.
    inject(DestroyRef).onDestroy(() => this.credito().sinAgregar.set(false));
  }

  /** A credit is paused once it exists, never made so. */
  protected readonly tipos = computed(() =>
    TIPOS_CREDITO_AGREGABLES.filter(
      ({ value }) => value !== 'suspendido' && !(value === 'bloqueado' && this.credito().hayBloqueo()),
    ),
  );

  protected guardar(): void {
    const tipo = this.tipo();
    const limite_credito = this.limite() ?? 0;
    // A block leaves before the checks, as it needs neither a currency nor a limit above 0.
    if (tipo === 'bloqueado') return this.credito().agregar({ tipo, limite_credito });
    const moneda = this.moneda();
    // Empty when no currency is free, that is, when each has its credit already or none has
    // loaded.
    if (!moneda) return this.#falta('CLIENTES.FALTA_MONEDA');
    if (limite_credito <= 0) return this.#falta('CLIENTES.FALTA_LIMITE');
    const plazo_pago = this.plazo() || undefined;
    // Without a term the spread adds nothing, so `plazo_pago` is absent rather than empty.
    this.credito().agregar({ tipo, moneda, limite_credito, ...(plazo_pago && { plazo_pago }) });
  }

  /**
   * Only warns: nothing is added, and what was typed stays.
   */
  #falta(clave: string): void {
    this.#alertas.setMessageAlert(this.#textos.instant(clave) as string, 'falla');
  }
}
