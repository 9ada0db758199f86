import assert from 'node:assert/strict';
import { test } from 'node:test';
import { LADAS, LADAS_REGISTRO, TELEFONO_PATTERN, filtrarLadas } from './ladas.ts';
import { passwordCharsetValidator } from './password.ts';

test('dialling codes are found by part of the name or of the code', () => {
  const casos: [string, string[]][] = [
    ['1', ['1', '51', '81', '91']],
    ['5', ['52', '54', '55', '56', '57', '51']],
    ['ch', ['56', '86']],
    ['MÉX', ['52']],
    ['mexico', []],
    ['+52', []],
  ];
  for (const [busqueda, codigos] of casos)
    assert.deepEqual(
      filtrarLadas(LADAS, busqueda).map(({ code }) => code),
      codigos,
      busqueda,
    );
  assert.equal(LADAS[0].flag, '🇲🇽');
  assert.deepEqual(
    filtrarLadas(LADAS_REGISTRO, '58').map(({ nombre }) => nombre),
    ['Venezuela'],
  );
  assert.equal(LADAS_REGISTRO[8].nombre, 'España');
});

test('a phone number is 7 to 15 digits and nothing else', () => {
  for (const bueno of ['1234567', '123456789012345']) assert.match(bueno, TELEFONO_PATTERN);
  for (const malo of ['123456', '1234567890123456', '55 1234 5678', '55-12345678', '+525512345678'])
    assert.doesNotMatch(malo, TELEFONO_PATTERN);
});

test('a password holds only what every keyboard can type', () => {
  const todos = Array.from({ length: 94 }, (_, i) => String.fromCharCode(33 + i)).join('');
  for (const buena of ['', 'abc123#$%', todos])
    assert.equal(passwordCharsetValidator({ value: () => buena }), null);
  for (const mala of ['abc 123', 'contraseña', 'ándale1', 'tab\tcero', 'fin\n'])
    assert.equal(passwordCharsetValidator({ value: () => mala })?.kind, 'pattern', JSON.stringify(mala));
});
