/*
 * Collects the data of a new project, checks them and creates it through the store. `datos` is the
 * model behind `forma`, while the customer is kept apart in `cliente` and joins the data only when
 * they are sent. Submitting the form runs `guardar`, which on success leaves a message in the
 * store and returns to the board.
 */
import { Component, inject, linkedSignal, signal } from '@angular/core';
import { FormField, FormRoot, form, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../core/http/envio';
import { CampoComponent } from '../../core/ui/campo.component';
import { DineroEntradaComponent } from '../../core/ui/dinero-entrada.component';
import { FechaPickerComponent } from '../../core/ui/fecha-picker.component';
import { hoyLocal } from '../../core/ui/formatos';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { PieFormaComponent } from '../../core/ui/pie-forma.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import { ProyectosService } from '../data/proyectos.service';
import { ClienteProyectoComponent } from './cliente-proyecto.component';
import { reglasProyecto } from './reglas-forma';
import { ProyectosStore } from './proyectos.store';

/** A new project. */
@Component({
  selector: 'app-proyecto-forma',
  imports: [
    CampoComponent,
    ClienteProyectoComponent,
    DineroEntradaComponent,
    FechaPickerComponent,
    FormField,
    FormRoot,
    PageHeaderComponent,
    PieFormaComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './proyecto-forma.component.html',
  host: { class: 'block max-w-[44rem]' },
})
export class ProyectoFormaComponent {
  readonly #api = inject(ProyectosService);
  protected readonly store = inject(ProyectosStore);

  protected readonly cliente = signal({ id: '', nombre: '' });
  /**
   * The first stage that is not final, or the first one at all if every stage is. It is looked up
   * once, when the form is created; without stages it is undefined, `etapa_id` starts empty and
   * the `required` rule below keeps the form invalid.
   */
  readonly #etapa = this.store.etapas().find((etapa) => !etapa.es_estado_final) ?? this.store.etapas()[0];

  protected readonly guardar = new Envio({
    // Empty optional values leave as undefined, and an empty branch as null, so that no empty
    // string is sent in place of a missing value.
    pide: ({ descripcion, fecha_fin, ...datos }: ReturnType<typeof this.datos>, clave) =>
      this.store.cambio(
        this.#api.createProyecto(
          {
            ...datos,
            descripcion: descripcion || undefined,
            fecha_fin: fecha_fin || undefined,
            cliente_id: this.cliente().id || undefined,
            sucursal_id: datos.sucursal_id || null,
          },
          clave,
        ),
      ),
    hecho: () => {
      // The message lives in the store because this form disappears with the change of view. Going
      // back also reads the list again, which brings the new project onto the board.
      this.store.successMsg.mostrar('PROYECTOS.SAVE_OK');
      this.store.backToKanban();
    },
    fallo: 'PROYECTOS.ERROR_SAVE',
  });
  /** The branches may come after the form is up: the proposal waits for them, a choice stays. */
  protected readonly datos = linkedSignal({
    source: this.store.sucursalPropuesta,
    // Runs again when the proposed branch changes; `previa` is missing the first time. Everything
    // typed is carried over by the spread, and a branch is replaced only while it is empty: ""
    // with the proposal "b" becomes "b", but "a" stays "a".
    computation: (propuesta: string, previa?: { value: DatosForma }): DatosForma => ({
      nombre: '',
      descripcion: '',
      etapa_id: this.#etapa?.id ?? '',
      fecha_inicio: hoyLocal(),
      fecha_fin: '',
      precio_total: 0,
      ...previa?.value,
      sucursal_id: previa?.value.sucursal_id || propuesta,
    }),
  });
  protected readonly forma = form(
    this.datos,
    (campos) => {
      reglasProyecto(campos);
      required(campos.etapa_id);
    },
    { submission: this.guardar },
  );
}

interface DatosForma {
  nombre: string;
  descripcion: string;
  etapa_id: string;
  fecha_inicio: string;
  fecha_fin: string;
  precio_total: number | null;
  sucursal_id: string;
}
