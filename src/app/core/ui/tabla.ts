import { AccionComponent } from './accion.component';
import { AccionesFilaComponent } from './acciones-fila.component';
import { BarraListaComponent } from './barra-lista.component';
import { RenglonComponent } from './renglon.component';
import { TablaComponent } from './tabla.component';
import { CeldaDirective, EncabezadoDirective, TarjetaDirective } from './tabla-plantillas';

export type { Columna } from './tabla-plantillas';

/** All that a list of records is drawn with, for a component's `imports`. */
export const TABLA = [
  TablaComponent,
  CeldaDirective,
  EncabezadoDirective,
  TarjetaDirective,
  RenglonComponent,
  BarraListaComponent,
  AccionesFilaComponent,
  AccionComponent,
] as const;
