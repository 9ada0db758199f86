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

interface Trazo {
  hoja: Hoja;
  /** The company's, as dark as letters must be. */
  color: string;
  documento: Documento;
}

const formato = new Intl.NumberFormat('es-MX', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
const dinero = (monto: number) => `${monto < 0 ? '−' : ''}$${formato.format(Math.abs(monto))}`;
const cifra = new Intl.NumberFormat('es-MX', { maximumFractionDigits: 6 });

/** Where the columns of the lines end; the discount has one only when something is discounted. */
const columnasDe = ({ partidas }: Documento) =>
  partidas.some(({ descuento_pct }) => descuento_pct)
    ? { importe: DERECHA, descuento: 502, precio: 467, cantidad: 393 }
    : { importe: DERECHA, descuento: null, precio: 490, cantidad: 393 };
const ANCHO_TEXTO = 275;

const altoTotales = ({ importes }: Documento) => importes.length * 17 + 44;

function encabezado({ hoja, color, documento }: Trazo): number {
  const { emisor, titulo, folio, fecha, sello } = documento;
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
  hoja.texto(DERECHA, 73, fecha, { ...PROSA, ancla: 'derecha' });
  if (sello)
    hoja.texto(DERECHA, 87, sello, {
      peso: 'negrita',
      tamano: 11,
      color: '#bf2a2a',
      ancla: 'derecha',
    });
  y = Math.max(y + 9, sello ? 110 : 98);
  hoja.linea(MARGEN, DERECHA, y, color, 1.5);
  return y + 17;
}

function destinatario({ hoja, color, documento }: Trazo, arriba: number): number {
  const { para, moneda, total } = documento;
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

function cabezaDeTabla({ hoja, color, documento }: Trazo, y: number): number {
  const columnas = columnasDe(documento);
  const estilo = { tamano: 8.5, peso: 'media', color } satisfies Estilo;
  const fin = { ...estilo, ancla: 'derecha' } satisfies Estilo;
  hoja.texto(MARGEN, y, 'Descripción', estilo);
  hoja.texto(columnas.cantidad, y, 'Cantidad', fin);
  hoja.texto(columnas.precio, y, 'Precio unitario', fin);
  if (columnas.descuento) hoja.texto(columnas.descuento, y, 'Desc.', fin);
  hoja.texto(columnas.importe, y, 'Importe', fin);
  hoja.linea(MARGEN, DERECHA, y + 17, color, 0.9);
  return y + 17;
}

function tabla(trazo: Trazo, arriba: number): number {
  const { hoja, documento } = trazo;
  const { partidas } = documento;
  const columnas = columnasDe(documento);
  const paginaDeTabla = (): number => {
    hoja.pagina();
    return cabezaDeTabla(trazo, MARGEN);
  };
  let y = cabezaDeTabla(trazo, arriba);
  for (const [i, partida] of partidas.entries()) {
    const nombre = hoja.renglones(partida.nombre, ANCHO_TEXTO, { peso: 'media' });
    const descripcion = partida.descripcion ? hoja.renglones(partida.descripcion, ANCHO_TEXTO, MENUDA) : [];
    const alto = 15 + nombre.length * ALTO_NOMBRE + descripcion.length * ALTO_MENUDA;
    const junto = alto + (i === partidas.length - 1 ? altoTotales(documento) : 0);
    // A row that fits on a page is never cut; the last one stays with the totals.
    if (y + junto > PIE && MARGEN + 17 + junto <= PIE) y = paginaDeTabla();

    y += 8;
    const fin = { ancla: 'derecha' } satisfies Estilo;
    const { unidad, precio_unitario, descuento_pct } = partida;
    hoja.texto(columnas.cantidad, y, [cifra.format(partida.cantidad), unidad].filter(Boolean).join(' '), fin);
    hoja.texto(columnas.precio, y, dinero(precio_unitario), fin);
    if (descuento_pct && columnas.descuento)
      hoja.texto(columnas.descuento, y, `${cifra.format(descuento_pct)}%`, fin);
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

function totales({ hoja, color, documento }: Trazo, arriba: number): number {
  const { importes, moneda, total, notas } = documento;
  let y = arriba;
  if (y + altoTotales(documento) - 14 > PIE) {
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
  return Math.max(y + 30, notas?.trim() ? notasDesde(hoja, inicio, notas, y + 30) : 0);
}

/** Beside the totals; long ones go on in the same column. Gives where the longer of both ends. */
function notasDesde(hoja: Hoja, arriba: number, texto: string, finTotales: number): number {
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

function despedida({ hoja, color, documento }: Trazo, arriba: number): void {
  const { cierre } = documento;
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

/** Draws the document in the company's colour; its columns add up to the totals below them. Each part says where it ends. */
export function dibujarDocumento(documento: Documento): Promise<Buffer> {
  const { emisor, titulo, folio } = documento;
  const hoja = new Hoja(`${titulo} ${folio}`, emisor.nombre);
  const trazo = { hoja, color: legible(emisor.color, '#ffffff', NEGRO), documento };

  let y = encabezado(trazo);
  y = destinatario(trazo, y);
  y = tabla(trazo, y);
  y = totales(trazo, y);
  despedida(trazo, y);
  hoja.alFinal((pagina, paginas) => {
    hoja.linea(MARGEN, ANCHO - MARGEN, 746, FILETE);
    hoja.texto(MARGEN, 753, `${emisor.nombre} · ${titulo} ${folio}`, { ...MENUDA, tamano: 8 });
    hoja.texto(DERECHA, 753, `Página ${pagina} de ${paginas}`, { ...MENUDA, tamano: 8, ancla: 'derecha' });
  });
  return hoja.bytes();
}
