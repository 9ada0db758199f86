import { Directive, TemplateRef, inject, input } from '@angular/core';

export interface Columna<T> {
  id: string;
  titulo: string;
  /** What the cell shows where no template is given; the field named like the column when absent. */
  valor?: (fila: T) => unknown;
  /** Figures stand at the end of their column. */
  alineacion?: 'fin';
  ordenable?: boolean;
  /** Takes the room that is left and cuts its text; every other column is as wide as its content. */
  flexible?: boolean;
  /** Stays in view while the columns between scroll sideways. */
  fija?: 'inicio' | 'fin';
  /** Px that the table needs for this column to be shown. */
  desde?: number;
}

interface ContextoFila<T> {
  $implicit: T;
}

/** The cell of one column, or with `appCelda="acciones"` the row's actions. `[de]="filas"` gives `let-fila` its type. */
@Directive({ selector: 'ng-template[appCelda]' })
export class CeldaDirective<T> {
  readonly appCelda = input.required<string>();
  readonly de = input<readonly T[]>();
  readonly plantilla = inject<TemplateRef<ContextoFila<T>>>(TemplateRef);

  static ngTemplateContextGuard<T>(_: CeldaDirective<T>, contexto: unknown): contexto is ContextoFila<T> {
    return !!contexto;
  }
}

/** What stands in the head of one column, in place of its title. */
@Directive({ selector: 'ng-template[appEncabezado]' })
export class EncabezadoDirective {
  readonly appEncabezado = input.required<string>();
  readonly plantilla = inject<TemplateRef<unknown>>(TemplateRef);
}

/** A row on a phone, best an `app-renglon`. `[de]="filas"` gives `let-fila` its type. */
@Directive({ selector: 'ng-template[appTarjeta]' })
export class TarjetaDirective<T> {
  readonly de = input<readonly T[]>();
  readonly plantilla = inject<TemplateRef<ContextoFila<T>>>(TemplateRef);

  static ngTemplateContextGuard<T>(_: TarjetaDirective<T>, contexto: unknown): contexto is ContextoFila<T> {
    return !!contexto;
  }
}
