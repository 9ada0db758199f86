/*
 * Shows a project's log and sends new comments to it. The text lives in the comentario signal,
 * which the form edits; submitting runs the Envio, which posts the comment and puts the returned
 * entry at the front of the store's bitacora. The field is then emptied, unless its text has
 * changed meanwhile.
 */
import { Component, inject, input, signal } from '@angular/core';
import { FormField, FormRoot, form, maxLength } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { FechaHoraPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { ProyectoDetalle } from '../../data/proyecto';
import { ProyectosService } from '../../data/proyectos.service';
import { ProyectosStore } from '../proyectos.store';

/**
 * Keyed by plain string, so the compiler doesn't tell when a new kind of entry has no icon here;
 * tipoIcono then falls back to "info".
 */
const ICONOS: Record<string, string> = {
  cambio_etapa: 'swap_horiz',
  comentario: 'chat_bubble',
  automatico: 'info',
  archivo_subido: 'attach_file',
  venta_agregada: 'point_of_sale',
  oc_agregada: 'request_quote',
  solicitud_cliente: 'mark_email_unread',
};

/** What happened, what the team notes, and what the customer asks for. */
@Component({
  selector: 'app-bitacora-proyecto',
  imports: [
    BotonDirective,
    FechaHoraPipe,
    FormField,
    FormRoot,
    IconoComponent,
    PermisoDirective,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './bitacora-proyecto.component.html',
})
export class BitacoraProyectoComponent {
  readonly proyecto = input.required<ProyectoDetalle>();
  readonly #api = inject(ProyectosService);
  readonly #store = inject(ProyectosStore);

  protected readonly comentario = signal({ texto: '' });
  /**
   * The request carries the trimmed text, but hecho compares the text as it was typed: " Hola " is
   * sent as "Hola" and the field is cleared only if it still holds " Hola ".
   */
  protected readonly enviar = new Envio({
    pide: ({ texto }: { texto: string }, clave) =>
      this.#api.addComentario(this.proyecto().id, texto.trim(), clave),
    hecho: ({ entrada }, { texto }) => {
      this.#store.actualizar(this.proyecto().id, ({ bitacora }) => ({ bitacora: [entrada, ...bitacora] }));
      // The next one may be begun already.
      this.comentario.update((actual) => (actual.texto === texto ? { texto: '' } : actual));
    },
    fallo: 'PROYECTOS.ERROR_COMMENT',
  });
  /**
   * Stands below comentario and enviar because fields are initialised in order and it needs both.
   * The limit of 5000 counts the text before trimming.
   */
  protected readonly forma = form(this.comentario, (campos) => maxLength(campos.texto, 5000), {
    submission: this.enviar,
  });

  protected readonly tipoIcono = (tipo: string): string => ICONOS[tipo] ?? 'info';
}
