import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, map, of, switchMap } from 'rxjs';
import { LADAS } from '../../auth/data/ladas';
import { Envio } from '../../core/http/envio';
import { MisPermisosService } from '../../core/permisos/mis-permisos.service';
import type { ZonaHoraria } from '../../core/sucursal/zona-horaria.service';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { DialogoComponent } from '../../core/ui/dialogo.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { InicialesComponent } from '../../core/ui/iniciales.component';
import { InterruptorComponent } from '../../core/ui/interruptor.component';
import { PestanasComponent } from '../../core/ui/pestanas.component';
import { PieFormaComponent } from '../../core/ui/pie-forma.component';
import { VerPasswordComponent } from '../../core/ui/ver-password.component';
import type { UsuarioGestion } from '../data/usuario-gestion';
import { UsuariosService } from '../data/usuarios.service';
import { EditorPermisosComponent } from '../permisos/editor-permisos.component';
import { AccesoSucursalesStore } from './acceso-sucursales.store';
import { lineasDe } from './errores';
import { formaDe, formaVacia, reglasUsuario } from './forma-usuario';
import type { FormaUsuario } from './forma-usuario';
import { SucursalesUsuarioComponent } from './sucursales-usuario.component';

type PanelTab = 'datos' | 'permisos' | 'sucursales';

/** One collaborator at the side of the list: new with name and password, then his data, permissions and branches. */
@Component({
  selector: 'app-panel-usuario',
  imports: [
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    DialogoComponent,
    EditorPermisosComponent,
    FormField,
    FormRoot,
    IconoComponent,
    InicialesComponent,
    InterruptorComponent,
    PestanasComponent,
    PieFormaComponent,
    SucursalesUsuarioComponent,
    TranslatePipe,
    VerPasswordComponent,
  ],
  providers: [AccesoSucursalesStore],
  templateUrl: './panel-usuario.component.html',
})
export class PanelUsuarioComponent {
  readonly #usuarios = inject(UsuariosService);
  readonly #permisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);
  protected readonly acceso = inject(AccesoSucursalesStore);

  /** Null for a new one. */
  readonly usuario = input.required<UsuarioGestion | null>();
  readonly zonas = input<readonly ZonaHoraria[]>([]);
  /** The signed-in user's own, which a new one starts with. */
  readonly zonaEmpresa = input('');
  readonly creado = output<UsuarioGestion>();
  readonly toggleActivo = output<UsuarioGestion>();
  readonly cerrar = output();

  protected readonly LADAS = LADAS;
  readonly panelTab = signal<PanelTab>('datos');
  readonly apiErrors = signal<string[]>([]);
  readonly pendienteMessage = signal<string | null>(null);

  readonly #id = computed(() => this.usuario()?.id);
  protected readonly tabs = computed(() => {
    const deshabilitada = !this.usuario();
    return [
      { id: 'datos' },
      { id: 'permisos', permiso: 'perm.usuarios.asignar', deshabilitada },
      { id: 'sucursales', permiso: 'suc.asignar_usuarios', deshabilitada },
    ]
      .filter(({ permiso }) => !permiso || this.#permisos.hasPermiso(permiso))
      .map((tab) => ({
        ...tab,
        titulo: this.#textos.instant(`CONFIGURACION.USUARIOS.TAB_${tab.id.toUpperCase()}`) as string,
      }));
  });
  protected readonly asigna = computed(() => this.#permisos.hasPermiso('perm.usuarios.asignar'));

  protected readonly guardado = new Envio({
    pide: (datos: FormaUsuario, clave) => {
      this.pendienteMessage.set(null);
      const id = this.#id();
      return id ? this.#usuarios.updateUserData(id, datos) : this.#crear(datos, clave);
    },
    hecho: (respuesta, { nombre_usuario }) => {
      if (!this.usuario()) this.#seguirCon(nombre_usuario);
      else if (respuesta.pendiente) this.pendienteMessage.set(respuesta.message ?? '');
      else this.cerrar.emit();
    },
    rechazo: (error) => this.apiErrors.set(lineasDe(error)),
  });
  /** The refusal stands under the form, line by line. */
  protected readonly pie = { ocupado: this.guardado.ocupado, error: signal('') };

  readonly #datos = linkedSignal<string | undefined, FormaUsuario>({
    source: this.#id,
    computation: () =>
      untracked(() => {
        const usuario = this.usuario();
        return usuario ? formaDe(usuario) : formaVacia(this.zonaEmpresa());
      }),
  });
  protected readonly forma = form(
    this.#datos,
    reglasUsuario(() => !this.usuario()),
    { submission: this.guardado },
  );
  /** Said while it is typed, not only afterwards. */
  protected readonly noCoinciden = computed(() =>
    this.forma
      .password2()
      .errors()
      .some(({ kind }) => kind === 'distinta'),
  );
  protected readonly sucio = computed(() => this.forma().dirty() || this.acceso.cambiadas());

  constructor() {
    effect(() => this.acceso.usuarioId.set(this.#id()));
    // The zone may be known only after the panel was opened.
    effect(() => {
      const zona = this.zonaEmpresa();
      if (zona && !this.usuario() && !untracked(this.#datos).zona_horaria)
        this.#datos.update((datos) => ({ ...datos, zona_horaria: zona }));
    });
    // What was refused no longer counts once something else is typed.
    effect(() => {
      this.#datos();
      this.apiErrors.set([]);
    });
  }

  #crear({ nombre_usuario, password, zona_horaria }: FormaUsuario, clave: string) {
    const yo = sessionStorage.getItem('idUser') ?? '';
    return this.#usuarios.createUser({ nombre_usuario, password, zona_horaria }, yo, clave).pipe(
      switchMap(() => this.#usuarios.fetchUsers().pipe(catchError(() => of(undefined)))),
      map((): { pendiente?: boolean; message?: string } => ({})),
    );
  }

  /** The new one's permissions come next; whoever isn't found in the list is left to it. */
  #seguirCon(nombre: string): void {
    const nuevo = this.#usuarios.usuarios().find(({ nombre_usuario }) => nombre_usuario === nombre);
    if (!nuevo) return this.cerrar.emit();
    this.forma().reset();
    this.panelTab.set(this.asigna() ? 'permisos' : 'datos');
    this.creado.emit(nuevo);
  }
}
