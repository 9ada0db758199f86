import { DecimalPipe, NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormField, FormRoot, form } from '@angular/forms/signals';
import type { FieldTree } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of } from 'rxjs';
import { Envio } from '../../core/http/envio';
import { esUnidadEntera } from '../../core/referencias/catalogos';
import type { UnidadMedida } from '../../core/referencias/catalogos';
import { CatalogosService } from '../../core/referencias/catalogos.service';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { DialogoComponent } from '../../core/ui/dialogo.component';
import { IconoComponent } from '../../core/ui/icono.component';
import { NumeroEntradaComponent } from '../../core/ui/numero-entrada.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import type { LineaOrdenCompra, OrdenConLineas, Recepcion } from '../data/orden-compra';
import { OrdenCompraService } from '../data/orden-compra.service';
import { OrdenCompraStore } from './orden-compra.store';
import { pendiente } from './orden-reglas';

/** What arrives now of each line, by its id. */
type Llega = Record<string, number | null>;

const entregasDe = (llega: Llega): Recepcion[] =>
  Object.entries(llega).flatMap(([linea_id, cantidad]) =>
    cantidad && cantidad > 0 ? [{ linea_id, cantidad_nueva: cantidad }] : [],
  );

/** Takes down what arrived of an order, product by product. */
@Component({
  selector: 'app-recepcion',
  imports: [
    BotonDirective,
    CampoComponent,
    DecimalPipe,
    DialogoComponent,
    FormField,
    FormRoot,
    IconoComponent,
    NgTemplateOutlet,
    NumeroEntradaComponent,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './recepcion.component.html',
})
export class RecepcionComponent {
  readonly #api = inject(OrdenCompraService);
  readonly #store = inject(OrdenCompraStore);
  readonly orden = input.required<OrdenConLineas>();
  readonly cerrar = output();

  protected readonly pendiente = pendiente;
  protected readonly filas = computed(() => this.orden().lineas.filter(({ tipo }) => tipo === 'producto'));
  readonly #unidades = toSignal(
    inject(CatalogosService)
      .getUnidadesMedida()
      .pipe(
        map(({ unidades }) => unidades),
        catchError(() => of<UnidadMedida[]>([])),
      ),
    { initialValue: [] },
  );

  protected readonly columnas: Columna<LineaOrdenCompra>[] = [
    { id: 'nombre', titulo: this.#store.texto('OC.TYPE_PRODUCT'), flexible: true },
    { id: 'cantidad', titulo: this.#store.texto('OC.ORDENADO'), alineacion: 'fin' },
    { id: 'cantidad_recibida', titulo: this.#store.texto('OC.COL_RECEIVED'), alineacion: 'fin' },
    { id: 'pendiente', titulo: this.#store.texto('OC.COL_PENDING'), alineacion: 'fin' },
    { id: 'llega', titulo: this.#store.texto('OC.COL_NOW') },
  ];
  protected readonly completa = (linea: LineaOrdenCompra): boolean => pendiente(linea) === 0;

  protected readonly recepcion = new Envio({
    pide: (llega: Llega, clave) => this.#api.recibirOC(this.orden().id, entregasDe(llega), clave),
    hecho: ({ oc }) => {
      this.#store.cambiada(oc);
      this.#store.avisar('OC.OK_RECEIVE');
      this.cerrar.emit();
    },
    fallo: 'OC.ERR_RECEIVE',
  });
  protected readonly forma = form(
    linkedSignal((): Llega => Object.fromEntries(this.filas().map(({ id }) => [id, null]))),
    { submission: this.recepcion },
  );

  #entera({ unidad }: LineaOrdenCompra): boolean {
    return esUnidadEntera(this.#unidades(), unidad ?? '');
  }

  protected campo({ id }: LineaOrdenCompra): FieldTree<number | null> {
    return this.forma[id]!;
  }

  /** Pieces are whole. */
  protected redondear(linea: LineaOrdenCompra, cantidad: number | null): void {
    if (cantidad !== null && !Number.isInteger(cantidad) && this.#entera(linea))
      this.campo(linea)().value.set(Math.round(cantidad));
  }

  /** Enter goes from field to field, and from the last one to the button. */
  protected seguir(evento: Event): void {
    evento.preventDefault();
    const dialogo = (evento.currentTarget as Element).closest('section')!;
    const paradas = [...dialogo.querySelectorAll<HTMLElement>('input, [data-confirmar]')];
    paradas[paradas.indexOf(evento.target as HTMLElement) + 1]?.focus();
  }

  /** With nothing noted down there is nothing to send. */
  protected confirmar(evento: Event): void {
    if (this.forma().valid() && !entregasDe(this.forma().value()).length) {
      evento.preventDefault();
      this.cerrar.emit();
    }
  }
}
