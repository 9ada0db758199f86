import { Component, booleanAttribute, input, output } from '@angular/core';
import { FormRoot } from '@angular/forms/signals';
import type { FieldTree } from '@angular/forms/signals';
import type { Envio } from '../http/envio';
import { DialogoComponent } from './dialogo.component';
import { idUnico } from './id';
import { PieFormaComponent } from './pie-forma.component';

/**
 * A dialog, or side panel, that is one form. It sends the form, shows the refusal, stays open while it is sent, and a
 * press beside it loses nothing typed. The host closes it from `hecho`:
 *
 *     <app-dialogo-forma titulo="Nuevo cliente" [campos]="forma" [envio]="guardar" (cerrar)="cerrar.emit()">
 *       <app-campo etiqueta="Nombre"><input class="entrada" [formField]="forma.nombre" /></app-campo>
 *     </app-dialogo-forma>
 */
@Component({
  selector: 'app-dialogo-forma',
  imports: [DialogoComponent, FormRoot, PieFormaComponent],
  template: `
    <app-dialogo
      [titulo]="titulo()"
      [subtitulo]="subtitulo()"
      [antetitulo]="antetitulo()"
      [icono]="icono()"
      [color]="color()"
      [tamano]="tamano()"
      [forma]="forma()"
      [cerrable]="!envio().ocupado()"
      [fondoCierra]="!campos()().dirty()"
      (cerrar)="cerrar.emit()"
    >
      <ng-content select="[antes]" ngProjectAs="[antes]" />
      <ng-content select="[cabecera]" ngProjectAs="[cabecera]" />
      <form class="grid gap-4" [id]="id" [formRoot]="campos()"><ng-content /></form>
      <app-pie-forma
        pie
        [formulario]="id"
        [envio]="envio()"
        [accion]="accion()"
        [regreso]="regreso()"
        [peligro]="peligro()"
        [disabled]="disabled()"
        (cancelar)="cerrar.emit()"
      >
        <ng-content select="[pie]" />
      </app-pie-forma>
    </app-dialogo>
  `,
})
export class DialogoFormaComponent {
  readonly titulo = input.required<string>();
  readonly subtitulo = input('');
  readonly antetitulo = input('');
  readonly icono = input('');
  readonly color = input<string>();
  readonly tamano = input<'sm' | 'md' | 'lg' | 'xl'>('md');
  readonly forma = input<'centro' | 'lateral'>('centro');
  readonly campos = input.required<FieldTree<unknown>>();
  readonly envio = input.required<Pick<Envio<never>, 'error' | 'ocupado'>>();
  /** What the button does; "Guardar" unless it is named. */
  readonly accion = input('');
  /** What the other button says; "Cancelar" unless it is named. */
  readonly regreso = input('');
  readonly peligro = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly cerrar = output();

  protected readonly id = idUnico('formulario');
}
