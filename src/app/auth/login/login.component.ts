import { Component, computed, inject, signal, viewChild } from '@angular/core';
import type { OnInit } from '@angular/core';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { API_BASE_URL, DEMO_PASSWORD, DEMO_USUARIO } from '../../../settings';
import { AlertService } from '../../core/avisos/alert.service';
import { AperturaFallidaComponent } from '../../core/avisos/apertura-fallida.component';
import { LoadingCurtainService } from '../../core/avisos/loading-curtain.service';
import { estadoDe } from '../../core/http/error';
import { AuthService } from '../../core/sesion/auth.service';
import { marcarIdaAGoogle } from '../../core/sesion/marca-google';
import type { RespuestaLogin } from '../../core/sesion/usuario';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import { SucursalPickerComponent } from '../../core/sucursal/sucursal-picker.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { RotuloComponent } from '../../core/ui/rotulo.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { TerminosModalComponent } from '../terminos-modal/terminos-modal.component';
import { VerPasswordComponent } from '../../core/ui/ver-password.component';
import { CarruselComponent } from './carrusel.component';
import { Codigo2faComponent } from './codigo-2fa.component';
import type { Desafio2fa } from './codigo-2fa.component';
import { OlvidePasswordComponent } from './olvide-password.component';

const ERRORES_GOOGLE: Partial<Record<string, string>> = {
  cancelado: 'Cancelaste el inicio de sesión con Google.',
  correo_no_verificado: 'Tu cuenta de Google no tiene el correo verificado.',
  correo_ya_vinculado: 'Este correo de Google ya está vinculado a otra cuenta.',
  correo_pendiente_verificar:
    'Ya existe una cuenta pendiente con este correo — complétala o contacta soporte.',
};

const ERRORES_LOGIN: Partial<Record<number, string>> = {
  401: 'ALERTS.AUTH.LOGIN_WRONG_CREDENTIALS',
  429: 'ALERTS.AUTH.LOGIN_TOO_MANY_ATTEMPTS',
};

/** The staff's way in. The session itself, and where it leads, belong to `AuthService`. */
@Component({
  selector: 'app-login',
  imports: [
    AperturaFallidaComponent,
    BotonDirective,
    RotuloComponent,
    CarruselComponent,
    Codigo2faComponent,
    IconoComponent,
    OlvidePasswordComponent,
    RouterLink,
    SucursalPickerComponent,
    TerminosModalComponent,
    TranslatePipe,
    VerPasswordComponent,
  ],
  templateUrl: './login.component.html',
  styleUrl: './login.component.css',
})
export class LoginComponent implements OnInit {
  readonly #auth = inject(AuthService);
  readonly #alertas = inject(AlertService);
  readonly #cortina = inject(LoadingCurtainService);
  readonly #textos = inject(TranslateService);
  readonly #router = inject(Router);
  readonly #parametros = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly sucursales = inject(SucursalContextService);
  protected readonly terminos = viewChild.required(TerminosModalComponent);

  protected readonly googleLoginUrl = `${API_BASE_URL}auth/google`;
  protected readonly marcarIdaAGoogle = marcarIdaAGoogle;
  protected readonly hayDemo = DEMO_USUARIO !== '' && DEMO_PASSWORD !== '';

  protected readonly usuario = signal('');
  protected readonly password = signal('');
  /** Empty fields are pointed out once a sign-in was tried. */
  protected readonly intentado = signal(false);
  /** Why the last try failed, when it was for what was typed: it stands under the password until that changes. */
  protected readonly rechazo = signal('');
  protected readonly desafio = signal<Desafio2fa | null>(null);
  protected readonly olvidePasswordOpen = signal(false);
  readonly #enCurso = signal(false);
  /** Nothing is sent again until an attempt fails or, when it succeeds, the curtain over the way in has left. */
  protected readonly validAuthLoading = computed(() => this.#enCurso() && this.#cortina.phase() === 'in');

  constructor() {
    this.#auth.restaurarSesion().subscribe();
  }

  ngOnInit(): void {
    const errorGoogle = this.#parametros.get('google_error');
    const demo = this.#parametros.get('demo') === '1';
    if (errorGoogle) {
      this.#alertas.setMessageAlert(
        ERRORES_GOOGLE[errorGoogle] ?? 'No se pudo iniciar sesión con Google. Intenta de nuevo.',
        'falla',
      );
    }
    if (errorGoogle || demo) void this.#router.navigate(['/login'], { replaceUrl: true });
    if (demo && this.hayDemo) this.loginDemo();
  }

  protected loggear(recordar: boolean): void {
    this.intentado.set(true);
    const credenciales = { nombre_usuario: this.usuario(), password: this.password() };
    if (!credenciales.nombre_usuario || !credenciales.password || this.validAuthLoading()) return;
    this.#enCurso.set(true);
    this.#cortina.show();
    // Not by way of a shared helper: a file of its own would cost this first screen a round trip.
    globalThis.talvexAdelantar?.('dashboard', localStorage.getItem('menu_option') ?? 'inicio');
    this.#auth.login(credenciales).subscribe({
      next: (respuesta) => this.#entrar(respuesta, recordar),
      error: (error: unknown) => {
        this.#enCurso.set(false);
        this.#cortina.hide();
        const motivo = ERRORES_LOGIN[estadoDe(error)] ?? 'ALERTS.AUTH.LOGIN_SERVER_ERROR';
        if (estadoDe(error) === 401) this.rechazo.set(motivo);
        this.#alertas.setMessageAlert(this.#textos.instant(motivo) as string, 'falla');
      },
    });
  }

  protected loginDemo(): void {
    this.usuario.set(DEMO_USUARIO);
    this.password.set(DEMO_PASSWORD);
    this.loggear(false);
  }

  protected elegirSucursal(id: string): void {
    this.#auth.elegirSucursal(id);
  }

  #entrar(respuesta: RespuestaLogin, recordar: boolean): void {
    if (respuesta.requiere_2fa) {
      const { id_usuario: idUsuario = '', nombre_usuario: nombreUsuario = '' } = respuesta;
      this.desafio.set({ idUsuario, nombreUsuario, recordar });
      this.#enCurso.set(false);
      this.#cortina.hide();
    } else if (respuesta.es_superadmin) {
      this.#auth.storeSession(respuesta, recordar);
      this.#auth.irAConsola();
    } else {
      this.#auth.completeLogin(respuesta, recordar);
    }
  }
}
