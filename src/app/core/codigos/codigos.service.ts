import { Injectable } from '@angular/core';
import JsBarcode from 'jsbarcode';
import { correction, generate } from 'lean-qr';

export type NivelCorreccion = 'L' | 'M' | 'Q' | 'H';

/** Readers need a blank margin around a code: four modules. */
const MARGEN_QR = 4;

/** Draws codes as PNG images, black on white with their blank margin, so that they can be read from paper. */
@Injectable({ providedIn: 'root' })
export class CodigosService {
  /** Fails for more text than a code holds. */
  async generarQr(
    texto: string,
    {
      width = 480,
      errorCorrectionLevel = 'M',
    }: { width?: number; errorCorrectionLevel?: NivelCorreccion } = {},
  ): Promise<string> {
    const codigo = generate(texto, { minCorrectionLevel: correction[errorCorrectionLevel] });
    const modulos = codigo.size + 2 * MARGEN_QR;
    // Whole pixels for each module: blurred edges cost readers their distance.
    const escala = Math.max(1, Math.floor(width / modulos));
    const lado = Math.max(width, escala * modulos);
    const lienzo = Object.assign(document.createElement('canvas'), { width: lado, height: lado });
    const trazo = lienzo.getContext('2d')!;
    trazo.fillStyle = 'white';
    trazo.fillRect(0, 0, lado, lado);
    trazo.fillStyle = 'black';
    const inicio = Math.floor((lado - escala * codigo.size) / 2);
    for (let y = 0; y < codigo.size; y++)
      for (let x = 0; x < codigo.size; x++)
        if (codigo.get(x, y)) trazo.fillRect(inicio + x * escala, inicio + y * escala, escala, escala);
    return lienzo.toDataURL();
  }

  /** Throws for characters that a CODE128 barcode doesn't have. */
  generarCodigoBarras(
    valor: string,
    { height = 120, displayValue = true }: { height?: number; displayValue?: boolean } = {},
  ): string {
    const lienzo = document.createElement('canvas');
    JsBarcode(lienzo, valor, { format: 'CODE128', width: 3, height, displayValue, fontSize: 28, margin: 30 });
    return lienzo.toDataURL();
  }

  descargarDataUrl(dataUrl: string, nombre: string): void {
    Object.assign(document.createElement('a'), { href: dataUrl, download: nombre }).click();
  }
}
