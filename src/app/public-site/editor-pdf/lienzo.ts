import {
  Canvas,
  Color,
  FabricImage,
  FabricText,
  IText,
  InteractiveFabricObject,
  Line,
  PencilBrush,
} from 'fabric';
import type { FabricObject } from 'fabric';
import { aPaginaDiseno } from '../../core/pdf/pagina-diseno';
import type { PaginaDiseno } from '../../core/pdf/pagina-diseno';
import * as figuras from './figuras';

export { figuras };

/** Phones show nothing of a larger canvas. */
const MAXIMO_PIXELES = 16_000_000;
const BLANCO = '#ffffff';

// The text of a picture, not a copy of it: each step of the history names the same one.
Object.assign(FabricImage.ownDefaults, { srcFromAttribute: true });
Object.assign(InteractiveFabricObject.ownDefaults, {
  borderColor: '#1f6391',
  cornerColor: BLANCO,
  cornerStrokeColor: '#1f6391',
  cornerStyle: 'circle',
  cornerSize: 11,
  transparentCorners: false,
});

/** What the selection panel shows of a selected object. */
export interface Seleccionado {
  relleno?: string;
  borde?: string;
  grosor: number;
  texto?: { tamano: number; fuente: string; negrita: boolean; italica: boolean; subrayado: boolean };
}

export interface Pincel {
  color: string;
  grosor: number;
  /** Takes away what lies beneath the stroke instead of painting over it. */
  goma?: boolean;
}

const aColor = (valor: unknown): string | undefined =>
  typeof valor === 'string' && valor ? `#${new Color(valor).toHex().toLowerCase()}` : undefined;

/** The canvas editor gives them a fill as well, which nobody sees. */
const sinRelleno = (objeto: FabricObject): boolean => objeto instanceof FabricImage || objeto instanceof Line;

function describir(objeto: FabricObject): Seleccionado {
  return {
    relleno: sinRelleno(objeto) ? undefined : aColor(objeto.fill),
    borde: aColor(objeto.stroke),
    grosor: objeto.stroke ? objeto.strokeWidth : 0,
    ...(objeto instanceof FabricText && {
      texto: {
        tamano: objeto.fontSize || 28,
        fuente: objeto.fontFamily || 'Arial',
        negrita: objeto.fontWeight === 'bold',
        italica: objeto.fontStyle === 'italic',
        subrayado: objeto.underline,
      },
    }),
  };
}

function alistarPincel(lienzo: Canvas, { color, grosor }: Pincel): void {
  lienzo.freeDrawingBrush ??= new PencilBrush(lienzo);
  lienzo.freeDrawingBrush.color = color;
  lienzo.freeDrawingBrush.width = grosor;
  lienzo.isDrawingMode = true;
}

/** The page that is being worked on. It brings the canvas editor along, so it is loaded with the first use. */
export class Lienzo {
  readonly #canvas: Canvas;
  #carga: AbortController | undefined;
  #termina: Promise<unknown> = Promise.resolve();
  #listo = false;
  #goma = false;

