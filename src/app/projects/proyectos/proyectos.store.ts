import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, of, switchMap, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { AlertService } from '../../core/avisos/alert.service';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { Apertura } from '../../core/http/apertura';
import { mensajeDe } from '../../core/http/error';
import { lectura } from '../../core/http/lectura';
import { Vigencia } from '../../core/http/vigencia';
import { ReporteNavService } from '../../core/menu/reporte-nav.service';
import { misSucursales } from '../../core/sucursal/mis-sucursales';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import { pasajero } from '../../core/ui/pasajero';
import { ClienteService } from '../../customers/data/cliente.service';
import type { Proyecto, ProyectoDetalle } from '../data/proyecto';
import { ProyectosService } from '../data/proyectos.service';
import { Movimientos } from './movimientos';

const AVISO_MS = 3000;
const MAXIMO_POR_ETAPA = 5;

/** What board, form and detail share: which of them shows, the stages, the projects and the open one. */
@Injectable()
export class ProyectosStore {
  readonly #api = inject(ProyectosService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  readonly #contexto = inject(SucursalContextService);
  readonly #clientes = inject(ClienteService);
  readonly #empresa = inject(EmpresaContextService).empresa;
  readonly #apertura = new Apertura('PROYECTOS.ERROR_OPEN');
  readonly #relectura = new Vigencia();

  readonly viewMode = signal<'kanban' | 'form' | 'detail'>('kanban');
  /** Empty for all branches. */
  readonly filtroSucursal = signal('');
  /** Columns that the user unfolded. */
  readonly etapasExpandidas = signal<ReadonlySet<string>>(new Set());
  readonly maxPorEtapa = computed(() => this.#empresa()?.max_proyectos_por_etapa || MAXIMO_POR_ETAPA);

  readonly sucursales = misSucursales().valor;
  /** The branch that a new project is proposed for. */
  readonly sucursalPropuesta = computed(() => {
    const fija = this.#contexto.sucursalFija();
    return this.sucursales().find(({ id }) => !fija || id === fija)?.id ?? '';
  });

  /** A company without stages gets its first ones. */
  readonly #etapas = lectura({
    de: () => true,
    pide: () =>
      this.#api.getEtapas().pipe(
        switchMap((respuesta) =>
          respuesta.etapas.length
            ? of(respuesta)
            : this.#api.seedEtapas().pipe(switchMap(() => this.#api.getEtapas())),
        ),
        map(({ etapas }) => etapas),
      ),
    inicial: [],
  });
  readonly etapas = this.#etapas.valor;

  readonly #movimientos = new Movimientos({
    pide: (id, etapa) => this.#api.moverEtapa(id, etapa),
    fallo: (error) => this.avisarFalla(error, 'PROYECTOS.ERROR_SAVE'),
  });
  readonly #lista = lectura({
    de: () => (this.etapas().length ? this.filtroSucursal() : undefined),
    pide: (sucursal_id) => {
      const asentar = this.#movimientos.aPartirDeAqui();
      return this.#api.getProyectos({ sucursal_id, solo_activos: true }).pipe(
        map(({ proyectos }) => proyectos),
        tap(asentar),
        tap((proyectos) => this.#ultima.set(proyectos)),
      );
    },
    inicial: [],
  });
  /** What was read last stays in view where reading it anew fails. */
  readonly #ultima = signal<readonly Proyecto[]>([]);
  readonly proyectos = this.#movimientos.sobre(
    computed(() => (this.#lista.error() ? this.#ultima() : this.#lista.valor())),
  );
  readonly proyectosPorEtapa = computed(() => {
    const porEtapa = new Map(this.etapas().map(({ id }) => [id, [] as Proyecto[]]));
    for (const proyecto of this.proyectos()) porEtapa.get(proyecto.etapa_id)?.push(proyecto);
    return porEtapa;
  });
  readonly errorCarga = computed(() => this.#etapas.error() ?? this.#lista.error());

  /** The open project, and the id of one that is on its way. */
  readonly detalle = signal<ProyectoDetalle | null>(null);
  readonly abriendo = this.#apertura.abriendo;
  /** Whether its data are being edited. */
  readonly editandoDetalle = signal(false);
  /** A list that is only read anew stays in view. */
  readonly loading = computed(
    () =>
      this.#etapas.cargando() || (this.#lista.cargando() && !this.#lista.valor().length) || !!this.abriendo(),
  );

  readonly successMsg = pasajero<string>(AVISO_MS);

  /** Read once a form needs them. */
  readonly #conClientes = signal(false);
  readonly clientes = lectura({
    de: () => this.#conClientes() || undefined,
    pide: () => this.#clientes.getClientes().pipe(map((r) => r.clientes.filter(({ activo }) => activo))),
    inicial: [],
  }).valor;

  constructor() {
    effect(() => {
      if (this.viewMode() === 'form' || this.editandoDetalle()) this.#conClientes.set(true);
    });
    const { pendingProyectoId } = inject(ReporteNavService);
    effect(() => {
      const id = pendingProyectoId();
      if (!id) return;
      pendingProyectoId.set(null);
      untracked(() => this.openDetail({ id }));
    });
  }

  recargar(): void {
    if (this.#etapas.error()) this.#etapas.recargar();
    else this.#lista.recargar();
  }

  /** A change of a project. Whoever went back to the board before it was answered sees it there too. */
  cambio<T>(peticion: Observable<T>): Observable<T> {
    return peticion.pipe(tap(() => this.viewMode() === 'kanban' && this.recargar()));
  }

  mover(proyecto: Proyecto, etapaId: string): void {
    this.#movimientos.mover(proyecto, etapaId);
  }

  toggleEtapaExpandida(id: string): void {
    this.etapasExpandidas.update((ids) => {
      const nuevas = new Set(ids);
      if (!nuevas.delete(id)) nuevas.add(id);
      return nuevas;
    });
  }

  openCreate(): void {
    this.#mostrar('form');
  }

  backToKanban(): void {
    this.#mostrar('kanban');
    this.detalle.set(null);
    this.recargar();
  }

  openDetail({ id }: { id: string }, editar = false): void {
    this.#apertura.abrir(id, this.#api.getOneProyecto(id), ({ proyecto }) => {
      this.#relectura.nueva();
      this.detalle.set(proyecto);
      this.editandoDetalle.set(editar);
      this.viewMode.set('detail');
    });
  }

  /** A project still on its way no longer comes up. */
  #mostrar(vista: 'kanban' | 'form'): void {
    this.#apertura.olvidar();
    this.viewMode.set(vista);
  }

  /** Reads the open project again, after a change that touches more of it than the screen knows. */
  refrescar(id: string): void {
    const vigente = this.#relectura.nueva();
    this.#api.getOneProyecto(id).subscribe({
      next: ({ proyecto }) => vigente() && this.actualizar(id, () => proyecto),
      // What was changed is stored; only the rest is as old as it was.
      error: () => undefined,
    });
  }

  /** Changes the open project, unless another one is open by now. */
  actualizar(id: string, cambio: (proyecto: ProyectoDetalle) => Partial<ProyectoDetalle>): void {
    this.detalle.update((actual) => (actual?.id === id ? { ...actual, ...cambio(actual) } : actual));
  }

  avisarFalla(error: unknown, clave: string): void {
    this.#alertas.setMessageAlert(mensajeDe(error, this.#textos.instant(clave) as string), 'falla');
  }
}
