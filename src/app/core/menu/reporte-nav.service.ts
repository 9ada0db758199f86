import { Injectable, inject, signal } from '@angular/core';
import type { WritableSignal } from '@angular/core';
import { FinSesionService } from '../sesion/fin-sesion.service';
import { MenuOption } from './menu-option';

const pendiente = <T = string>() => signal<T | null>(null);

/**
 * Sends the user to a record of another module: the caller leaves the record's id and the view to open, the dashboard
 * opens the view, and its screen takes the id, sets it back to null and opens the record.
 */
@Injectable({ providedIn: 'root' })
export class ReporteNavService {
  readonly targetView = pendiente<MenuOption>();
  readonly pendingVentaId = pendiente();
  readonly pendingCotizacionId = pendiente();
  readonly pendingOcId = pendiente();
  readonly pendingClienteId = pendiente();
  readonly pendingProveedorId = pendiente();
  readonly pendingProyectoId = pendiente();
  readonly pendingEventoId = pendiente();
  /** Stays set: the patient's record is shown for as long as it holds an id. */
  readonly pendingPacienteId = pendiente();
  readonly pendingTraspasoInventarioOrigenId = pendiente();
  readonly pendingTraspasoProductoIds = pendiente<string[]>();
  readonly pendingVentasAccion = pendiente<'cobrar'>();

  constructor() {
    inject(FinSesionService).alTerminar(() => this.limpiar());
  }

  cobrarEnCaja(): void {
    this.pendingVentasAccion.set('cobrar');
    this.targetView.set(MenuOption.VENTAS);
  }

  irAVenta(id: string): void {
    this.#abrir(this.pendingVentaId, id, MenuOption.VENTAS);
  }

  irAOC(id: string): void {
    this.#abrir(this.pendingOcId, id, MenuOption.ORDEN_COMPRA);
  }

  irACotizacion(id: string): void {
    this.#abrir(this.pendingCotizacionId, id, MenuOption.COTIZACIONES);
  }

  irACliente(id: string): void {
    this.#abrir(this.pendingClienteId, id, MenuOption.CLIENTES);
  }

  irAProveedor(id: string): void {
    this.#abrir(this.pendingProveedorId, id, MenuOption.PROVEEDORES);
  }

  irAProyecto(id: string): void {
    this.#abrir(this.pendingProyectoId, id, MenuOption.PROYECTOS);
  }

  irAEvento(id: string): void {
    this.#abrir(this.pendingEventoId, id, MenuOption.CALENDARIO);
  }

  irAPaciente(id: string): void {
    this.#abrir(this.pendingPacienteId, id, MenuOption.PACIENTE_DETALLE);
  }

  irATraspasar(inventarioOrigenId: string, productoIds: string[]): void {
    this.pendingTraspasoInventarioOrigenId.set(inventarioOrigenId);
    this.pendingTraspasoProductoIds.set(productoIds);
    this.targetView.set(MenuOption.TRASPASOS);
  }

  irAInventario(): void {
    this.targetView.set(MenuOption.INVENTARIO);
  }

  limpiar(): void {
    for (const valor of Object.values(this) as WritableSignal<null>[]) valor.set(null);
  }

  #abrir(pendiente: WritableSignal<string | null>, id: string, vista: MenuOption): void {
    pendiente.set(id);
    this.targetView.set(vista);
  }
}