  constructor(
    elemento: HTMLCanvasElement,
    avisos: { seleccion: (objeto?: Seleccionado) => void; cambio: () => void },
  ) {
    const canvas = new Canvas(elemento, { backgroundColor: BLANCO, renderOnAddRemove: false });
    const seleccion = (): void => {
      const [objeto] = canvas.getActiveObjects();
      avisos.seleccion(objeto && describir(objeto));
    };
    const cambio = (): void => {
      if (this.#listo) avisos.cambio();
    };
    canvas.on({
      'selection:created': ({ selected: [objeto] }) => avisos.seleccion(describir(objeto)),
      'selection:updated': ({ selected: [objeto] }) =>
        objeto ? avisos.seleccion(describir(objeto)) : seleccion(),
      'selection:cleared': seleccion,
      'object:added': cambio,
      'object:removed': cambio,
      'object:modified': cambio,
      'path:created': ({ path }) => {
        if (this.#goma) path.globalCompositeOperation = 'destination-out';
        canvas.requestRenderAll();
      },
    });
    this.#canvas = canvas;
  }

  /** Shows a page; false when another was asked for meanwhile. */
  async cargar(pagina: PaginaDiseno): Promise<boolean> {
    this.#carga?.abort();
    const carga = (this.#carga = new AbortController());
    this.#listo = false;
    const { objects = [], background, backgroundImage } = pagina;
    const intento = this.#canvas.loadFromJSON(
      { objects, background: background || BLANCO, backgroundImage },
      undefined,
      carga,
    );
    this.#termina = intento.catch(() => undefined);
    try {
      await intento;
    } catch (error) {
      if (!carga.signal.aborted) throw error;
    }
    if (carga.signal.aborted) return false;
    this.#listo = true;
    this.#canvas.requestRenderAll();
    return true;
  }

  /** The page as it is; nothing while it is being loaded. */
  contenido(): PaginaDiseno | undefined {
    return this.#listo ? aPaginaDiseno(this.#canvas) : undefined;
  }

  medir(ancho: number, alto: number, zoom: number): void {
    const [width, height] = [ancho * zoom, alto * zoom];
    const nitidez = Math.min(1, Math.sqrt(MAXIMO_PIXELES / (width * height)));
    this.#canvas.enableRetinaScaling = width * height * devicePixelRatio ** 2 <= MAXIMO_PIXELES;
    this.#canvas.setDimensions({ width: width * nitidez, height: height * nitidez });
    this.#canvas.setDimensions({ width: `${width}px`, height: `${height}px` }, { cssOnly: true });
    this.#canvas.setZoom(zoom * nitidez);
    this.#canvas.requestRenderAll();
  }

  /** A single object becomes the selection. */
  async agregar(objetos: FabricObject[]): Promise<void> {
    await this.#termina;
    this.#canvas.add(...objetos);
    if (objetos.length === 1) this.#canvas.setActiveObject(objetos[0]);
    this.#canvas.requestRenderAll();
  }

  aplicar(propiedad: string, valor: unknown): void {
    for (const objeto of this.#canvas.getActiveObjects()) {
      objeto.set(propiedad, valor);
      objeto.setCoords();
    }
    this.#canvas.requestRenderAll();
  }

  eliminarSeleccionados(): void {
    const objetos = this.#canvas.getActiveObjects();
    this.#canvas.discardActiveObject();
    this.#canvas.remove(...objetos);
    this.#canvas.requestRenderAll();
  }

  /** What is being typed into a text belongs to it from here on. */
  terminarTexto(): void {
    const objeto = this.#canvas.getActiveObject();
    if (objeto instanceof IText && objeto.isEditing) objeto.exitEditing();
  }

  /** Strokes in place of selections, while there is a brush. */
  pintar(pincel: Pincel | null): void {
    this.#goma = !!pincel?.goma;
    if (!pincel) this.#canvas.isDrawingMode = false;
    else {
      this.#canvas.discardActiveObject();
      alistarPincel(this.#canvas, pincel);
    }
    this.#canvas.requestRenderAll();
  }

  get fondo(): string {
    return aColor(this.#canvas.backgroundColor) ?? BLANCO;
  }

  /** A colour takes the place of the picture. */
  ponerFondo(fondo: string | FabricImage): void {
    if (typeof fondo !== 'string') this.#canvas.backgroundImage = fondo;
    else Object.assign(this.#canvas, { backgroundColor: fondo, backgroundImage: undefined });
    this.#canvas.requestRenderAll();
  }

  soltar(): void {
    this.#carga?.abort();
    void this.#canvas.dispose();
  }
}

/** A small sheet to sign on. */
export class HojaFirma {
  readonly #canvas: Canvas;

  constructor(elemento: HTMLCanvasElement) {
    this.#canvas = new Canvas(elemento, { width: 320, height: 160, backgroundColor: BLANCO });
    alistarPincel(this.#canvas, { color: '#111827', grosor: 3 });
  }

  limpiar(): void {
    this.#canvas.clear();
    this.#canvas.backgroundColor = BLANCO;
    this.#canvas.requestRenderAll();
  }

  png(): string {
    return this.#canvas.toDataURL({ format: 'png', multiplier: 2 });
  }

  soltar(): void {
    void this.#canvas.dispose();
  }
}
