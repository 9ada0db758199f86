import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { MultiNamespaceTranslateLoader } from './multi-namespace-translate-loader';

describe('the translations', () => {
  const arranca = async (lang: string) => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService({
          lang,
          fallbackLang: 'es',
          loader: provideTranslateLoader(MultiNamespaceTranslateLoader),
        }),
      ],
    });
    const textos = TestBed.inject(TranslateService);
    let lista = false;
    textos.use(lang).subscribe(() => (lista = true));
    await new Promise((sigue) => setTimeout(sigue));
    return { textos, servidor: TestBed.inject(HttpTestingController), lista: () => lista };
  };
  afterEach(() => void (globalThis.talvexTextos = undefined));

  it('survive a missing file and fall back to Spanish', async () => {
    const { textos, servidor, lista } = await arranca('en');
    const pedidos = servidor.match(() => true);
    expect(pedidos).toHaveLength(64);
    for (const pedido of pedidos) {
      const [, lang, ns] = /i18n\/(\w+)\/([\w-]+)\.json/.exec(pedido.request.url)!;
      if (ns === 'ventas' && lang === 'en') pedido.flush(null, { status: 500, statusText: '' });
      else if (ns === 'ventas') pedido.flush({ VENTAS: { TITLE: 'Ventas' } });
      else if (ns === 'caja') pedido.flush({ CAJA: { TITLE: lang === 'en' ? 'Till' : 'Caja' } });
      else pedido.flush({});
    }
    expect(lista()).toBe(true);
    expect(textos.instant(['VENTAS.TITLE', 'CAJA.TITLE', 'CAJA.NADA'])).toEqual({
      'VENTAS.TITLE': 'Ventas',
      'CAJA.TITLE': 'Till',
      'CAJA.NADA': 'CAJA.NADA',
    });
  });

  it('take what the host page has already asked for', async () => {
    globalThis.talvexTextos = { es: Promise.resolve({ APP: { NAME: 'Talvex' } }) };
    const { textos, servidor, lista } = await arranca('es');
    servidor.expectNone(() => true);
    expect([lista(), textos.instant('APP.NAME')]).toEqual([true, 'Talvex']);
  });
});
