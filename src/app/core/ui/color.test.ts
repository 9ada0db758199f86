import assert from 'node:assert/strict';
import test from 'node:test';
import {
  colorDe,
  colorComplementario,
  colorConAlfa,
  colorTextoContraste,
  limitarRango,
  mezclarColor,
  rotarTono,
} from './color.ts';

test('mixing runs from the first colour to the second', () => {
  assert.equal(mezclarColor('#5B21B6', '#000000', 0), '#5b21b6');
  assert.equal(mezclarColor('#5b21b6', '#000000', 1), '#000000');
  assert.equal(mezclarColor('#4482c9', '#FFFFFF', 0.82), '#ddE9f5'.toLowerCase());
});

test('turning the hue keeps greys, and comes round after a full turn', () => {
  assert.equal(rotarTono('#ff0000', 120), '#00ff00');
  assert.equal(rotarTono('#ff0000', -120), '#0000ff');
  assert.equal(rotarTono('#808080', 77.5), '#808080');
  assert.equal(rotarTono('#4482C9', 0), '#4482c9');
  assert.equal(colorComplementario(colorComplementario('#4482c9')), '#4482c9');
});

test('text is legible on its background and colours take an opacity', () => {
  assert.equal(colorTextoContraste('#0b1f3a'), '#ffffff');
  assert.equal(colorTextoContraste('#dceefa'), '#22262f');
  assert.equal(colorConAlfa('#4482c9', 0.5), 'rgba(68, 130, 201, 0.5)');
  assert.deepEqual(
    [limitarRango(0, 0.18, 1), limitarRango(-45, 60, 45), limitarRango(0.5, 0.2, 1.8)],
    [0.18, 45, 0.5],
  );
});

test('only "#rgb" and "#rrggbb" are colours', () => {
  const textos = ['#0A7', ' #4482C9 ', '4482c9', '#4482c', 'azul', '', null];
  assert.deepEqual(textos.map(colorDe), ['#00aa77', '#4482c9', null, null, null, null, null]);
});
