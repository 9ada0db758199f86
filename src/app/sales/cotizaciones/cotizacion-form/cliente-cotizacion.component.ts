import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { ClienteProyectoFacturacionComponent } from '../../line-editor/cliente-proyecto-facturacion.component';
import { ConsultaDocumento } from '../../line-editor/consulta-documento';
import { focoInicial } from '../../line-editor/foco-inicial';
import { CotizacionFormStore } from './cotizacion-form.store';

/** Second step of a quote: customer, project, credit, payment form and notes. */
@Component({
  selector: 'app-cliente-cotizacion',
  imports: [BotonDirective, ClienteProyectoFacturacionComponent, IconoComponent, TranslatePipe],
  template: `
    <button
      type="button"
      appBoton="texto"
      class="-ml-2.5 mb-3 self-start"
      [disabled]="form.saving()"
      (click)="form.wizardStep.set(1)"
    >
      <app-icono nombre="arrow_back" />
      {{ 'COTIZACIONES.BACK_TO_PRODUCTS' | translate }}
    </button>
    <app-cliente-proyecto-facturacion
      entidadObligatoria
      permisoCredito="cot.credito"
      [inert]="form.saving()"
      [entidades]="clientes()"
      [entidadId]="form.clienteId()"
      [entidadNombre]="form.clienteNombre()"
      [proyectos]="consulta.proyectos()"
      [proyectoId]="form.proyectoId()"
      [proyectoNombre]="form.proyectoNombre()"
      [moneda]="form.moneda()"
      [esCredito]="form.credito.elegido()"
      [creditoInfo]="form.credito.saldos()"
      [creditoNoDisponible]="form.credito.noDisponible()"
      [formasPago]="consulta.formasPago()"
      [formaPagoSat]="form.formaPagoSat()"
      [showRequiereFactura]="false"
      [notas]="form.notas()"
      (entidadPick)="form.pickCliente($event)"
      (entidadClear)="form.pickCliente({ id: '', nombre: '' })"
      (proyectoPick)="form.pickProyecto($event)"
      (proyectoClear)="form.pickProyecto({ id: '' })"
      (esCreditoChange)="form.credito.elegido.set($event)"
      (formaPagoSatChange)="form.formaPagoSat.set($event)"
      (notasChange)="form.notas.set($event)"
    />
    <footer>
      @if (!form.formValid() && !form.saving()) {
        <p role="status">
          <app-icono nombre="error_outline" />
          {{ 'COTIZACIONES.FALTAN' | translate }}: {{ form.camposFaltantes().join(', ') }}
        </p>
      }
      <button
        type="button"
        appBoton="primario"
        [ocupado]="form.saving()"
        [disabled]="!form.formValid() && !form.saving()"
        (click)="form.guardar()"
      >
        <app-icono nombre="save" />
        {{ 'COTIZACIONES.BTN_GUARDAR' | translate }}
      </button>
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }
    footer {
      position: sticky;
      bottom: 0;
      z-index: 1;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: flex-end;
      gap: 0.625rem;
      margin: auto -1rem -1rem;
      padding: 0.75rem 1rem;
      border-top: 1px solid var(--color-borde);
      background: var(--color-papel);
    }
    p {
      display: flex;
      flex: 1 1 16rem;
      align-items: center;
      gap: 0.5rem;
      color: var(--color-alerta);
      font-weight: 500;
    }
    app-cliente-proyecto-facturacion {
      margin-bottom: 1rem;
    }
    @container (width < 44rem) {
      footer {
        padding-bottom: 1.25rem;
      }
      footer .boton {
        flex: 1;
        min-height: 3rem;
      }
    }
    /* Whom it is for on one side, how it is paid on the other. */
    @container (width >= 44rem) {
      app-cliente-proyecto-facturacion {
        display: grid;
        grid-template-columns: repeat(2, minmax(0, 1fr));
        grid-template-rows: auto 1fr;
        gap: 1rem;
        align-items: start;
        width: 100%;
        max-width: 68rem;
        margin-inline: auto;
      }
      app-cliente-proyecto-facturacion ::ng-deep > * {
        margin-block: 0;
      }
      app-cliente-proyecto-facturacion ::ng-deep > section {
        grid-area: 1 / 2 / span 2;
      }
    }
  `,
})
export class ClienteCotizacionComponent {
  protected readonly form = inject(CotizacionFormStore);
  protected readonly consulta = inject(ConsultaDocumento);
  protected readonly clientes = computed(() =>
    this.consulta.clientes().map(({ id, nombre, email }) => ({ id, nombre, email })),
  );

  constructor() {
    focoInicial('app-cliente-proyecto-facturacion button');
  }
}
