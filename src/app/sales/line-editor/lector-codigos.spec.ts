import { TestBed } from '@angular/core/testing';
import { LectorCodigosService } from './lector-codigos.service';

describe('LectorCodigosService', () => {
  let ahora = 0;

  /** Types like a reader or, with a longer pause, like a hand. Tells what came of it. */
  function teclear(html: string, teclas: string[], pausa: number) {
    document.body.innerHTML = html;
    const control = document.body.firstElementChild as HTMLInputElement;
    const codigos: string[] = [];
    const suscripcion = TestBed.inject(LectorCodigosService).codigos.subscribe((codigo) =>
      codigos.push(codigo),
    );
    let enters = 0;
    ahora += 1000;
    for (const key of teclas) {
      const evento = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
      Object.defineProperty(evento, 'timeStamp', { value: (ahora += pausa) });
      const sigue = control.dispatchEvent(evento);
      if (key === 'Enter') enters += Number(sigue);
      else if (sigue && control instanceof HTMLInputElement) control.value += key;
    }
    suscripcion.unsubscribe();
    return { codigos, enters, valor: control.value };
  }

  it('catches a code wherever it would do harm, and nothing else', () => {
    const codigo = [...'7501234567890', 'Enter'];
    const boton = '<button>Cobrar</button>';
    const cantidad = '<input type="number" value="3">';
    const leido = { codigos: ['7501234567890'], enters: 0 };
    expect(teclear(boton, codigo, 2)).toMatchObject(leido);
    expect(teclear(boton, [...codigo, 'Enter'], 2)).toMatchObject(leido);
    expect(teclear(cantidad, codigo, 2)).toEqual({ ...leido, valor: '3' });
    expect(teclear('<input inputmode="decimal" value="80">', codigo, 20)).toEqual({ ...leido, valor: '80' });

    expect(teclear('<input type="search">', codigo, 2)).toMatchObject({ codigos: [], enters: 1 });
    expect(teclear(cantidad, [...'1500', 'Enter'], 90)).toEqual({ codigos: [], enters: 1, valor: '31500' });
    expect(teclear(boton, ['Enter'], 2)).toMatchObject({ codigos: [], enters: 1 });
  });
});
