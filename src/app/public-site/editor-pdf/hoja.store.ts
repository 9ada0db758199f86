/*
 * Keeps the state of the sheet as signals and passes changes on to a Lienzo, whose code is
 * imported when abrir runs. Data goes two ways: the canvas reports its selection, which
 * actualizarSeleccion copies into the signals, and the cambiar and toggle methods set a signal and
 * then write the property to the selected objects. Pages enter through mostrar, which starts the
 * history afresh, or through undo and redo, which keep it. Until abrir has finished, sizes and
 * colours can already be set, but a page asked for is merely remembered.
 */
import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import type { PaginaDiseno } from '../../core/pdf/pagina-diseno';
import type { FormatoHoja } from '../data/diseno-pdf';
import { cargarFuentes } from './fuentes';
import { Historial } from './historial';
import { FORMATOS, ladoValido, zoomQueCabe, zoomSiguiente } from './hoja-reglas';
import type { FormatoPreset } from './hoja-reglas';
import type * as codigoLienzo from './lienzo';
import type { Lienzo, Seleccionado } from './lienzo';

/** The sheet on the screen: its size and zoom, what is selected on it, and the way back. */
@Injectable()
export class HojaStore {
  readonly formatoHoja = signal<FormatoHoja>('carta');
  readonly anchoPt = signal<number>(FORMATOS.carta.ancho);
  readonly altoPt = signal<number>(FORMATOS.carta.alto);
  readonly zoom = signal(1);
  readonly colorFondo = signal('#ffffff');

  /** They show the selected object, and dress the next new one. */
  readonly colorRelleno = signal('#4482c9');
  readonly colorBorde = signal('#1a3a5c');
  readonly grosorBorde = signal(0);
  readonly fontSizeSel = signal(28);
  readonly fontFamilySel = signal('Arial');
  readonly negritaSel = signal(false);
  readonly italicaSel = signal(false);
  readonly subrayadoSel = signal(false);
  readonly haySeleccion = signal(false);
  readonly esTextoSel = signal(false);

  /**
   * The function looks up the sheet at the moment of the call, so the history can be made here,
   * before abrir has created one.
   */
  readonly historial = new Historial<PaginaDiseno>(() => this.lienzo?.contenido());
  readonly medidas = computed(() => ({ ancho: this.anchoPt(), alto: this.altoPt() }));

