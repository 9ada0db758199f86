/*
 * Holds a writable copy of a customer's fields, binds it to a signal form and sends it to the
 * server. The customer's id decides the path: with one the fields are updated, without one a
 * customer is created together with the addresses and credit terms gathered so far. Submitting
 * first looks for what is missing, and only a complete form reaches the request, whose answer goes
 * out through an output. The address book and the credit terms read the same id signal.
 */
import {
  Component,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import type { Signal } from '@angular/core';
import { FormField, FormRoot, form, maxLength } from '@angular/forms/signals';
import type { TreeValidationResult } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import type { Observable } from 'rxjs';
import { EmpresaContextService } from '../../../core/empresa/empresa-context.service';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import { ClavesSatComponent } from '../../../core/referencias/claves-sat.component';
import { CatalogosSatService } from '../../../core/referencias/catalogos-sat.service';
import { CampoComponent } from '../../../core/ui/campo.component';
import { MayusculasDirective } from '../../../core/ui/mayusculas.directive';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { PieFormaComponent } from '../../../core/ui/pie-forma.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { Cliente } from '../../data/cliente';
import { ClienteService } from '../../data/cliente.service';
import { CondicionesComponent } from '../credito/condiciones.component';
import { Credito } from '../credito/credito';
import { DireccionesComponent } from '../direcciones/direcciones.component';
import { Libreta } from '../direcciones/libreta';
import { LARGO_RFC, altaDe, camposDe, clienteVacio, datosDe, faltaEn } from './campos-cliente';
import type { CamposCliente, Falta } from './campos-cliente';

/** Without an answer one works with less. */
const catalogo = <T>(pide: () => Observable<T[]>) =>
  lectura<true, T[]>({ de: () => true, pide, inicial: [] }).valor;

/** Makes a customer or changes one, in place of the list. */
@Component({
  selector: 'app-cliente-form',
  imports: [
    ClavesSatComponent,
    CampoComponent,
    CondicionesComponent,
    DireccionesComponent,
    FormField,
    FormRoot,
    MayusculasDirective,
    PageHeaderComponent,
    PieFormaComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './cliente-form.component.html',
})
export class ClienteFormComponent {
  readonly #api = inject(ClienteService);
  readonly #sat = inject(CatalogosSatService);
  readonly #textos = inject(TranslateService);
  protected readonly empresa = inject(EmpresaContextService);

  /** Null for a new one. */
  readonly cliente = input.required<Cliente | null>();
  readonly guardado = output<Cliente>();
  readonly cerrar = output();

  /**
   * Null while a customer is being made. Credito then keeps its conditions in memory, and they
   * travel with the creation request.
   */
  readonly #id = computed(() => this.cliente()?.id ?? null);
  protected readonly libreta = new Libreta(this.#id);
  protected readonly credito = new Credito(this.#id);

  readonly #regimenes = catalogo(() => this.#sat.getRegimenes().pipe(map((r) => r.regimenes)));
  readonly #usosCfdi = catalogo(() => this.#sat.getUsosCfdi().pipe(map((r) => r.usos)));

  /**
   * Typing writes into this signal, but a change of the `cliente` input computes it anew and drops
   * what was typed. For a new customer `modoNutricion` has the same effect, as it picks the
   * starting `tipo_persona`; that comes after the spread so that it wins over the empty value.
   */
  readonly #campos = linkedSignal<CamposCliente>(() => {
    const cliente = this.cliente();
    if (cliente) return camposDe(cliente);
    const tipo_persona = this.empresa.modoNutricion() ? 'fisica' : 'moral';
    return { ...clienteVacio(), tipo_persona };
  });
  /**
   * With `tipo_persona` "moral" this gives "aplica_moral", the flag by which both catalogues are
   * filtered. `as const` keeps the literal type, without which it couldn't index an entry.
   */
  readonly #aplica = computed(() => `aplica_${this.#campos().tipo_persona}` as const);
  protected readonly regimenesFiltrados = computed(() =>
    this.#regimenes().filter((uno) => uno[this.#aplica()]),
  );
  protected readonly usosCfdiFiltrados = computed(() =>
    this.#usosCfdi().filter((uno) => uno[this.#aplica()]),
  );
  protected readonly esFisica = computed(() => this.#campos().tipo_persona === 'fisica');

  /**
   * Addresses and conditions are read when the request is made, so `libreta.tomarEscrito()` has to
   * come before. An update sends the fields alone.
   */
  readonly #guardar = new Envio({
    pide: (campos: CamposCliente, clave) => {
      const id = this.#id();
      if (id) return this.#api.updateCliente(id, datosDe(campos));
      return this.#api.createCliente(
        altaDe(campos, this.libreta.contenido(), this.credito.condiciones()),
        clave,
      );
    },
    hecho: ({ cliente }) => this.guardado.emit(cliente),
    fallo: 'CLIENTES.ERROR_SAVE',
  });
  /** What was missing when it was last to be saved. */
  protected readonly falta = signal<Falta | null>(null);
  /** The footer tells it, because half of the form has no field of its own. */
  protected readonly pie = {
    ocupado: this.#guardar.ocupado,
    error: computed(() => {
      // A missing piece hides the error of an earlier request; once `falta` is null that error can
      // show again.
      const falta = this.falta();
      return falta
        ? (this.#textos.instant(falta.clave, { texto: this.libreta.sinAgregar() }) as string)
        : this.#guardar.error();
    }),
  };

  /**
   * Validators don't hold back a submission here: `ignoreValidators` lets it through to `#enviar`,
   * where `faltaEn` and `#aMedias` decide.
   */
  protected readonly forma = form(
    this.#campos,
    (campos) => {
      for (const campo of [campos.nombre, campos.nombrePropio, campos.razon_social_sat])
        maxLength(campo, 300);
      maxLength(campos.notas, 5000);
      maxLength(campos.codigo_postal_sat, 5);
      // The limit follows `tipo_persona` and is worked out again when that changes.
      maxLength(campos.rfc, ({ valueOf }) => LARGO_RFC[valueOf(campos.tipo_persona)]);
    },
    { submission: { ignoreValidators: 'all', action: () => this.#enviar() } },
  );

  /**
   * The required input can't be read yet while the constructor runs, so what depends on it waits
   * for the first render or for an effect.
   */
  constructor() {
    // A new customer needs an address: its fields are open from the start.
    afterNextRender(() => this.cliente() || this.libreta.nueva.set({ etiqueta: '', direccion: '' }));
    this.#proponer('regimen_fiscal', this.regimenesFiltrados);
    this.#proponer('uso_cfdi', this.usosCfdiFiltrados);
  }

  async #enviar(): Promise<TreeValidationResult> {
    const nuevo = !this.#id();
    if (nuevo) this.libreta.tomarEscrito();
    // `#aMedias` is asked only if `faltaEn` finds nothing, so one message shows at a time.
    const falta = faltaEn(this.#campos(), nuevo ? this.libreta.contenido() : undefined) ?? this.#aMedias();
    // Set also when null, to clear the message of the previous attempt.
    this.falta.set(falta);
    if (!falta) return this.#guardar.action(this.forma);
    // What `#aMedias` reports names no field, so there the footer's message has to do.
    if (falta.campo) this.forma[falta.campo]().focusBoundControl();
    return undefined;
  }

  /** What is typed but not added would be lost in silence. */
  #aMedias(): Falta | null {
    if (this.libreta.sinAgregar()) return { clave: 'CLIENTES.SIN_AGREGAR' };
    return this.credito.sinAgregar() ? { clave: 'CLIENTES.CONDICION_SIN_AGREGAR' } : null;
  }

  /** A new customer begins with the first choice of a catalogue, once that has come. */
  #proponer(campo: 'regimen_fiscal' | 'uso_cfdi', opciones: Signal<readonly { clave: string }[]>): void {
    // The effect ends itself after the first non-empty list. Its callback runs later than this
    // statement, so `propuesta` is already assigned when it is destroyed.
    const propuesta = effect(() => {
      // Until the catalogue has come the list is empty; the effect then stays alive and waits.
      const primera = opciones()[0];
      if (!primera) return;
      // A choice already made is kept: with "B" in the field and "A" first in the list it stays
      // "B", while an empty field becomes "A".
      if (!this.#id())
        this.#campos.update((campos) => ({ ...campos, [campo]: campos[campo] || primera.clave }));
      propuesta.destroy();
    });
  }
}
