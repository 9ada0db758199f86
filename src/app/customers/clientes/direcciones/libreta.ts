/*
 * Keeps one customer's address book and sends every change down one of two paths, chosen in
 * #hacer. With a customer id the change goes to the server, and on success the reading is loaded
 * again; without one it is applied to the reading's value in memory, and conPredeterminados is
 * given the result together with the entry chosen as default. Typed text sits apart from the book,
 * in nueva and #escritos, until it is added. The constructor needs an injection context.
 */
import { computed, inject, signal } from '@angular/core';
import type { Signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { ConfirmService } from '../../../core/avisos/confirm.service';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import type { Lectura } from '../../../core/http/lectura';
import { idUnico } from '../../../core/ui/id';
import type { ContactoCliente, DireccionCliente } from '../../data/cliente';
import { ClienteService } from '../../data/cliente.service';
import { conPredeterminados } from '../../data/predeterminados';
import type { LibretaCliente } from '../../data/predeterminados';

type Escrito = Pick<ContactoCliente, 'tipo' | 'valor'>;

const VACIA: LibretaCliente = { direcciones: [], contactos: [] };
/**
 * One shared object for all blank boxes; it must not be changed in place, and escribir copies it.
 */
const EN_BLANCO: Escrito = { tipo: 'telefono', valor: '' };

/**
 * A customer's addresses and contacts while they are worked on. Those of a stored customer (`id`) change on the server at
 * once; those of a new one wait here until he is saved. What is typed but not yet added is kept here too.
 */
export class Libreta {
  readonly #api = inject(ClienteService);
  readonly #confirm = inject(ConfirmService);
  readonly #textos = inject(TranslateService);
  /**
   * Null stands for a customer who is not stored yet.
   */
  readonly #id: () => string | null;
  /**
   * Called after each change the server accepts, so the owner can refresh what depends on it.
   */
  readonly #alCambiar: () => void;

  readonly #lectura: Lectura<LibretaCliente>;
  readonly cargando: Signal<boolean>;
  readonly error: Signal<unknown>;

  /** The open box for a new address. */
  readonly nueva = signal<{ etiqueta: string; direccion: string } | null>(null);
  /**
   * Contact being typed under each address, by address id.
   */
  readonly #escritos = signal<Partial<Record<string, Escrito>>>({});

  constructor(id: () => string | null, alCambiar: () => void = () => undefined) {
    this.#id = id;
    this.#alCambiar = alCambiar;
    this.#lectura = lectura({
      // With no id nothing is requested: the reading stays at VACIA and then serves as the store
      // for a new customer's entries.
      de: () => id() ?? undefined,
      pide: (id) => this.#api.getDirecciones(id),
      inicial: VACIA,
    });
    this.cargando = this.#lectura.cargando;
    this.error = this.#lectura.error;
  }

  readonly contenido = computed(() => this.#lectura.valor());
  readonly direcciones = computed(() => this.contenido().direcciones);
  readonly contactos = computed(() => this.contenido().contactos);
  readonly guardada = computed(() => this.#id() !== null);

  contactosDeDireccion(direccionId: string): ContactoCliente[] {
    return this.contactos().filter((uno) => uno.direccion_id === direccionId);
  }

  recargar(): void {
    this.#lectura.recargar();
  }

  /** What a new customer's controls ask for: nothing, because whoever makes him may fill him in. */
  permiso(id: string): string | readonly string[] {
    return this.guardada() ? id : [];
  }

  escritoEn(direccionId: string): Escrito {
    return this.#escritos()[direccionId] ?? EN_BLANCO;
  }

  /**
   * Merges into what is there: changing the tipo alone keeps the typed valor.
   */
  escribir(direccionId: string, cambios: Partial<Escrito>): void {
    this.#escritos.update((todos) => ({
      ...todos,
      [direccionId]: { ...(todos[direccionId] ?? EN_BLANCO), ...cambios },
    }));
  }

  /** Something is typed that nobody has added. */
  readonly sinAgregar = computed(
    () =>
      this.nueva()?.direccion.trim() ||
      Object.values(this.#escritos())
        .map((uno) => uno?.valor.trim())
        .find(Boolean) ||
      '',
  );

  /**
   * The box closes when the server accepts, so a refused address is still there to correct.
   */
  readonly altaDireccion = this.#orden(
    (id, datos: { etiqueta?: string; direccion: string }, clave) =>
      this.#api.crearDireccion(id, datos, clave),
    'CLIENTES.ERROR_DIRECCION',
    () => this.nueva.set(null),
  );
  /**
   * The box was emptied on sending. A refusal puts the text back, unless something new has been
   * typed there meanwhile, which wins.
   */
  readonly #altaContacto = this.#orden(
    (id, { direccion_id, tipo, valor }: Escrito & { direccion_id: string }, clave) =>
      this.#api.crearContacto(id, direccion_id, { tipo, valor }, clave),
    'CLIENTES.ERROR_CONTACTO',
    undefined,
    // Nothing typed is lost for a refusal.
    ({ direccion_id, valor }) => this.escritoEn(direccion_id).valor || this.escribir(direccion_id, { valor }),
  );
  readonly #usoDireccion = this.#orden(
    (id, direccionId: string) => this.#api.marcarDireccionPredeterminada(id, direccionId),
    'CLIENTES.ERROR_PREDETERMINADA',
  );
  readonly #usoContacto = this.#orden(
    (id, { direccion_id, id: contactoId }: ContactoCliente) =>
      this.#api.marcarContactoPredeterminado(id, direccion_id, contactoId),
    'CLIENTES.ERROR_PREDETERMINADO',
  );
  readonly #bajaDireccion = this.#orden(
    (id, direccionId: string) => this.#api.eliminarDireccion(id, direccionId),
    'CLIENTES.ERROR_QUITAR_DIRECCION',
  );
  readonly #bajaContacto = this.#orden(
    (id, { direccion_id, id: contactoId }: ContactoCliente) =>
      this.#api.eliminarContacto(id, direccion_id, contactoId),
    'CLIENTES.ERROR_QUITAR_CONTACTO',
  );

  guardarDireccion(): void {
    const direccion = this.nueva()?.direccion.trim();
    const etiqueta = this.nueva()?.etiqueta.trim() || undefined;
    if (!direccion) return;
    // A blank label is left out of the data altogether, not sent as an empty string.
    const datos = { ...(etiqueta && { etiqueta }), direccion };
    this.#hacer(this.altaDireccion, datos, ({ direcciones, contactos }) => ({
      direcciones: [...direcciones, { id: idUnico('direccion'), ...datos, es_predeterminada: false }],
      contactos,
    }));
    // For a stored customer the box is closed by altaDireccion once it succeeds; here there is no
    // answer to wait for.
    if (!this.guardada()) this.nueva.set(null);
  }

  agregarContacto(direccion_id: string): void {
    const { tipo, valor: escrito } = this.escritoEn(direccion_id);
    const valor = escrito.trim();
    // Emptied at once so that the next contact can be typed; the tipo stays as chosen. Text of
    // spaces alone is cleared too, and goes no further.
    this.escribir(direccion_id, { valor: '' });
    if (!valor) return;
    this.#hacer(this.#altaContacto, { direccion_id, tipo, valor }, ({ direcciones, contactos }) => ({
      direcciones,
      contactos: [
        ...contactos,
        { id: idUnico('contacto'), direccion_id, tipo, valor, es_predeterminado: false },
      ],
    }));
  }

  usarDireccion({ id }: DireccionCliente): void {
    // The list passes through unchanged; the id given last is what names the new default.
    this.#hacer(this.#usoDireccion, id, (libreta) => libreta, id);
  }

  usarContacto(contacto: ContactoCliente): void {
    this.#hacer(this.#usoContacto, contacto, (libreta) => libreta, contacto.id);
  }

  async eliminarDireccion({ id, etiqueta, direccion, es_predeterminada }: DireccionCliente): Promise<void> {
    if (!(await this.#pregunta('CLIENTES.CONFIRM_DIRECCION', etiqueta || direccion))) return;
    // Drops the contact half typed under this address, which sinAgregar would otherwise go on
    // reporting after the address is gone.
    this.escribir(id, { valor: '' });
    // If the default is removed, the last one left is put forward: of A (default), B and C,
    // removing A names C. With none left the id is undefined.
    const quedan = this.direcciones().filter((una) => una.id !== id);
    this.#hacer(
      this.#bajaDireccion,
      id,
      ({ contactos }) => ({
        direcciones: quedan,
        contactos: contactos.filter((uno) => uno.direccion_id !== id),
      }),
      es_predeterminada ? quedan.at(-1)?.id : undefined,
    );
  }

  async eliminarContacto(contacto: ContactoCliente): Promise<void> {
    if (!(await this.#pregunta('CLIENTES.CONFIRM_CONTACTO', contacto.valor))) return;
    // Contacts in the order of their addresses, not in the order they were added, so that 'last'
    // means the last under the last address.
    const orden = this.direcciones().flatMap(({ id }) => this.contactosDeDireccion(id));
    // The heir must be of the same tipo: a removed default telephone passes to the last other
    // telephone, not to an e-mail address.
    const heredero = orden.findLast(({ id, tipo }) => tipo === contacto.tipo && id !== contacto.id);
    this.#hacer(
      this.#bajaContacto,
      contacto,
      ({ direcciones, contactos }) => ({
        direcciones,
        contactos: contactos.filter(({ id }) => id !== contacto.id),
      }),
      contacto.es_predeterminado ? heredero?.id : undefined,
    );
  }

  /** Adds all that is typed, as before a new customer is saved. */
  tomarEscrito(): void {
    // Does nothing if no box is open or its address is blank.
    this.guardarDireccion();
    // Object.keys gives a fixed list, so clearing the entries during the loop is harmless; blank
    // ones are skipped by agregarContacto.
    for (const id of Object.keys(this.#escritos())) this.agregarContacto(id);
  }

  #hacer<D>(
    envio: Envio<{ id: string; datos: D }>,
    datos: D,
    aqui: (libreta: LibretaCliente) => LibretaCliente,
    elegido?: string,
  ): void {
    const id = this.#id();
    // For a stored customer, aqui and elegido go unused: the view changes when the server has
    // accepted and the reading is loaded again.
    if (id) envio.enviar({ id, datos });
    else this.#lectura.valor.update((libreta) => conPredeterminados(aqui(libreta), elegido));
  }

  /**
   * Wraps a server call in an Envio with the common ending: the order's own step, then a reload,
   * then word to the owner. It runs while the fields are initialised, before the constructor body
   * sets #lectura, so it may touch that inside the callbacks alone.
   */
  #orden<D>(
    pide: (id: string, datos: D, clave: string) => Observable<unknown>,
    fallo: string,
    hecho: () => void = () => undefined,
    rechazo: (datos: D) => void = () => undefined,
  ): Envio<{ id: string; datos: D }> {
    return new Envio({
      pide: ({ id, datos }, clave) => pide(id, datos, clave),
      // Tells orders apart by their content, so the same data gives the same text.
      cual: ({ datos }) => JSON.stringify(datos),
      hecho: () => {
        hecho();
        this.#lectura.recargar();
        this.#alCambiar();
      },
      rechazo: (_error, { datos }) => rechazo(datos),
      fallo,
      alerta: true,
    });
  }

  /**
   * Resolves to false when the user declines; the name is set into the translated question.
   */
  #pregunta(clave: string, nombre: string): Promise<boolean> {
    return this.#confirm.ask({ message: this.#textos.instant(clave, { nombre }) as string, danger: true });
  }
}
