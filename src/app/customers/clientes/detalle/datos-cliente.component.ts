/*
 * Lays out a customer's data for reading, in up to three sections. The first, with e-mail,
 * telephone and address, is left out when all three are empty; the notes likewise when there are
 * none. The tax section is shown regardless, because it carries the label for complete or
 * incomplete data, a flag that comes with the customer and is not worked out here. Within the
 * sections, rows for empty fields are dropped, except the kind of person, where anything but
 * 'fisica' reads as moral. Notes keep their line breaks.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { DatoComponent, FichaComponent } from '../../../core/ui/ficha.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { Cliente } from '../../data/cliente';

/** What is known of a customer; it is changed in his form. */
@Component({
  selector: 'app-datos-cliente',
  imports: [DatoComponent, EtiquetaComponent, FichaComponent, SeccionComponent, TranslatePipe],
  template: `
    @let c = cliente();
    @if (c.email || c.telefono || c.direccion) {
      <app-seccion>
        <dl appFicha>
          @if (c.email) {
            <div class="@medio:col-span-2" appDato="Email">
              <a class="enlace" [href]="'mailto:' + c.email">{{ c.email }}</a>
            </div>
          }
          @if (c.telefono) {
            <div [appDato]="'CLIENTES.TELEFONO' | translate">
              <a class="enlace" [href]="'tel:' + c.telefono">{{ c.telefono }}</a>
            </div>
          }
          @if (c.direccion) {
            <div class="col-span-full" [appDato]="'CLIENTES.DIRECCION' | translate">{{ c.direccion }}</div>
          }
        </dl>
      </app-seccion>
    }
    <app-seccion icono="account_balance" [titulo]="'CLIENTES.DATOS_FISCALES' | translate">
      <app-etiqueta accion [tono]="c.datos_fiscales_completos ? 'exito' : 'alerta'">
        {{ (c.datos_fiscales_completos ? 'CLIENTES.COMPLETOS' : 'CLIENTES.INCOMPLETOS') | translate }}
      </app-etiqueta>
      <dl appFicha>
        <div [appDato]="'CLIENTES.TIPO_PERSONA' | translate">
          {{ (c.tipo_persona === 'fisica' ? 'CLIENTES.FISICA' : 'CLIENTES.MORAL') | translate }}
        </div>
        @if (c.razon_social_sat) {
          <div [appDato]="'CLIENTES.RAZON_SOCIAL' | translate">{{ c.razon_social_sat }}</div>
        }
        @if (c.regimen_fiscal) {
          <div [appDato]="'CLIENTES.FIELD_REGIMEN' | translate">
            {{ c.regimen_fiscal }} – {{ c.regimen_fiscal_desc }}
          </div>
        }
        @if (c.codigo_postal_sat) {
          <div appDato="CP SAT">{{ c.codigo_postal_sat }}</div>
        }
        @if (c.uso_cfdi) {
          <div appDato="Uso CFDI">{{ c.uso_cfdi }} – {{ c.uso_cfdi_desc }}</div>
        }
      </dl>
    </app-seccion>
    @if (c.notas) {
      <app-seccion [titulo]="'CLIENTES.FIELD_NOTAS' | translate">
        <p class="whitespace-pre-line">{{ c.notas }}</p>
      </app-seccion>
    }
  `,
  host: { class: 'grid max-w-5xl gap-4' },
})
export class DatosClienteComponent {
  /**
   * Cannot be null: the template reads its fields without a guard, so the customer must have been
   * read before this is shown. With no state here, a new value redraws the whole.
   */
  readonly cliente = input.required<Cliente>();
}
