import { Subject } from 'rxjs';
import { Autoguardado } from './autoguardado';

describe('Autoguardado', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const prepara = () => {
    const enviados: string[] = [];
    const respuestas: Subject<void>[] = [];
    const guardado = new Autoguardado((valor: string) => {
      enviados.push(valor);
      respuestas.push(new Subject());
      return respuestas.at(-1)!;
    });
    return { guardado, enviados, responde: () => respuestas.at(-1)!.complete() };
  };

  it('sends quick changes as one, and a newer one only after the running request', () => {
    const { guardado, enviados, responde } = prepara();
    for (const valor of ['a', 'ab', 'abc']) guardado.cambiar(valor);
    vi.advanceTimersByTime(499);
    expect(enviados).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(enviados).toEqual(['abc']);

    guardado.cambiar('abcd');
    vi.advanceTimersByTime(2000);
    expect(enviados).toEqual(['abc']);
    responde();
    expect(enviados).toEqual(['abc', 'abcd']);
    responde();
    expect(guardado.pendiente).toBe(false);
  });

  it('sends what waits at once when its screen closes, also behind a running request', () => {
    const { guardado, enviados, responde } = prepara();
    guardado.cambiar('a');
    guardado.ya();
    guardado.cambiar('b');
    guardado.ya();
    expect(enviados).toEqual(['a']);
    responde();
    expect(enviados).toEqual(['a', 'b']);
    responde();
    vi.advanceTimersByTime(1000);
    expect(enviados).toHaveLength(2);
  });
});
