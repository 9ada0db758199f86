import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ClienteProyectoFacturacionComponent } from '../../line-editor/cliente-proyecto-facturacion.component';
import { ConsultaDocumento } from '../../line-editor/consulta-documento';
import { PasoFinalComponent } from '../../line-editor/paso-final.component';
import { CotizacionFormStore } from './cotizacion-form.store';

/** Second step of a quote: customer, project, credit, payment form and notes. */
@Component({
  selector: 'app-cliente-cotizacion',
  imports: [ClienteProyectoFacturacionComponent, PasoFinalComponent, TranslatePipe],
  template: `
    <app-paso-final
      [textoVolver]="'COTIZACIONES.BACK_TO_PRODUCTS' | translate"
      [textoGuardar]="'COTIZACIONES.BTN_GUARDAR' | translate"
      [aviso]="aviso()"
      [ocupado]="form.saving()"
      (volver)="form.wizardStep.set(1)"
      (guardar)="form.guardar()"
    >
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
    </app-paso-final>
  `,
})
export class ClienteCotizacionComponent {
  protected readonly form = inject(CotizacionFormStore);
  protected readonly consulta = inject(ConsultaDocumento);
  readonly #textos = inject(TranslateService);
  protected readonly clientes = computed(() =>
    this.consulta.clientes().map(({ id, nombre, email }) => ({ id, nombre, email })),
  );
  protected readonly aviso = computed(() =>
    this.form.formValid()
      ? ''
      : `${this.#textos.instant('COTIZACIONES.FALTAN')}: ${this.form.camposFaltantes().join(', ')}`,
  );
}
