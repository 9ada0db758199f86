import { Component, ElementRef, afterNextRender, computed, inject, input, signal } from '@angular/core';
import { mensajeDe } from '../../../core/http/error';
import { Comando } from '../../../core/http/comando';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { MOTIVOS_CANCELACION } from '../../data/factura';
import type { Factura, MotivoCancelacion } from '../../data/factura';
import { FacturacionService } from '../../data/facturacion.service';
import { conPaciencia } from '../../../core/http/paciencia';
import { VentasStore } from '../ventas.store';
import { FacturaVentaStore } from './factura-venta.store';

/** Asks for the tax authority's reason and cancels the invoice. */
@Component({
  selector: 'app-cancelar-factura',
  imports: [BotonDirective, CampoComponent, IconoComponent],
  template: `
    <form class="grid gap-3" novalidate (submit)="$event.preventDefault(); confirmarCancelarFactura()">
      <app-campo etiqueta="Motivo de cancelación">
        <select #motivo class="entrada" (change)="motivoCancelacion.set($any(motivo.value))">
          @for (uno of motivos; track uno.clave) {
            <option [value]="uno.clave" [selected]="uno.clave === motivoCancelacion()">
              {{ uno.clave }} — {{ uno.label }}
            </option>
          }
        </select>
      </app-campo>
      @if (motivoRequiereSustitucion()) {
        <app-campo etiqueta="UUID de la factura sustituta">
          <input
            #uuid
            class="entrada"
            autocomplete="off"
            placeholder="UUID"
            [value]="uuidSustitucion()"
            (input)="uuidSustitucion.set(uuid.value)"
          />
        </app-campo>
      }
      @if (errorTimbrado(); as error) {
        <p class="flex items-start gap-1.5 text-sm text-peligro" role="alert">
          <app-icono nombre="error_outline" class="mt-0.5" />
          {{ error }}
        </p>
      }
      <div class="flex flex-wrap gap-2">
        <button type="submit" appBoton="peligro" [disabled]="envio.ocupado()">
          {{ envio.ocupado() ? 'Cancelando…' : 'Confirmar cancelación' }}
        </button>
        <button type="button" appBoton="secundario" (click)="facturacion.showCancelarFactura.set(false)">
          Cerrar
        </button>
      </div>
    </form>
  `,
})
export class CancelarFacturaComponent {
  readonly factura = input.required<Factura>();
  readonly #api = inject(FacturacionService);
  readonly #ventas = inject(VentasStore);
  protected readonly facturacion = inject(FacturaVentaStore);

  protected readonly motivos = MOTIVOS_CANCELACION;
  protected readonly motivoCancelacion = signal<MotivoCancelacion>('02');
  protected readonly uuidSustitucion = signal('');
  protected readonly errorTimbrado = signal('');
  protected readonly envio = new Comando();
  protected readonly motivoRequiereSustitucion = computed(() =>
    MOTIVOS_CANCELACION.some((uno) => uno.clave === this.motivoCancelacion() && uno.requiereSustitucion),
  );

  constructor() {
    const raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The button that opens the form is far from it.
    afterNextRender(() => raiz.querySelector('select')?.focus());
  }

  protected confirmarCancelarFactura(): void {
    const uuid = this.uuidSustitucion().trim();
    const venta = this.#ventas.ventaDetalle();
    if (!venta) return;
    if (this.motivoRequiereSustitucion() && !uuid) {
      return this.errorTimbrado.set('El motivo 01 requiere el UUID de la factura que sustituye a esta.');
    }
    this.envio
      .correr(() => {
        this.errorTimbrado.set('');
        return this.#api
          .cancelarFactura(this.factura().id, this.motivoCancelacion(), uuid || undefined)
          .pipe(conPaciencia());
      })
      .subscribe({
        next: ({ factura }) => this.facturacion.cancelada(factura, venta.id),
        error: (error) => this.errorTimbrado.set(mensajeDe(error, 'No se pudo cancelar la factura.')),
      });
  }
}
