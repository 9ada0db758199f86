import { Subject } from 'rxjs';
import type { ProductoVenta } from '../../inventory/data/campos-producto';
import type { PaginaProductos } from '../data/productos-vendibles';
import { BusquedaProductos } from './busqueda-productos';

const producto = (id: string) => ({ id, nombre: `Producto ${id}`, codigo_barras: id }) as ProductoVenta;

describe('BusquedaProductos', () => {
  let pedidos: { q: string; page: number; responde: (...ids: string[]) => void }[];
  let busqueda: BusquedaProductos;
  const ids = () => busqueda.visibles().map(({ id }) => id);

  beforeEach(() => {
    vi.useFakeTimers();
    pedidos = [];
    busqueda = new BusquedaProductos(({ q, page }) => {
      const respuesta = new Subject<PaginaProductos>();
      const responde = (...ids: string[]) =>
        respuesta.next({ productos: ids.map(producto), total: ids.length });
      pedidos.push({ q, page, responde });
      return respuesta;
    });
    busqueda.reset();
    pedidos[0]!.responde('100', '200');
  });
  afterEach(() => vi.useRealTimers());

  it('asks once when typing stops, and until the answer shows what is at hand', () => {
    busqueda.escribir('1');
    vi.advanceTimersByTime(60);
    busqueda.escribir('10 ');
    expect(ids()).toEqual(['100']);
    vi.advanceTimersByTime(99);
    expect(pedidos).toHaveLength(1);
    vi.advanceTimersByTime(1);
    expect(pedidos.slice(1)).toMatchObject([{ q: '10', page: 0 }]);
    pedidos[1]!.responde('100', '101');
    expect(ids()).toEqual(['100', '101']);
  });

  it('drops the answer to an older question', () => {
    busqueda.irA(1);
    busqueda.irA(2);
    pedidos[2]!.responde('300');
    pedidos[1]!.responde('250');
    expect(ids()).toEqual(['300']);
  });

  it('finds every code read, however late the answers, but none for a document that was left', async () => {
    const hallados: string[] = [];
    const leer = (codigo: string) =>
      busqueda.leer(codigo).then((producto) => hallados.push(producto?.id ?? `no ${codigo}`));
    busqueda.escribir('10');
    const leidos = [leer('101'), leer('102')];
    expect(pedidos.slice(1).map(({ q }) => q)).toEqual(['101', '102']);
    pedidos[2]!.responde('1021', '102');
    pedidos[1]!.responde('101');
    await Promise.all(leidos);
    expect(hallados).toEqual(['102', '101']);
    expect(ids()).toEqual(['1021', '102']);

    const tarde = leer('103');
    busqueda.reset();
    pedidos[3]!.responde('103');
    await tarde;
    expect(hallados[2]).toBe('no 103');
  });
});
