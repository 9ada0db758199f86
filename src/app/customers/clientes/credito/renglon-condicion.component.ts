/*
 * Draws one credit condition as a list item: icon, type, a line of detail, the balance, and
 * buttons to switch or remove it. The row keeps no state of its own: the condition comes in as one
 * input, while the shared Credito supplies the balance, the block flag and the permissions, and
 * carries out both actions. The balance appears when Credito has one for this condition, and the
 * overdue label when that part is above zero. A 'bloqueado' condition gets no switch button, and a
 * block disables the button of the others.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AccionComponent } from '../../../core/ui/accion.component';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { DineroPipe } from '../../../core/ui/formatos.pipes';
import { plazoPagoLabel } from '../../../sales/data/plazo-pago';
import type { CondicionCredito } from '../../data/cliente';
import type { Credito } from './credito';
import { IconoCondicionComponent } from './icono-condicion.component';

/** A credit condition in one row of the customer's form. */
@Component({
  selector: 'li[appRenglonCondicion]',
  imports: [
    AccionComponent,
    DineroPipe,
    EtiquetaComponent,
    IconoCondicionComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  template: `
    @let c = condicion();
    @let saldo = credito().saldoDe(c.id);
    <app-icono-condicion [tipo]="c.tipo" [inactiva]="inactiva()" />
    <div class="min-w-0 flex-1">
      <p class="flex flex-wrap items-center gap-x-2 font-semibold">
        {{ 'CLIENTES.TIPO.' + c.tipo | translate }}
        @if (inactiva()) {
          <app-etiqueta>{{ 'CLIENTES.INACTIVA' | translate }}</app-etiqueta>
        }
      </p>
      <p class="text-sm text-tinta-suave">{{ detalle() }}</p>
      @if (saldo) {
        <p class="flex flex-wrap gap-x-2 text-sm">
          {{ 'CLIENTES.SALDO' | translate }} {{ saldo.saldo_pendiente | dinero }}
          @if (saldo.saldo_vencido > 0) {
            <app-etiqueta tono="peligro">
              {{ 'CLIENTES.VENCIDO' | translate }} {{ saldo.saldo_vencido | dinero }}
            </app-etiqueta>
          }
        </p>
      }
    </div>
    @if (c.tipo !== 'bloqueado') {
      <button
        *appPermiso="credito().permiso('cli.credito.agregar', 'cli.credito.editar')"
        appAccion
        icono="sync_alt"
        [disabled]="credito().hayBloqueo()"
        [texto]="(c.tipo === 'vigente' ? 'CLIENTES.A_SUSPENDIDO' : 'CLIENTES.A_VIGENTE') | translate"
        (click)="credito().alternar(c)"
      ></button>
    }
    <button
      *appPermiso="credito().permiso('cli.credito.eliminar')"
      appAccion
      icono="delete"
      tono="peligro"
      [texto]="'CLIENTES.QUITAR_CONDICION' | translate"
      (click)="credito().eliminar(c, c.tipo, 'CLIENTES.CONFIRM_CONDICION_FORMA')"
    ></button>
  `,
  host: { class: 'flex items-center gap-3 px-4 py-2.5' },
})
export class RenglonCondicionComponent {
  readonly credito = input.required<Credito>();
  /**
   * Its id is the key to the balance, and its tipo decides which state the switch button offers:
   * suspended from 'vigente', otherwise vigente.
   */
  readonly condicion = input.required<CondicionCredito>();

  /**
   * A block puts the other conditions out of force but not itself: with one 'bloqueado' and one
   * 'vigente' row, the second alone gets the inactive label.
   */
  protected readonly inactiva = computed(
    () => this.credito().hayBloqueo() && this.condicion().tipo !== 'bloqueado',
  );
  protected readonly detalle = computed(() => {
    const { tipo, moneda, limite_credito, plazo_pago } = this.condicion();
    // Rounds to two decimals and pads none: 15000 gives 15,000 and 1234.567 gives 1,234.57.
    const limite = limite_credito.toLocaleString('es-MX', { maximumFractionDigits: 2 });
    // The limit is told for a 'vigente' condition alone; for another tipo that entry is false, and
    // the filter drops it along with empty texts, so no stray separator remains.
    return [moneda, tipo === 'vigente' && `Límite ${limite}`, plazoPagoLabel(plazo_pago)]
      .filter(Boolean)
      .join(' · ');
  });
}
