/*
 * Tests RegresoStore against a made-up route and a fake HTTP backend: first which addresses name a
 * document to return to, then how saves that follow quickly on one another are queued, skipped and
 * reported.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { RegresoStore } from './regreso.store';

/**
 * A timer runs after the promise callbacks already queued, so the store's chain has gone as far as
 * it can when this resolves.
 */
const calma = () => new Promise((sigue) => setTimeout(sigue));

/**
 * The store reads the route once, in its constructor, so each case needs a fresh module. A null
 * token leaves the parameter out altogether.
 */
function abrir(token: string | null, consulta: Record<string, string>) {
  const snapshot = {
    paramMap: convertToParamMap(token ? { token } : {}),
    queryParamMap: convertToParamMap(consulta),
  };
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      RegresoStore,
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: ActivatedRoute, useValue: { snapshot } },
    ],
  });
  return { regreso: TestBed.inject(RegresoStore), http: TestBed.inject(HttpTestingController) };
}

describe('RegresoStore', () => {
  it('leads back only to a document that it knows', () => {
    const volverA = (...abierto: Parameters<typeof abrir>) => abrir(...abierto).regreso.volverA;
    expect(volverA('t', { volverA: 'orden-compra', id: '7' })).toBe('orden-compra');
    expect(volverA('t', { volverA: 'cotizacion' })).toBeNull();
    expect(volverA('t', { volverA: 'venta', id: '7' })).toBeNull();
    // Right in all but the token, which is enough to refuse it.
    expect(volverA(null, { volverA: 'cotizacion', id: '7' })).toBeNull();
  });

  it('uploads one PDF after the other, the newest last, and tells why one was refused', async () => {
    const { regreso, http } = abrir('t', { volverA: 'cotizacion', id: 'a/b' });
    const hechos: number[] = [];
    const guarda = (vez: number) =>
      regreso.subirArchivoFinal(async () => {
        hechos.push(vez);
        return new Blob([String(vez)]);
      });
    // The id 'a/b' must arrive as a%2Fb, or its slash would split the path. expectOne also fails
    // if two uploads are open at once.
    const subida = () => http.expectOne((p) => p.url.endsWith('cotizaciones/a%2Fb/diseno-pdf/archivo'));

    guarda(1);
    await calma();
    const primera = subida();
    guarda(2);
    guarda(3);
    await calma();
    // Two more saves are waiting, yet none may be sent before the first is answered.
    http.expectNone(() => true);
    primera.flush({});
    await calma();
    // Save 2 was overtaken by 3 while waiting, so its PDF was never built.
    expect([regreso.estado(), hechos]).toEqual(['SUBIENDO', [1, 3]]);
    subida().flush({ message: 'El documento cambió.' }, { status: 409, statusText: '' });
    await calma();
    expect([regreso.estado(), regreso.errorArchivo()]).toEqual(['SIN_SUBIR', 'El documento cambió.']);

    // A refused upload must not block the queue: the next save still goes through.
    guarda(4);
    await calma();
    subida().flush({});
    await calma();
    expect(regreso.estado()).toBe('SUBIDO');
  });
});
