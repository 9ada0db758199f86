/**
 * Writes a PDF piece by piece: a catalog, a page list, then three objects for each page (the page,
 * its drawing commands and its picture), and at the end a table of where each object starts.
 * `escribir` keeps the running length, from which `objeto` notes those places, so everything must
 * be written through them and in order.
 */
export interface PaginaPdf {
  ancho: number;
  alto: number;
  imagen: {
    ancho: number;
    alto: number;
    datos: Uint8Array<ArrayBuffer>;
    /** `FlateDecode` for plain RGB, `DCTDecode` for a JPEG. */
    filtro: 'FlateDecode' | 'DCTDecode';
  };
}

/** A PDF document whose pages are one picture each; sizes in points. */
export function escribirPdf(paginas: readonly PaginaPdf[]): Blob {
  const partes: (string | Uint8Array<ArrayBuffer>)[] = [];
  const lugares: number[] = [];
  let largo = 0;
  const escribir = (parte: string | Uint8Array<ArrayBuffer>): void => {
    partes.push(parte);
    // Counts characters for text and bytes for arrays. The two agree only while the text is plain
    // ASCII; an accented letter would shift every later offset.
    largo += parte.length;
  };
  const objeto = (diccionario: string, corriente?: string | Uint8Array<ArrayBuffer>): void => {
    lugares.push(largo);
    escribir(`${lugares.length} 0 obj\n`);
    if (corriente === undefined) escribir(diccionario);
    else {
      // Cuts off the closing `>>` to add the length: `<<>>` with 30 bytes becomes `<</Length
      // 30>>`.
      escribir(`${diccionario.slice(0, -2)}/Length ${corriente.length}>>\nstream\n`);
      escribir(corriente);
      escribir('\nendstream');
    }
    escribir('\nendobj\n');
  };

  escribir('%PDF-1.4\n');
  objeto('<</Type/Catalog/Pages 2 0 R>>');
  // Objects 1 and 2 are the catalog and this list, so the pages are objects 3, 6, 9 and so on.
  const hijas = paginas.map((_, i) => `${3 + 3 * i} 0 R`).join(' ');
  objeto(`<</Type/Pages/Count ${paginas.length}/Kids[${hijas}]>>`);
  for (const { ancho, alto, imagen } of paginas) {
    const id = lugares.length + 1;
    objeto(
      `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${ancho} ${alto}]/Contents ${id + 1} 0 R` +
        `/Resources<</XObject<</Hoja ${id + 2} 0 R>>>>>>`,
    );
    objeto('<<>>', `${ancho} 0 0 ${alto} 0 0 cm /Hoja Do`);
    objeto(
      `<</Type/XObject/Subtype/Image/Width ${imagen.ancho}/Height ${imagen.alto}` +
        `/ColorSpace/DeviceRGB/BitsPerComponent 8/Filter/${imagen.filtro}>>`,
      imagen.datos,
    );
  }
  const tabla = largo;
  // Each entry must be exactly 20 bytes long, the space before the line break included, because
  // readers jump to it by number.
  const entradas = lugares.map((lugar) => `${String(lugar).padStart(10, '0')} 00000 n \n`).join('');
  escribir(`xref\n0 ${lugares.length + 1}\n0000000000 65535 f \n${entradas}`);
  escribir(`trailer\n<</Size ${lugares.length + 1}/Root 1 0 R>>\nstartxref\n${tabla}\n%%EOF\n`);
  return new Blob(partes, { type: 'application/pdf' });
}
