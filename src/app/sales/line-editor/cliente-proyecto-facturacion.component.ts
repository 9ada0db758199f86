import { Component, booleanAttribute, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import type { FormaPagoSat } from '../../core/referencias/catalogos-sat';
import { CampoComponent } from '../../core/ui/campo.component';
import { EleccionComponent } from '../../core/ui/eleccion.component';
import type { Proyecto } from '../../projects/data/proyecto';
import type { SaldoCredito } from '../data/cuenta-por-cobrar';
import { FormaPagoQuickPickerComponent } from './forma-pago-quick-picker.component';

/** A customer or a supplier, as far as the documents need it. */
export interface Entidad {
  id: string;
  nombre: string;
  email?: string | null;
}

export type ProyectoElegible = Pick<Proyecto, 'id' | 'nombre' | 'nombre_cliente'>;

/** Second step of the document editors: whom it is for, its project, credit and notes. The host keeps every choice. */
@Component({
  selector: 'app-cliente-proyecto-facturacion',
  imports: [CampoComponent, EleccionComponent, FormaPagoQuickPickerComponent, TranslatePipe],
  templateUrl: './cliente-proyecto-facturacion.component.html',
  host: { class: 'block space-y-4' },
})
export class ClienteProyectoFacturacionComponent {
  readonly modo = input<'cliente' | 'proveedor'>('cliente');
  /** False where a sale may be made to nobody in particular. */
  readonly entidadObligatoria = input(false, { transform: booleanAttribute });
  readonly entidades = input<readonly Entidad[]>([]);
  readonly entidadId = input('');
  readonly entidadNombre = input('');
  readonly proyectos = input<readonly ProyectoElegible[]>([]);
  readonly proyectoId = input('');
  readonly proyectoNombre = input('');
  readonly moneda = input('MXN');
  readonly esCredito = input(false);
  /** Without it, or without the right it names, there is no credit switch. */
  readonly permisoCredito = input<string>();
  readonly creditoInfo = input<readonly SaldoCredito[] | null>(null);
  readonly creditoNoDisponible = input(false);
  readonly showFormaPago = input(true);
  readonly formasPago = input<readonly FormaPagoSat[]>([]);
  readonly formaPagoSat = input('');
  readonly showRequiereFactura = input(true);
  readonly requiereFactura = input(false);
  readonly showNotas = input(true);
  readonly notas = input('');

  readonly entidadIdChange = output<string>();
  readonly entidadPick = output<Entidad>();
  readonly entidadClear = output();
  readonly proyectoIdChange = output<string>();
  readonly proyectoPick = output<ProyectoElegible>();
  readonly proyectoClear = output();
  readonly esCreditoChange = output<boolean>();
  readonly formaPagoSatChange = output<string>();
  readonly requiereFacturaChange = output<boolean>();
  readonly notasChange = output<string>();

  readonly #permisos = inject(MisPermisosService);

  protected readonly esProveedor = computed(() => this.modo() === 'proveedor');
  protected readonly sinEntidad = computed(() => {
    if (this.esProveedor()) return 'CPF.CHOOSE_PROVEEDOR';
    return this.entidadObligatoria() ? 'CPF.CHOOSE_CLIENTE' : 'CPF.NO_CLIENTE';
  });
  protected readonly opcionesEntidad = computed(() =>
    this.entidades().map((entidad) => ({ ...entidad, detalle: entidad.email })),
  );
  protected readonly opcionesProyecto = computed(() =>
    this.proyectos().map((proyecto) => ({ ...proyecto, detalle: proyecto.nombre_cliente })),
  );
  protected readonly conCredito = computed(() => {
    const permiso = this.permisoCredito();
    return permiso !== undefined && this.#permisos.hasPermiso(permiso);
  });
  /** A ticked switch can always be unticked. */
  protected readonly bloqueaCredito = computed(() => this.creditoNoDisponible() && !this.esCredito());
  protected readonly condicionCreditoMoneda = computed(
    () => this.creditoInfo()?.find((saldo) => saldo.moneda === this.moneda()) ?? null,
  );

  protected creditoDisponible({ limite_credito, saldo_pendiente }: SaldoCredito): string {
    return (limite_credito - saldo_pendiente).toFixed(2);
  }

  protected pickEntidad(entidad: Entidad): void {
    this.entidadIdChange.emit(entidad.id);
    this.entidadPick.emit(entidad);
  }

  protected clearEntidad(): void {
    this.entidadIdChange.emit('');
    this.entidadClear.emit();
  }

  protected pickProyecto(proyecto: ProyectoElegible): void {
    this.proyectoIdChange.emit(proyecto.id);
    this.proyectoPick.emit(proyecto);
  }

  protected clearProyecto(): void {
    this.proyectoIdChange.emit('');
    this.proyectoClear.emit();
  }
}
