import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Lectura } from '../../../core/http/lectura';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EsqueletoComponent } from '../../../core/ui/esqueleto.component';
import { DineroPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { IconoComponent } from '../../../core/ui/icono.component';
import { VacioComponent } from '../../../core/ui/vacio.component';
import { EstadoDocumentoComponent } from './estado-documento.component';

/** Somebody who bought the product or sells it to us, with the documents behind it. */
export interface Relacion {
  clave: string;
  /** Null where there is no record to go to. */
  id: string | null;
  nombre: string;
  cuantos: number;
  monto: number;
  ultima: string;
  documentos: DocumentoRelacion[];
}
export interface DocumentoRelacion {
  clave: string;
  id: string;
  folio: string;
  created_at: string;
  estado: string;
  valor: number;
  moneda: string;
}

/** Customers or suppliers of a product; one opens to show its sales or orders. */
@Component({
  selector: 'app-relaciones-producto',
  imports: [
    AvisoComponent,
    BotonDirective,
    DineroPipe,
    EstadoDocumentoComponent,
    EsqueletoComponent,
    FechaPipe,
    IconoComponent,
    TranslatePipe,
    VacioComponent,
  ],
  templateUrl: './relaciones-producto.component.html',
  host: { class: 'block overflow-clip rounded-lg border border-borde bg-papel shadow-sm' },
})
export class RelacionesProductoComponent {
  readonly relaciones = input.required<readonly Relacion[]>();
  readonly lectura = input.required<Pick<Lectura<unknown>, 'cargando' | 'error' | 'recargar'>>();
  /** Keys of the texts: heads of the columns, the link to the record, the tooltip of a document, and nobody at all. */
  readonly textos =
    input.required<
      Record<'nombre' | 'cuantos' | 'ultima' | 'ver' | 'verDocumento' | 'vacio' | 'icono', string>
    >();
  readonly ver = output<string>();
  readonly verDocumento = output<string>();

  readonly #abiertas = signal<ReadonlySet<string>>(new Set());

  protected estaAbierta(clave: string): boolean {
    return this.#abiertas().has(clave);
  }

  protected alternar(clave: string): void {
    this.#abiertas.update((antes) => {
      const abiertas = new Set(antes);
      if (!abiertas.delete(clave)) abiertas.add(clave);
      return abiertas;
    });
  }

  protected monto(valor: number): string {
    return Number(valor).toLocaleString('es-MX', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
  }
}
