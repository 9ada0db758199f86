import { Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AlertService } from '../../core/avisos/alert.service';
import { mensajeDe } from '../../core/http/error';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { AccionComponent } from '../../core/ui/accion.component';
import { inicialesDe } from '../../core/ui/texto';
import { PacienteService } from '../../nutrition/data/paciente.service';
import type { Cliente } from '../data/cliente';
import { ClientesStore } from './clientes.store';

/** The patients of a nutrition practice, by their faces. */
@Component({
  selector: 'app-pacientes-tarjetas',
  imports: [AccionComponent, EtiquetaComponent, IconoComponent, PermisoDirective, TranslatePipe],
  templateUrl: './pacientes-tarjetas.component.html',
})
export class PacientesTarjetasComponent {
  protected readonly store = inject(ClientesStore);
  readonly #pacientes = inject(PacienteService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);

  protected readonly subiendo = signal<ReadonlySet<string>>(new Set());
  protected readonly iniciales = (nombre: string): string => inicialesDe(nombre) || '?';

  protected onFotoSeleccionada({ id }: Cliente, entrada: HTMLInputElement): void {
    const archivo = entrada.files?.[0];
    // The same picture may be chosen again.
    entrada.value = '';
    if (!archivo) return;
    this.#marcar(id, true);
    this.#pacientes.subirFoto(id, archivo).subscribe({
      next: ({ respuesta }) => respuesta && this.#cambiarFoto(id, respuesta.cliente.foto_url),
      error: (error: unknown) => {
        this.#marcar(id, false);
        const fallo = this.#textos.instant('CLIENTES.ERROR_FOTO') as string;
        this.#alertas.setMessageAlert(mensajeDe(error, fallo), 'falla');
      },
      complete: () => this.#marcar(id, false),
    });
  }

  #cambiarFoto(id: string, foto_url?: string): void {
    this.store.clientes.valor.update((todos) =>
      todos.map((uno) => (uno.id === id ? { ...uno, foto_url } : uno)),
    );
  }

  #marcar(id: string, sube: boolean): void {
    this.subiendo.update((ids) => new Set(sube ? [...ids, id] : [...ids].filter((otro) => otro !== id)));
  }
}
