import { Component, ElementRef, afterNextRender, inject, input, output, signal } from '@angular/core';
import { FormField, FormRoot, form, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../core/http/envio';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { MOTIVOS_CANCELACION } from '../data/factura';
import type { Factura, MotivoCancelacion } from '../data/factura';
import { FacturacionService } from '../data/facturacion.service';

interface Cancelacion {
  motivo: MotivoCancelacion;
  uuid: string;
}

const requiereSustitucion = (motivo: MotivoCancelacion): boolean =>
  MOTIVOS_CANCELACION.some((uno) => uno.clave === motivo && uno.requiereSustitucion);

/** Asks for the tax authority's reason and cancels the invoice. */
@Component({
  selector: 'app-cancelar-factura',
  imports: [AvisoComponent, BotonDirective, CampoComponent, FormField, FormRoot, TranslatePipe],
  template: `
    <form class="grid gap-3" [formRoot]="forma">
      <app-campo [etiqueta]="'FACTURACION.MOTIVO_CANCELACION' | translate">
        <select class="entrada" [formField]="forma.motivo">
          @for (uno of motivos; track uno.clave) {
            <option [value]="uno.clave">{{ uno.clave }} — {{ uno.label }}</option>
          }
        </select>
      </app-campo>
      @if (requiereSustitucion(datos().motivo)) {
        <app-campo [etiqueta]="'FACTURACION.UUID_SUSTITUTA' | translate">
          <input class="entrada" autocomplete="off" placeholder="UUID" [formField]="forma.uuid" />
        </app-campo>
      }
      @if (envio.error(); as error) {
        <app-aviso tono="peligro">{{ error }}</app-aviso>
      }
      <div class="flex flex-wrap gap-2">
        <button type="submit" appBoton="peligro" [disabled]="envio.ocupado()">
          {{ (envio.ocupado() ? 'FACTURACION.CANCELANDO' : 'FACTURACION.CONFIRMAR') | translate }}
        </button>
        <button type="button" appBoton="secundario" (click)="cerrar.emit()">
          {{ 'FACTURACION.CERRAR' | translate }}
        </button>
      </div>
    </form>
  `,
})
export class CancelarFacturaComponent {
  readonly factura = input.required<Factura>();
  readonly cancelada = output<Factura>();
  readonly cerrar = output();

  readonly #api = inject(FacturacionService);
  protected readonly motivos = MOTIVOS_CANCELACION;
  protected readonly requiereSustitucion = requiereSustitucion;
  protected readonly datos = signal<Cancelacion>({ motivo: '02', uuid: '' });
  protected readonly envio = new Envio({
    pide: ({ motivo, uuid }: Cancelacion) => {
      const sustituta = requiereSustitucion(motivo) ? uuid.trim() : undefined;
      return this.#api.cancelarFactura(this.factura().id, motivo, sustituta);
    },
    hecho: ({ factura }) => this.cancelada.emit(factura),
    fallo: 'FACTURACION.CANCELAR_ERROR',
  });
  protected readonly forma = form(
    this.datos,
    (campos) =>
      validate(campos.uuid, ({ value, valueOf }) =>
        value().trim() || !requiereSustitucion(valueOf(campos.motivo))
          ? undefined
          : {
              kind: 'uuid',
              message: 'FACTURACION.UUID_REQUERIDO',
            },
      ),
    { submission: this.envio },
  );

  constructor() {
    const raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The button that opens the form is far from it.
    afterNextRender(() => raiz.querySelector('select')?.focus());
  }
}
