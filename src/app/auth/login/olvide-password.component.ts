import type { ElementRef } from '@angular/core';
import {
  Component,
  afterRenderEffect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { mensajeDe } from '../../core/http/error';
import { Comando } from '../../core/http/comando';
import { AuthService } from '../../core/sesion/auth.service';
import { BotonDirective } from '../../core/ui/boton.directive';
import { RotuloComponent } from '../../core/ui/rotulo.component';
import { DialogoComponent } from '../../core/ui/dialogo.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { PASSWORD_MIN } from '../data/password';

/** Gives a new password to whoever can read the account's mail. Never tells whether a user exists. */
@Component({
  selector: 'app-olvide-password',
  imports: [BotonDirective, RotuloComponent, DialogoComponent, IconoComponent],
  templateUrl: './olvide-password.component.html',
})
export class OlvidePasswordComponent {
  readonly #auth = inject(AuthService);
  readonly #textos = inject(TranslateService);
  readonly #comando = new Comando();

  readonly usuario = input('');
  readonly cerrar = output();

  protected readonly paso = signal<'solicitar' | 'confirmar' | 'listo'>('solicitar');
  protected readonly nombreUsuario = linkedSignal(() => this.usuario());
  protected readonly error = signal('');
  protected readonly enviando = this.#comando.ocupado;
  /** Where a new step begins for the keyboard. */
  protected readonly foco = viewChild<ElementRef<HTMLElement>>('foco');

  constructor() {
    afterRenderEffect(() => this.foco()?.nativeElement.focus());
  }

  protected solicitarCodigoOlvide(): void {
    const usuario = this.nombreUsuario().trim();
    if (!usuario || this.enviando()) return;
    const seguir = () => this.paso.set('confirmar');
    this.#comando.correr(() => this.#auth.olvidePassword(usuario)).subscribe({ next: seguir, error: seguir });
  }

  protected enviarNuevaPassword(codigo: string, nueva: string, repetida: string): void {
    if (this.enviando()) return;
    this.error.set(
      !codigo.trim()
        ? 'Ingresa el código que te enviamos'
        : nueva.length < PASSWORD_MIN
          ? 'La contraseña debe tener al menos 6 caracteres'
          : nueva !== repetida
            ? 'Las contraseñas no coinciden'
            : '',
    );
    if (this.error()) return;
    this.#comando
      .correr(() => this.#auth.confirmarResetPassword(this.nombreUsuario().trim(), codigo.trim(), nueva))
      .subscribe({
        next: ({ verified, message }) => {
          if (verified) this.paso.set('listo');
          else this.error.set(this.#traducido(message || 'Código inválido'));
        },
        error: (error: unknown) =>
          this.error.set(this.#traducido(mensajeDe(error, 'No se pudo restablecer la contraseña'))),
      });
  }

  /** The server answers with a sentence or with the key of one. */
  #traducido(mensaje: string): string {
    return mensaje.startsWith('VALIDATION.') ? (this.#textos.instant(mensaje) as string) : mensaje;
  }
}
