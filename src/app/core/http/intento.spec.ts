import { of, throwError } from 'rxjs';
import { Intento } from './intento';

describe('Intento', () => {
  it('names the same data alike until a change has arrived, whatever was tried in between', () => {
    const intento = new Intento();
    const claves: string[] = [];
    const envia = (monto: number, llega: boolean) =>
      intento
        .enviar({ monto }, (clave) => {
          claves.push(clave);
          return llega ? of({}) : throwError(() => new Error('lost'));
        })
        .subscribe({ error: () => undefined });

    envia(500, false);
    envia(600, false);
    envia(500, true);
    envia(500, true);
    const [primera, otra, repetida, nueva] = claves;
    expect(repetida).toBe(primera);
    expect(new Set([primera, otra, nueva]).size).toBe(3);
  });
});
