import type { ElementRef } from '@angular/core';
import {
  Component,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { LoadingCurtainService } from '../../core/avisos/loading-curtain.service';
import { estadoDe, mensajeDe } from '../../core/http/error';
import { AuthService } from '../../core/sesion/auth.service';
import type { RespuestaVerificar2fa } from '../../core/sesion/usuario';
import { BotonDirective } from '../../core/ui/boton.directive';
import { RotuloComponent } from '../../core/ui/rotulo.component';

export interface Desafio2fa {
  idUsuario: string;
  nombreUsuario: string;
  recordar: boolean;
}

/** The operator's second step: a code sent by e-mail. */
@Component({
  selector: 'app-codigo-2fa',
  imports: [BotonDirective, RotuloComponent],
  template: `
    <form class="grid gap-5" novalidate (submit)="$event.preventDefault(); confirmar2fa()">
      <p>
        Enviamos un código de acceso al correo de <b>{{ desafio().nombreUsuario }}</b>. Expira en 10 minutos.
      </p>
      <app-rotulo etiqueta="Código de acceso" [error]="error2fa()">
        <input
          #codigo
          class="entrada text-center text-xl tracking-[0.35em]"
          inputmode="numeric"
          autocomplete="one-time-code"
          maxlength="6"
          placeholder="000000"
          [value]="codigo2fa()"
          (input)="codigo2fa.set(codigo.value)"
        />
      </app-rotulo>
      <div class="grid grid-cols-2 gap-3">
        <button type="button" appBoton="secundario" (click)="cancelar.emit()">Cancelar</button>
        <!-- Never disabled for want of a code: Enter right after the last digit would find it so. -->
        <button type="submit" appBoton [ocupado]="validAuthLoading()">Entrar</button>
      </div>
    </form>
  `,
})
export class Codigo2faComponent {
  readonly #auth = inject(AuthService);
  readonly #cortina = inject(LoadingCurtainService);

  readonly desafio = input.required<Desafio2fa>();
  readonly cancelar = output();

  protected readonly codigo = viewChild.required<ElementRef<HTMLInputElement>>('codigo');
  protected readonly codigo2fa = signal('');
  protected readonly error2fa = signal('');
  readonly #enCurso = signal(false);
  protected readonly validAuthLoading = computed(() => this.#enCurso() && this.#cortina.phase() === 'in');

  constructor() {
    afterNextRender(() => this.codigo().nativeElement.focus());
  }

  protected confirmar2fa(): void {
    const code = this.codigo2fa().trim();
    if (!code || this.validAuthLoading()) return;
    this.error2fa.set('');
    this.#enCurso.set(true);
    this.#cortina.show();
    this.#auth.verificar2fa(this.desafio().idUsuario, code).subscribe({
      next: (respuesta) => this.#entrar(respuesta),
      error: (error: unknown) => {
        this.#rechazar(
          estadoDe(error) === 429
            ? mensajeDe(error, 'Demasiados intentos, espera unos minutos')
            : 'No se pudo verificar el código',
        );
      },
    });
  }

  #entrar({
    verified,
    token,
    message,
    user = '',
    onboarding_step = 'COMPLETED',
    ...resto
  }: RespuestaVerificar2fa): void {
    if (!verified || !token) {
      this.#rechazar(message || 'Código inválido');
      return;
    }
    this.#auth.storeSession({ ...resto, token, user, onboarding_step }, this.desafio().recordar);
    this.#auth.irAConsola();
  }

  #rechazar(texto: string): void {
    this.error2fa.set(texto);
    this.#enCurso.set(false);
    this.#cortina.hide();
  }
}
