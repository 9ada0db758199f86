import { TINTA as NEGRO, legible, mezclarColor } from '../../src/app/core/ui/color.ts';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { ANCHO, DERECHA, FILETE, GRIS, Hoja, MARGEN } from './hoja.ts';
import type { Estilo } from './hoja.ts';

export interface Emisor {
  nombre: string;
  /** Tax id, address, how to reach him. */
  datos: string[];
  /** "#rrggbb"; darkened until it can be read on white. */
  color: string;
  /** PNG. */
  logo: Buffer | null;
}

export interface Partida {
  nombre: string;
  descripcion?: string | null;
  cantidad: number;
  unidad?: string | null;
  precio_unitario: number;
  descuento_pct?: number;
}

/** A quote, order or invoice: one family. What is missing leaves no gap. */
export interface Documento {
  titulo: string;
  folio: string;
  /** As it is printed. */
  fecha: string;
  /** Stands in red under the date: "CANCELADA". */
  sello?: string;
  emisor: Emisor;
  para: { rotulo: string; nombre: string; datos: string[] };
  moneda: string;
  total: { rotulo: string; importe: number; nota?: string };
  partidas: Partida[];
  /** Between the lines and the total, in this order. */
  importes: { rotulo: string; importe: number }[];
  notas?: string | null;
  /** At the foot of the last page: where it is answered, and a line to sign on. */
  cierre?: { antes: string; enlace: string; despues: string; firma: string };
}

const PIE = 736;
const COLUMNA = 366;
const PROSA = { tamano: 9.5, color: GRIS } satisfies Estilo;
const ALTO_PROSA = 13;
const ALTO_NOMBRE = 13;
const MENUDA = { tamano: 8.5, color: GRIS } satisfies Estilo;
const ALTO_MENUDA = 11.5;

