import assert from 'node:assert/strict';
import { test } from 'node:test';
import { csv } from './csv.ts';

test('writes cells that a spreadsheet shows as they are and never runs', async () => {
  const archivo = csv([
    ['Nombre', 'Notas'],
    ['Tubo 1/2"', '=HYPERLINK("http://x")'],
    [-4.5, '+52 55 1234 5678'],
    [null, '@suma'],
  ]);
  // Read as bytes: a text would lose the mark by which the accents are known.
  assert.equal(
    new TextDecoder('utf-8', { ignoreBOM: true }).decode(await archivo.arrayBuffer()),
    '\uFEFF"Nombre","Notas"\n"Tubo 1/2""","\'=HYPERLINK(""http://x"")"\n"-4.5","+52 55 1234 5678"\n"","\'@suma"',
  );
});