  lienzo: Lienzo | undefined;
  /** The canvas editor's own code, from its first use on. */
  codigo: typeof codigoLienzo | undefined;
  /**
   * Has two uses: the room that the zoom is fitted to, and the sign that the store is still alive.
   * Emptied on destroy, it stops an abrir that is still waiting.
   */
  #zona: HTMLElement | undefined;
  /**
   * The page last asked for. contenido falls back on it while the sheet answers undefined, so a
   * save made during loading does not lose the page.
   */
  #enCamino: PaginaDiseno | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.historial.olvidarEspera();
      this.lienzo?.soltar();
      this.#zona = undefined;
    });
  }

  async abrir(elemento: HTMLCanvasElement, zona: HTMLElement): Promise<void> {
    this.#zona = zona;
    // Code and fonts load side by side. The fonts are waited for because a canvas does not redraw
    // its text by itself when a font arrives later.
    const [codigo] = await Promise.all([import('./lienzo'), cargarFuentes()]);
    // Left before it had come.
    if (!this.#zona) return;
    this.codigo = codigo;
    this.lienzo = new codigo.Lienzo(elemento, {
      seleccion: (objeto) => this.actualizarSeleccion(objeto),
      cambio: () => this.historial.anotar(),
    });
    // Sizes chosen while the code was loading reached the signals but no canvas, so the new one
    // gets its measures here.
    this.ajustarZoom();
  }

  /** The page as it is, also while it is still on its way to the sheet. */
  contenido(): PaginaDiseno | undefined {
    return this.lienzo?.contenido() ?? this.#enCamino;
  }

  /** False when another page was asked for meanwhile. */
  async mostrar(pagina: PaginaDiseno): Promise<boolean> {
    this.historial.olvidarEspera();
    if (!(await this.#cargar(pagina))) return false;
    // The history begins with the page as the sheet gives it back, not as it was handed in. The
    // sheet has just reported a finished load, so there is content to read.
    this.historial.empezar(this.lienzo!.contenido()!);
    return true;
  }

  /**
   * Shared by mostrar and #mover, and leaves starting the history to mostrar: an undo that started
   * it again would lose the steps. Without a sheet the answer is false too.
   */
  async #cargar(pagina: PaginaDiseno): Promise<boolean> {
    this.#enCamino = pagina;
    if (!(await this.lienzo?.cargar(pagina))) return false;
    this.colorFondo.set(this.lienzo!.fondo);
    // Loading replaces the objects, so the panel must let go of the one it was showing.
    this.actualizarSeleccion();
    return true;
  }

  elegirFormatoPreset(clave: FormatoPreset): void {
    this.formatoHoja.set(clave);
    this.aplicarDimensiones(FORMATOS[clave].ancho, FORMATOS[clave].alto);
  }

  /**
   * Changes the name of the format alone; the sides stay as they were, as a starting point for the
   * user's own.
   */
  usarPersonalizado(): void {
    this.formatoHoja.set('personalizado');
  }

  /**
   * Both sides are brought within 50 to 5000 points before the zoom is fitted, since the zoom
   * divides by them.
   */
  aplicarDimensiones(ancho: number, alto: number): void {
    this.anchoPt.set(ladoValido(ancho));
    this.altoPt.set(ladoValido(alto));
    this.ajustarZoom();
  }

  zoomIn(): void {
    this.#ampliar(zoomSiguiente(this.zoom(), 1));
  }

  zoomOut(): void {
    this.#ampliar(zoomSiguiente(this.zoom(), -1));
  }

  /**
   * For a letter sheet in a room of 800 by 600, the width allows (800 - 64) / 612 = 1.20 and the
   * height (600 - 64) / 792 = 0.68, so the zoom becomes 0.68.
   */
  ajustarZoom(): void {
    if (!this.#zona) return;
    const { clientWidth: ancho, clientHeight: alto } = this.#zona;
    this.#ampliar(zoomQueCabe({ ancho, alto }, this.medidas()));
  }

  #ampliar(zoom: number): void {
    this.zoom.set(zoom);
    this.lienzo?.medir(this.anchoPt(), this.altoPt(), zoom);
  }

  /**
   * Sets the signals directly and not through the cambiar methods, which would write the values
   * back to the object and note a change in the history. Without an object the colours and font
   * stay, ready for the next new one; an image or a line has no fill to show, so the last fill
   * colour stays as well.
   */
  actualizarSeleccion(objeto?: Seleccionado): void {
    this.haySeleccion.set(!!objeto);
    this.esTextoSel.set(!!objeto?.texto);
    if (!objeto) return;
    if (objeto.relleno) this.colorRelleno.set(objeto.relleno);
    if (objeto.borde) this.colorBorde.set(objeto.borde);
    this.grosorBorde.set(objeto.grosor);
    if (!objeto.texto) return;
    this.fontSizeSel.set(objeto.texto.tamano);
    this.fontFamilySel.set(objeto.texto.fuente);
    this.negritaSel.set(objeto.texto.negrita);
    this.italicaSel.set(objeto.texto.italica);
    this.subrayadoSel.set(objeto.texto.subrayado);
  }

  cambiarColorRelleno(color: string): void {
    this.colorRelleno.set(color);
    this.aplicarASeleccion('fill', color);
  }

  cambiarColorBorde(color: string): void {
    this.colorBorde.set(color);
    this.aplicarASeleccion('stroke', color);
  }

  cambiarGrosorBorde(grosor: number): void {
    this.grosorBorde.set(grosor);
    this.aplicarASeleccion('strokeWidth', Math.max(0, grosor));
  }

  cambiarFontSize(tamano: number): void {
    // An emptied field says nothing yet.
    if (!tamano) return;
    this.fontSizeSel.set(tamano);
    // The signal keeps what was typed while the object gets at least 6. Typing 12 passes through
    // 1: the field goes on showing 1, the text is drawn at 6, and then both are 12.
    this.aplicarASeleccion('fontSize', Math.max(6, tamano));
  }

  cambiarFontFamily(fuente: string): void {
    this.fontFamilySel.set(fuente);
    this.aplicarASeleccion('fontFamily', fuente);
  }

  toggleNegrita(): void {
    this.negritaSel.update((negrita) => !negrita);
    this.aplicarASeleccion('fontWeight', this.negritaSel() ? 'bold' : 'normal');
  }

  toggleItalica(): void {
    this.italicaSel.update((italica) => !italica);
    this.aplicarASeleccion('fontStyle', this.italicaSel() ? 'italic' : 'normal');
  }

  toggleSubrayado(): void {
    this.subrayadoSel.update((subrayado) => !subrayado);
    this.aplicarASeleccion('underline', this.subrayadoSel());
  }

  aplicarASeleccion(propiedad: string, valor: unknown): void {
    if (!this.haySeleccion()) return;
    this.lienzo?.aplicar(propiedad, valor);
    // Setting a property on an object from code does not fire the canvas's 'object:modified', so
    // the change has to be noted here.
    this.historial.anotar(500);
  }

  eliminarSeleccionado(): void {
    this.lienzo?.eliminarSeleccionados();
  }

  deshacer(): void {
    this.#mover(-1);
  }

  rehacer(): void {
    this.#mover(1);
  }

  #mover(paso: 1 | -1): void {
    // Leaving the text first lets what was typed count as a change of its own before the history
    // moves.
    this.lienzo?.terminarTexto();
    const pagina = this.historial.mover(paso);
    if (pagina) void this.#cargar(pagina);
  }

  manejarTeclado(evento: KeyboardEvent): void {
    // Keys typed into a field belong to that field. This also covers text on the sheet, which
    // Fabric edits through a hidden textarea, so Backspace there removes a letter and not the
    // object.
    if (evento.target instanceof Element && evento.target.matches('input, textarea, select')) return;
    const tecla = evento.key.toLowerCase();
    const conControl = evento.ctrlKey || evento.metaKey;
    if (conControl && tecla === 'z' && !evento.shiftKey) this.deshacer();
    else if (conControl && (tecla === 'z' || tecla === 'y')) this.rehacer();
    else if ((tecla === 'delete' || tecla === 'backspace') && this.haySeleccion())
      this.eliminarSeleccionado();
    else return;
    // Reached when a shortcut was used; other keys have returned above and keep what the browser
    // does with them.
    evento.preventDefault();
  }
}