/** Draws the document in the company's colour; its columns add up to the totals below them. */
export function dibujarDocumento(documento: Documento): Promise<Buffer> {
  const { emisor, para, titulo, folio, moneda, total, partidas, importes, notas, cierre } = documento;
  const hoja = new Hoja(`${titulo} ${folio}`, emisor.nombre);
  const color = legible(emisor.color, '#ffffff', NEGRO);
  const formato = new Intl.NumberFormat('es-MX', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
  const dinero = (monto: number) => `${monto < 0 ? '−' : ''}$${formato.format(Math.abs(monto))}`;
  const cantidad = new Intl.NumberFormat('es-MX', { maximumFractionDigits: 6 });

  function encabezado(): number {
    const x = emisor.logo ? 100 : MARGEN;
    if (emisor.logo) hoja.imagen(MARGEN, 36, 44, emisor.logo);
    const folioAncho = hoja.ancho(folio, { tamano: 19, peso: 'negrita' });
    const libre = DERECHA - folioAncho - 24 - x;
    let y = 36;
    for (const renglon of hoja.renglones(emisor.nombre, libre, { tamano: 15, peso: 'negrita' })) {
      hoja.texto(x, y, renglon, { tamano: 15, peso: 'negrita' });
      y += 19;
    }
    for (const renglon of emisor.datos.flatMap((dato) => hoja.renglones(dato, libre, PROSA))) {
      hoja.texto(x, y, renglon, PROSA);
      y += ALTO_PROSA;
    }
    hoja.texto(DERECHA, 37, titulo, { tamano: 10.5, color: GRIS, ancla: 'derecha' });
    hoja.texto(DERECHA, 49, folio, { tamano: 19, peso: 'negrita', color, ancla: 'derecha' });
    hoja.texto(DERECHA, 73, documento.fecha, { ...PROSA, ancla: 'derecha' });
    if (documento.sello)
      hoja.texto(DERECHA, 87, documento.sello, {
        peso: 'negrita',
        tamano: 11,
        color: '#bf2a2a',
        ancla: 'derecha',
      });
    y = Math.max(y + 9, documento.sello ? 110 : 98);
    hoja.linea(MARGEN, DERECHA, y, color, 1.5);
    return y + 17;
  }

  function destinatario(arriba: number): number {
    let y = arriba;
    hoja.texto(MARGEN, y, para.rotulo, PROSA);
    y += 16;
    const nombre = { tamano: 13, peso: 'negrita' } satisfies Estilo;
    for (const renglon of hoja.renglones(para.nombre, COLUMNA - MARGEN - 24, nombre)) {
      hoja.texto(MARGEN, y, renglon, nombre);
      y += 17;
    }
    for (const renglon of para.datos.flatMap((dato) => hoja.renglones(dato, COLUMNA - MARGEN - 24, PROSA))) {
      hoja.texto(MARGEN, y + 1, renglon, PROSA);
      y += ALTO_PROSA;
    }
    const alto = total.nota ? 76 : 58;
    hoja.caja(COLUMNA, arriba, DERECHA - COLUMNA, alto, mezclarColor(color, '#ffffff', 0.93));
    const borde = DERECHA - 14;
    hoja.texto(borde, arriba + 11, total.rotulo, { ...PROSA, ancla: 'derecha' });
    const ancho = hoja.ancho(moneda, { peso: 'media' }) + 4;
    hoja.texto(borde, arriba + 31.5, moneda, { peso: 'media', ancla: 'derecha' });
    hoja.texto(borde - ancho, arriba + 23, dinero(total.importe), {
      tamano: 19,
      peso: 'negrita',
      ancla: 'derecha',
    });
    if (total.nota) hoja.texto(borde, arriba + 52, total.nota, { ancla: 'derecha' });
    return Math.max(y, arriba + alto) + 18;
  }

  const conDescuento = partidas.some(({ descuento_pct }) => descuento_pct);
  const columnas = { importe: DERECHA, descuento: 502, precio: conDescuento ? 467 : 490, cantidad: 393 };
  const anchoTexto = 275;

  function cabezaDeTabla(y: number): number {
    const estilo = { tamano: 8.5, peso: 'media', color } satisfies Estilo;
    const fin = { ...estilo, ancla: 'derecha' } satisfies Estilo;
    hoja.texto(MARGEN, y, 'Descripción', estilo);
    hoja.texto(columnas.cantidad, y, 'Cantidad', fin);
    hoja.texto(columnas.precio, y, 'Precio unitario', fin);
    if (conDescuento) hoja.texto(columnas.descuento, y, 'Desc.', fin);
    hoja.texto(columnas.importe, y, 'Importe', fin);
    hoja.linea(MARGEN, DERECHA, y + 17, color, 0.9);
    return y + 17;
  }
  const paginaDeTabla = (): number => {
    hoja.pagina();
    return cabezaDeTabla(MARGEN);
  };

  const altoTotales = importes.length * 17 + 44;

  function tabla(arriba: number): number {
    let y = cabezaDeTabla(arriba);
    for (const [i, partida] of partidas.entries()) {
      const nombre = hoja.renglones(partida.nombre, anchoTexto, { peso: 'media' });
      const descripcion = partida.descripcion ? hoja.renglones(partida.descripcion, anchoTexto, MENUDA) : [];
      const alto = 15 + nombre.length * ALTO_NOMBRE + descripcion.length * ALTO_MENUDA;
      const junto = alto + (i === partidas.length - 1 ? altoTotales : 0);
      // A row that fits on a page is never cut; the last one stays with the totals.
      if (y + junto > PIE && MARGEN + 17 + junto <= PIE) y = paginaDeTabla();

      y += 8;
      const fin = { ancla: 'derecha' } satisfies Estilo;
      const { unidad, precio_unitario, descuento_pct } = partida;
      hoja.texto(
        columnas.cantidad,
        y,
        [cantidad.format(partida.cantidad), unidad].filter(Boolean).join(' '),
        fin,
      );
      hoja.texto(columnas.precio, y, dinero(precio_unitario), fin);
      if (descuento_pct) hoja.texto(columnas.descuento, y, `${cantidad.format(descuento_pct)}%`, fin);
      const importe = redondearCentavos(partida.cantidad * precio_unitario);
      hoja.texto(columnas.importe, y, dinero(importe), { ...fin, peso: 'media' });
      for (const renglon of nombre) {
        hoja.texto(MARGEN, y, renglon, { peso: 'media' });
        y += ALTO_NOMBRE;
      }
      for (const renglon of descripcion) {
        if (y + ALTO_MENUDA > PIE) y = paginaDeTabla() + 8;
        hoja.texto(MARGEN, y, renglon, MENUDA);
        y += ALTO_MENUDA;
      }
      y += 7;
      hoja.linea(MARGEN, DERECHA, y);
    }
    return y + 14;
  }

  function totales(arriba: number): number {
    let y = arriba;
    if (y + altoTotales - 14 > PIE) {
      hoja.pagina();
      y = MARGEN;
    }
    const inicio = y;
    for (const { rotulo, importe } of importes) {
      hoja.texto(COLUMNA, y, rotulo, PROSA);
      hoja.texto(DERECHA, y, dinero(importe), { ancla: 'derecha' });
      y += 17;
    }
    hoja.linea(COLUMNA, DERECHA, y + 1, color, 1.5);
    const grande = { tamano: 13, peso: 'negrita' } satisfies Estilo;
    hoja.texto(COLUMNA, y + 9, 'Total', grande);
    hoja.texto(DERECHA, y + 9, `${dinero(total.importe)} ${moneda}`, { ...grande, ancla: 'derecha' });
    return Math.max(y + 30, notas?.trim() ? notasDesde(inicio, notas, y + 30) : 0);
  }

  /** Beside the totals as long as they last, below them over the whole width. */
  function notasDesde(arriba: number, texto: string, finTotales: number): number {
    let y = arriba;
    hoja.texto(MARGEN, y, 'Notas', { peso: 'media' });
    y += ALTO_PROSA;
    for (const renglon of hoja.renglones(texto, COLUMNA - MARGEN - 30, PROSA)) {
      if (y + ALTO_PROSA > PIE) {
        hoja.pagina();
        y = MARGEN;
        finTotales = 0;
      }
      hoja.texto(MARGEN, y, renglon, PROSA);
      y += ALTO_PROSA;
    }
    return Math.max(y, finTotales);
  }

  function despedida(arriba: number): void {
    if (!cierre) return;
    const direccion = { ...PROSA, color, enlace: cierre.enlace } satisfies Estilo;
    const renglones = [
      { texto: cierre.antes, estilo: PROSA },
      { texto: cierre.enlace.replace(/^https?:\/\//, ''), estilo: direccion },
      { texto: cierre.despues, estilo: PROSA },
    ].flatMap(({ texto, estilo }) =>
      hoja.renglones(texto, COLUMNA - MARGEN - 18, estilo).map((renglon) => ({ renglon, estilo })),
    );
    const y = PIE - 7 - renglones.length * ALTO_PROSA;
    if (arriba + 12 > y) hoja.pagina();
    for (const [i, { renglon, estilo }] of renglones.entries())
      hoja.texto(MARGEN, y + i * ALTO_PROSA, renglon, estilo);
    hoja.linea(COLUMNA, DERECHA, PIE - 38, NEGRO, 0.7);
    hoja.texto((COLUMNA + DERECHA) / 2, PIE - 32, cierre.firma, { ...MENUDA, ancla: 'centro' });
  }

  despedida(totales(tabla(destinatario(encabezado()))));
  hoja.alFinal((pagina, paginas) => {
    hoja.linea(MARGEN, ANCHO - MARGEN, 746, FILETE);
    hoja.texto(MARGEN, 753, `${emisor.nombre} · ${titulo} ${folio}`, { ...MENUDA, tamano: 8 });
    hoja.texto(DERECHA, 753, `Página ${pagina} de ${paginas}`, { ...MENUDA, tamano: 8, ancla: 'derecha' });
  });
  return hoja.bytes();
}
