/*
 * Turns the chosen tool and its settings into changes on the sheet. Most tools pass `#agregar` a
 * function that makes the figure, and it is called only when the sheet and the figure code are
 * there. Pictures are loaded first and then added the same way, while backgrounds go straight to
 * the sheet and are noted in the history here. The open popover also decides whether the pointer
 * draws, rubs out or neither.
 */
import { Injectable, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AlertService } from '../../core/avisos/alert.service';
import { leerImagen } from './leer-imagen';
import { HojaStore } from './hoja.store';

/**
 * The words go onto the page as they stand here, without translation.
 */
export const MARCAS = {
  aceptado: { texto: 'ACEPTADO', color: '#16a34a' },
  cancelado: { texto: 'CANCELADO', color: '#dc2626' },
  facturado: { texto: 'FACTURADO', color: '#2563eb' },
  enviado: { texto: 'ENVIADO', color: '#7c3aed' },
  impreso: { texto: 'IMPRESO', color: '#57534e' },
} as const;
export type Marca = keyof typeof MARCAS;
export const marcasKeys = Object.keys(MARCAS) as Marca[];

export type Popover = 'tabla' | 'pincel' | 'goma' | 'formato' | 'marcas' | 'fondo';

/** The tools that put something on the page, and their settings. */
@Injectable()
export class HerramientasStore {
  readonly #hoja = inject(HojaStore);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);

  readonly colorPincel = signal('#000000');
  readonly grosorPincel = signal(3);
  readonly grosorGoma = signal(20);
  readonly tablaFilas = signal(3);
  readonly tablaColumnas = signal(3);
  readonly marcaPersonalizada = signal('');
  /**
   * One value for all popovers, so opening one closes the other.
   */
  readonly popoverAbierto = signal<Popover | null>(null);
  readonly mostrarFirma = signal(false);

  togglePopover(nombre: Popover): void {
    // The same name again closes the popover. The drawing mode is set afterwards because it is
    // worked out from this value.
    this.popoverAbierto.update((abierto) => (abierto === nombre ? null : nombre));
    this.sincronizarModoDibujo();
  }

  cerrarPopovers(): void {
    this.popoverAbierto.set(null);
    this.sincronizarModoDibujo();
  }

  /**
   * Passes on plain values, not signals: a new colour or width reaches an open brush only when
   * this is called again.
   */
  sincronizarModoDibujo(): void {
    const abierto = this.popoverAbierto();
    this.#hoja.lienzo?.pintar(
      abierto === 'pincel'
        ? { color: this.colorPincel(), grosor: this.grosorPincel() }
        : abierto === 'goma'
          ? { color: '#000000', grosor: this.grosorGoma(), goma: true }
          : null,
    );
  }

  agregarTexto(): void {
    const { colorRelleno, fontSizeSel, fontFamilySel } = this.#hoja;
    // A size below 6 is raised, so 2 gives text of 6 points.
    this.#agregar((figuras) => figuras.texto(colorRelleno(), Math.max(6, fontSizeSel()), fontFamilySel()));
  }

  agregarRectangulo(): void {
    this.#agregar((figuras) => figuras.rectangulo(this.#colores()));
  }

  agregarElipse(): void {
    this.#agregar((figuras) => figuras.elipse(this.#colores()));
  }

  agregarLinea(): void {
    this.#agregar((figuras) => figuras.linea(this.#hoja.colorBorde()));
  }

  agregarTabla(): void {
    this.#agregar((figuras) => figuras.tabla(this.tablaFilas(), this.tablaColumnas(), this.#colores()));
  }

  agregarMarca(clave: Marca): void {
    const { texto, color } = MARCAS[clave];
    this.#agregar((figuras) => figuras.sello(texto, color, this.#hoja.medidas()));
  }

  agregarMarcaPersonalizada(): void {
    const texto = this.marcaPersonalizada().trim();
    // Blank input adds nothing. The measures are read when the mark is made, so it lands in the
    // middle of the sheet as it is then.
    if (texto) this.#agregar((figuras) => figuras.marcaDeAgua(texto, this.#hoja.medidas()));
  }

  async agregarImagen(archivo: File | undefined): Promise<void> {
    // At most 240 points wide, and never past the right edge: on a sheet of 200 it is 160 wide and
    // starts at 40.
    const ancho = Math.min(240, this.#hoja.anchoPt() - 40);
    const imagen = await this.#leer(archivo, { left: 40, top: 40, ancho });
    if (imagen) this.#agregar(() => imagen);
  }

  cambiarFondoPagina(color: string): void {
    this.#hoja.colorFondo.set(color);
    this.#hoja.lienzo?.ponerFondo(color);
    // A picker that is being dragged makes one step, taken when it closes.
    this.#hoja.historial.anotar(500);
  }

  async agregarFondoImagen(archivo: File | undefined): Promise<void> {
    // Fills the width; the height follows from the picture and need not match the sheet's.
    const imagen = await this.#leer(archivo, { left: 0, top: 0, ancho: this.#hoja.anchoPt() });
    if (!imagen) return;
    this.#hoja.lienzo?.ponerFondo(imagen);
    this.#hoja.historial.registrar();
  }

  async insertarFirma(png: string): Promise<void> {
    this.mostrarFirma.set(false);
    // On a sheet 792 points high the signature starts at 672, which leaves 120 points for it.
    const lugar = { left: 60, top: this.#hoja.altoPt() - 120, ancho: 200 };
    const imagen = await this.#hoja.codigo?.figuras.imagen(png, lugar);
    if (imagen) this.#agregar(() => imagen);
  }

  #colores() {
    return { relleno: this.#hoja.colorRelleno(), borde: this.#hoja.colorBorde() };
  }

  #agregar(hacer: (figuras: Figuras) => Figura | Figura[]): void {
    const { lienzo, codigo } = this.#hoja;
    // A table comes as a list and the other figures singly; flattening makes one list of either.
    if (lienzo && codigo) void lienzo.agregar([hacer(codigo.figuras)].flat());
  }

  async #leer(archivo: File | undefined, lugar: { left: number; top: number; ancho: number }) {
    const { codigo } = this.#hoja;
    if (!archivo || !codigo) return undefined;
    try {
      // The `await` is needed although the promise is returned: without it a failed picture would
      // skip the `catch`, and no message would appear.
      return await codigo.figuras.imagen(await leerImagen(archivo), lugar);
    } catch {
      const texto = this.#textos.instant('HERRAMIENTAS.EDITOR_PDF.SIN_IMAGEN') as string;
      this.#alertas.setMessageAlert(texto, 'falla');
      return undefined;
    }
  }
}

/**
 * Taken from the field in `HojaStore`, so the makers are type-checked without importing the figure
 * code here.
 */
type Figuras = NonNullable<HojaStore['codigo']>['figuras'];
type Figura = ReturnType<Figuras['linea']>;
