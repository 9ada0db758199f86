import assert from 'node:assert/strict';
import { test } from 'node:test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { dibujarDocumento } from './documento.ts';

async function paginasDe(pdf: Buffer): Promise<string[]> {
  const documento = await getDocument({ data: new Uint8Array(pdf), verbosity: 0 }).promise;
  return Promise.all(
    Array.from({ length: documento.numPages }, async (_, i) => {
      const { items } = await (await documento.getPage(i + 1)).getTextContent();
      return items.map((item) => ('str' in item ? item.str : '')).join(' ');
    }),
  );
}

test('sixty lines and a text of forty-five stand whole in the document, the totals with the last line', async () => {
  const largo = Array.from({ length: 45 }, (_, i) => `palabra${i}`).join('\n');
  const pdf = await dibujarDocumento({
    titulo: 'Cotización',
    folio: 'COT-1',
    fecha: '15/03/2026',
    emisor: { nombre: 'La Herradura', datos: [], color: 'no es un color', logo: null },
    para: { rotulo: 'Preparada para', nombre: 'W'.repeat(200), datos: [] },
    moneda: 'MXN',
    total: { rotulo: 'Total con IVA', importe: 1234.5 },
    partidas: Array.from({ length: 60 }, (_, i) => ({
      nombre: `Partida${i}`,
      cantidad: 1,
      precio_unitario: 10,
      descripcion: i === 20 ? largo : null,
    })),
    importes: [{ rotulo: 'Subtotal', importe: 1064.22 }],
    notas: largo.replaceAll('palabra', 'nota'),
  });
  const paginas = await paginasDe(pdf);
  const palabras = new Set(paginas.join(' ').split(/\s+/));
  for (let i = 0; i < 60; i++) assert.ok(palabras.has(`Partida${i}`), `Partida${i}`);
  for (let i = 0; i < 45; i++) assert.ok(palabras.has(`palabra${i}`) && palabras.has(`nota${i}`), String(i));
  const ultima = paginas.find((pagina) => pagina.includes('Partida59'))!;
  assert.match(ultima, /\$1,234\.50 MXN/);
});
