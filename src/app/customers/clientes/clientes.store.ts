import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { map } from 'rxjs';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { listaLocal, poner } from '../../core/ui/lista';
import type { Cliente } from '../data/cliente';
import { ClienteService } from '../data/cliente.service';
import { RegresoClientesService } from './regreso.service';

const cuantos = (clientes: readonly Cliente[], cumple: (cliente: Cliente) => boolean): number =>
  clientes.filter(cumple).length;

/** The customers as the user left them, and which of them is shown or being edited. A nutrition practice calls them patients. */
@Injectable()
export class ClientesStore {
  readonly #api = inject(ClienteService);
  readonly #nav = inject(ReporteNavService);
  readonly #regreso = inject(RegresoClientesService);
  readonly modoNutricion = inject(EmpresaContextService).modoNutricion;

  readonly clientes = lectura({
    de: () => true,
    pide: () => this.#api.getClientes().pipe(map((r) => r.clientes)),
    inicial: [],
  });
  readonly lista = listaLocal<Cliente, { soloActivos: boolean }>(this.clientes, {
    texto: ({ nombre, rfc, email }) => [nombre, rfc, email],
    filtros: { soloActivos: true },
    pasa: ({ activo }, { soloActivos }) => activo || !soloActivos,
    // One page: rows are drawn as they come into view.
    porPagina: 1_000_000,
  });

  /** Of those that search and filter leave. */
  readonly kpiClientes = computed(() => {
    const lista = this.lista.todas();
    return {
      total: lista.length,
      activos: cuantos(lista, ({ activo }) => activo),
      conPortal: cuantos(lista, ({ portal_activo }) => portal_activo),
      fiscalIncompleto: cuantos(lista, ({ datos_fiscales_completos }) => !datos_fiscales_completos),
    };
  });
  /** Of all patients, whatever is searched for. */
  readonly nutricionStats = computed(() => {
    const todos = this.clientes.valor();
    const activos = cuantos(todos, ({ activo }) => activo);
    return { total: todos.length, activos, inactivos: todos.length - activos };
  });
  readonly tienePublicoGeneral = computed(() =>
    this.clientes.valor().some(({ es_publico_general }) => es_publico_general),
  );

  /** The customer in the form; "nuevo" for one to be made. */
  readonly enForma = signal<Cliente | 'nuevo' | null>(null);
  readonly clienteDetalleId = signal<string | null>(null);

  readonly cambioActivo = new Envio({
    pide: ({ id }: { id: string }) => this.#api.toggleActivo(id),
    hecho: ({ cliente }) => this.guardado(cliente),
    cual: ({ id }) => id,
    fallo: 'CLIENTES.ERROR_TOGGLE',
    alerta: true,
  });
  readonly altaPublicoGeneral = new Envio({
    pide: () => this.#api.crearPublicoGeneral(),
    hecho: ({ cliente }) => this.guardado(cliente),
    fallo: 'CLIENTES.ERROR_PUBLICO_GENERAL',
    alerta: true,
  });

  constructor() {
    const anterior = this.#regreso.tomar();
    if (anterior) {
      this.lista.busqueda.set(anterior.busqueda);
      this.lista.filtros.set(anterior.filtros);
      this.lista.lugar = anterior.lugar;
    }
    effect(() => {
      const id = this.#nav.pendingClienteId();
      if (!id) return;
      this.#nav.pendingClienteId.set(null);
      untracked(() => this.clienteDetalleId.set(id));
    });
  }

  /** A customer as the server has him now; a new one comes first. */
  guardado(cliente: Cliente): void {
    this.clientes.valor.update((lista) => poner(lista, cliente));
  }

  verDetalle({ id }: Cliente): void {
    if (this.modoNutricion()) this.#nav.irAPaciente(id);
    else this.clienteDetalleId.set(id);
  }

  /** Much may have changed in the detail, also what the list shows. */
  cerrarDetalle(): void {
    this.clienteDetalleId.set(null);
    if (this.#nav.targetView() === null) return this.clientes.recargar();
    const { busqueda, filtros, lugar } = this.lista;
    this.#regreso.recordar({ busqueda: busqueda(), filtros: filtros(), lugar });
  }

  /** While a customer is edited his addresses are stored at once: giving up the rest doesn't undo them. */
  cerrarForma(): void {
    const editado = this.enForma();
    this.enForma.set(null);
    if (editado === 'nuevo' || !editado) return;
    this.#api.getOneCliente(editado.id).subscribe({
      next: ({ cliente }) => this.guardado(cliente),
      error: () => undefined,
    });
  }
}
