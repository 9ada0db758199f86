import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Comando } from '../../core/http/comando';
import { mensajeDe } from '../../core/http/error';
import { AuthService } from '../../core/sesion/auth.service';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CargandoComponent } from '../../core/ui/cargando.component';
import { IconoComponent } from '../../core/ui/icono.component';

/** Where the link of an invitation leads: says what joining means, and joins. */
@Component({
  selector: 'app-confirmar-empleado',
  imports: [AvisoComponent, BotonDirective, CargandoComponent, IconoComponent, RouterLink],
  templateUrl: './confirmar-empleado.component.html',
})
export class ConfirmarEmpleadoComponent {
  readonly #auth = inject(AuthService);
  readonly #id = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';

  protected readonly viewState = signal<'loading' | 'not_found' | 'ok' | 'done'>('loading');
  protected readonly empresaNombre = signal('');
  protected readonly correo = signal('');
  protected readonly motivo = signal('');
  protected readonly doneMessage = signal('');
  protected readonly comando = new Comando();

  constructor() {
    if (!this.#id) {
      this.viewState.set('not_found');
      return;
    }
    this.#auth.invitacionEmpleado(this.#id).subscribe({
      next: ({ valido, message, empresaNombre, correo }) => {
        if (!valido) {
          this.#rechazar(message || 'Este enlace no es válido.');
          return;
        }
        this.empresaNombre.set(empresaNombre || 'la empresa');
        this.correo.set(correo ?? '');
        this.viewState.set('ok');
      },
      error: () => this.#rechazar('Este enlace no es válido.'),
    });
  }

  protected aceptar(): void {
    this.comando
      .correr(() => this.#auth.confirmarEmpleado(this.#id))
      .subscribe({
        next: ({ message }) => {
          this.doneMessage.set(message);
          this.viewState.set('done');
        },
        error: (error: unknown) =>
          this.#rechazar(mensajeDe(error, 'No se pudo confirmar, intenta de nuevo.')),
      });
  }

  #rechazar(motivo: string): void {
    this.motivo.set(motivo);
    this.viewState.set('not_found');
  }
}
