/*
 * Shows the notes on a customer as cards, under a form for a new one. Draft, list and sending all
 * live in the Comentarios object passed in, so the component can be destroyed and made again
 * without losing them. Each keystroke is written to its texto signal, and submitting calls agregar
 * after preventDefault, without which the browser would reload the page. The form and the delete
 * buttons appear according to separate permissions.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AccionComponent } from '../../../core/ui/accion.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { FechaHoraPipe } from '../../../core/ui/formatos.pipes';
import { TABLA } from '../../../core/ui/tabla';
import type { Comentarios } from './comentarios';

/** Notes of the team on a customer, the newest first. */
@Component({
  selector: 'app-comentarios-cliente',
  imports: [AccionComponent, BotonDirective, FechaHoraPipe, PermisoDirective, TABLA, TranslatePipe],
  template: `
    @let c = comentarios();
    <form
      *appPermiso="'cli.comentario.agregar'"
      class="mb-4 flex items-end gap-2"
      (submit)="$event.preventDefault(); c.agregar()"
    >
      <textarea
        #nota
        class="entrada min-h-16"
        rows="2"
        maxlength="5000"
        [placeholder]="'CLIENTES.COMENTARIO' | translate"
        [attr.aria-label]="'CLIENTES.COMENTARIO' | translate"
        [value]="c.texto()"
        (input)="c.texto.set(nota.value)"
      ></textarea>
      <button type="submit" appBoton [ocupado]="c.alta.ocupado()" [disabled]="!c.texto().trim()">
        {{ 'CLIENTES.AGREGAR' | translate }}
      </button>
    </form>
    @let filas = c.lectura.valor();
    <app-tabla
      siempreTarjetas
      [titulo]="titulo"
      [filas]="filas"
      [cargando]="c.lectura.cargando()"
      [error]="c.lectura.error()"
      [columnas]="[]"
      [vacio]="vacio"
      (reintentar)="c.lectura.recargar()"
    >
      <ng-template appTarjeta [de]="filas" let-comentario>
        <p class="text-sm wrap-anywhere whitespace-pre-line">{{ comentario.texto }}</p>
        <p class="text-[0.8125rem] text-tinta-suave">
          {{ comentario.autor_nombre ?? ('CLIENTES.SISTEMA' | translate) }} ·
          {{ comentario.created_at | fechaHora }}
        </p>
      </ng-template>
      <ng-template appCelda="acciones" [de]="filas" let-comentario>
        <button
          *appPermiso="'cli.comentario.eliminar'"
          appAccion
          icono="delete"
          tono="peligro"
          [texto]="'CLIENTES.QUITAR_COMENTARIO' | translate"
          (click)="c.eliminar(comentario)"
        ></button>
      </ng-template>
    </app-tabla>
  `,
  host: { class: 'block max-w-3xl' },
})
export class ComentariosClienteComponent {
  readonly #textos = inject(TranslateService);
  /**
   * The parent owns it. The submit button is disabled while its text is blank after trimming, the
   * same test that agregar makes again before sending.
   */
  readonly comentarios = input.required<Comentarios>();

  /**
   * Read once at construction, so it stays in the language of that moment.
   */
  protected readonly titulo = this.#textos.instant('CLIENTES.PESTANA.comentarios') as string;
  /**
   * What the table shows in place of rows when there are no notes. A note without an author's name
   * is signed with the system's label instead.
   */
  protected readonly vacio = {
    icono: 'comment',
    titulo: this.#textos.instant('CLIENTES.SIN_COMENTARIOS') as string,
  };
}
