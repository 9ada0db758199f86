import { maxLength, min, required, validate } from '@angular/forms/signals';
import type { SchemaPath } from '@angular/forms/signals';

/** What a project must have, whether it is made or changed. */
export function reglasProyecto(campos: {
  nombre: SchemaPath<string>;
  fecha_inicio: SchemaPath<string>;
  precio_total: SchemaPath<number | null>;
}): void {
  validate(campos.nombre, ({ value }) =>
    value().trim() ? null : { kind: 'required', message: 'PROYECTOS.ERROR_NAME' },
  );
  maxLength(campos.nombre, 200);
  required(campos.fecha_inicio);
  min(campos.precio_total, 0);
}
