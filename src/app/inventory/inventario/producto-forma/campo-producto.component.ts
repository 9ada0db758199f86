/*
 * Edits one field of a product inside the product form. The field's name and type decide the
 * editor, and what is typed goes into the Entrada held by the form that the parent passes in. A
 * category made on the spot goes through ProductosStore, and its outcome is then written back into
 * the names of that entry.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import type { FieldTree } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ImagenEntradaComponent } from '../../../core/archivos/imagen-entrada.component';
import { Envio } from '../../../core/http/envio';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { UnidadMedidaPickerComponent } from '../../../core/referencias/unidad-medida-picker.component';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../../core/ui/dinero-entrada.component';
import { FechaPickerComponent } from '../../../core/ui/fecha-picker.component';
import { InterruptorComponent } from '../../../core/ui/interruptor.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import { VariasComponent } from '../../../core/ui/varias.component';
import { valorDe } from '../../data/campos-producto';
import type { CampoInventario, ProductoInventario } from '../../data/inventario';
import { ProductosStore } from '../productos/productos.store';
import { editorDe } from './campos-forma';
import type { Entrada } from './campos-forma';
import { OpcionCatalogoComponent } from './opcion-catalogo.component';

/** One field of a product, with the editor that its name or type asks for. */
@Component({
  selector: 'app-campo-producto',
  imports: [
    CampoComponent,
    DineroEntradaComponent,
    FechaPickerComponent,
    FormField,
    ImagenEntradaComponent,
    InterruptorComponent,
    NumeroEntradaComponent,
    OpcionCatalogoComponent,
    TranslatePipe,
    UnidadMedidaPickerComponent,
    VariasComponent,
  ],
  templateUrl: './campo-producto.component.html',
  host: { '(keydown.enter)': 'seguir($event)' },
})
export class CampoProductoComponent {
  readonly campo = input.required<CampoInventario>();
  readonly forma = input.required<FieldTree<Entrada>>();
  readonly producto = input<ProductoInventario>();
  /** SAT key of a unit picked from its list. */
  readonly claveUnidad = output<string>();

  protected readonly store = inject(ProductosStore);
  readonly #textos = inject(TranslateService);
  readonly #permisos = inject(MisPermisosService);
  protected readonly puedeCategorias = computed(() => this.#permisos.hasPermiso('inv.categorias'));
  protected readonly categorias = computed(() => this.store.categorias().map(({ nombre }) => nombre));

  protected readonly editor = computed(() => editorDe(this.campo()));
  /**
   * Names the type after the label, except for the three editors chosen by the field's name, where
   * the stored type would say little: 'Unidad de medida' gets no note, whatever its type, while a
   * 'numero' field such as Stock does.
   */
  protected readonly nota = computed(() => {
    if (/^(imagen|unidad|categorias)$/.test(this.editor())) return '';
    return `(${this.#textos.instant(`INVENTARIO.FIELD_TYPE_${this.campo().tipo.toUpperCase()}`)})`;
  });
  /**
   * The catalogue record that the product already has. Its text is in valores and its id in
   * valores_ids, so Color with 'Rojo' and '17' gives both; without a text the id is shown. Null
   * for a new product or a field without a stored id.
   */
  protected readonly guardada = computed(() => {
    const { valores, valores_ids = {} } = this.producto() ?? { valores: {} };
    const id = valorDe(valores_ids, this.campo().nombre);
    return id ? { id, texto: String(valorDe(valores, this.campo().nombre) ?? id) } : null;
  });

  /**
   * The typed name stands in the entry while the request runs. Success swaps it for the name the
   * server returned, and a rejection takes it out, so no category that wasn't created remains
   * selected.
   */
  protected readonly crearCategoria = new Envio({
    pide: (nombre: string) => this.store.crearCategoria(nombre),
    hecho: ({ categoria }, nombre) => this.#cambiarCategoria(nombre, [categoria.nombre]),
    rechazo: (_, nombre) => this.#cambiarCategoria(nombre, []),
    alerta: true,
  });

  /** A scanner ends what it reads with Enter: that leads on to the next field and sends nothing. */
  protected seguir(evento: Event): void {
    const campo = evento.target as HTMLElement;
    // Leaves Enter alone where an inner editor has already used it, and on anything but an input
    // with the class entrada, such as a button.
    if (evento.defaultPrevented || !campo.matches('input.entrada')) return;
    // Without this the browser would submit the form on Enter.
    evento.preventDefault();
    // Only enabled controls are taken, and offsetParent is null for those inside something not
    // displayed, so focus can't land on a hidden one. The closest form must exist, as the !
    // assumes.
    const controles = [...campo.closest('form')!.querySelectorAll<HTMLElement>('.entrada:enabled')].filter(
      (uno) => uno.offsetParent,
    );
    // On the last control there is no next one, and focus stays where it is.
    (controles[controles.indexOf(campo) + 1] ?? campo).focus();
  }

  /** Puts the name that the server keeps in place of the typed one, or none. */
  #cambiarCategoria(nombre: string, por: string[]): void {
    const { value } = this.forma().nombres();
    // flatMap lets one name become one or none while the others keep their place: ['Mazo',
    // 'herramienta'] turns into ['Mazo', 'Herramienta'], or into ['Mazo'] when por is empty.
    value.set(value().flatMap((uno) => (uno === nombre ? por : [uno])));
  }
}
