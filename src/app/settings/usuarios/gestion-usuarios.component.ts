import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, forkJoin, map, of } from 'rxjs';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { AuthService } from '../../core/sesion/auth.service';
import { ZonaHorariaService } from '../../core/sucursal/zona-horaria.service';
import type { ZonaHoraria } from '../../core/sucursal/zona-horaria.service';
import { AccionComponent } from '../../core/ui/accion.component';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BarraListaComponent } from '../../core/ui/barra-lista.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { InicialesComponent } from '../../core/ui/iniciales.component';
import { listaLocal } from '../../core/ui/lista';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { RenglonComponent } from '../../core/ui/renglon.component';
import { CeldaDirective, TarjetaDirective } from '../../core/ui/tabla-plantillas';
import type { Columna } from '../../core/ui/tabla-plantillas';
import { TablaComponent } from '../../core/ui/tabla.component';
import type { UsuarioGestion } from '../data/usuario-gestion';
import { UsuariosService } from '../data/usuarios.service';
import { TOTAL_PERMISOS } from '../permisos/modulos-visibles';
import { PanelUsuarioComponent } from './panel-usuario.component';

/** The users tab: the company's collaborators, and the panel that creates or edits one. */
@Component({
  selector: 'app-gestion-usuarios',
  imports: [
    AccionComponent,
    AvisoComponent,
    BarraListaComponent,
    BotonDirective,
    CeldaDirective,
    EtiquetaComponent,
    IconoComponent,
    InicialesComponent,
    NgTemplateOutlet,
    PageHeaderComponent,
    PanelUsuarioComponent,
    PermisoDirective,
    RenglonComponent,
    TablaComponent,
    TarjetaDirective,
    TranslatePipe,
  ],
  templateUrl: './gestion-usuarios.component.html',
})
export class GestionUsuariosComponent {
  readonly #auth = inject(AuthService);
  readonly #zonas = inject(ZonaHorariaService);
  readonly #textos = inject(TranslateService);
  protected readonly store = inject(UsuariosService);
  protected readonly totalPermisos = TOTAL_PERMISOS;

  readonly panelMode = signal<'cerrado' | 'nuevo' | 'editar'>('cerrado');
  readonly #editado = signal('');
  /** As the list has him now. */
  readonly usuarioEditar = computed(() => this.store.getUsuario(this.#editado()) ?? null);

  protected readonly carga = lectura({
    de: () => true,
    pide: () => this.store.fetchUsers().pipe(map(() => true)),
    inicial: false,
  });
  protected readonly lista = listaLocal<UsuarioGestion>(
    {
      valor: this.store.usuarios,
      cargando: this.carga.cargando,
      // A list that came once stays; that it is an old one is said above it.
      error: computed(() => (this.store.usuarios().length ? null : this.carga.error())),
      recargar: () => this.carga.recargar(),
    },
    { texto: ({ nombre_usuario, correo }) => [nombre_usuario, correo], porPagina: 5 },
  );
  protected readonly columnas: readonly Columna<UsuarioGestion>[] = [
    { id: 'usuario', titulo: this.#texto('COL_USUARIO') },
    { id: 'correo', titulo: this.#texto('COL_CORREO'), flexible: true, desde: 640 },
    { id: 'permisos', titulo: this.#texto('COL_PERMISOS') },
    { id: 'estado', titulo: this.#texto('COL_ESTADO') },
    { id: 'acciones', titulo: '', fija: 'fin' },
  ];
  protected readonly inactivo = ({ activo }: UsuarioGestion): boolean => !activo;

  protected readonly ajustes = lectura<true, { zonas: ZonaHoraria[]; zonaEmpresa: string }>({
    de: () => true,
    pide: () =>
      forkJoin({
        zonas: this.#zonas.getZonaHoraria().pipe(catchError(() => of([]))),
        zonaEmpresa: this.#auth.getOneUser(sessionStorage.getItem('idUser') ?? '').pipe(
          map(({ user }) => user.zona_horaria),
          catchError(() => of('')),
        ),
      }),
    inicial: { zonas: [], zonaEmpresa: '' },
  });

  protected readonly alternado = new Envio({
    pide: ({ id }: UsuarioGestion) => this.store.toggleActivo(id),
    alerta: true,
  });

  abrirNuevo(): void {
    this.#editado.set('');
    this.panelMode.set('nuevo');
  }

  abrirEditar({ id }: UsuarioGestion): void {
    this.#editado.set(id);
    this.panelMode.set('editar');
  }

  cerrarPanel(): void {
    this.panelMode.set('cerrado');
  }

  #texto(clave: string): string {
    return this.#textos.instant(`CONFIGURACION.USUARIOS.${clave}`) as string;
  }
}
