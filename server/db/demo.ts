import type { DatabaseSync } from 'node:sqlite';
import { sembrar as auth } from '../auth/auth.demo.ts';
import { sembrar as empresa } from '../empresa/empresa.demo.ts';
import { sembrar as calendario } from '../calendario/calendario.demo.ts';
import { sembrar as cliente } from '../cliente/cliente.demo.ts';
import { sembrar as cotizaciones } from '../cotizaciones/cotizaciones.demo.ts';
import { sembrar as facturacion } from '../facturacion/facturacion.demo.ts';
import { sembrar as giros } from '../giros/giros.demo.ts';
import { sembrar as inicio } from '../inicio/inicio.demo.ts';
import { sembrar as inventario } from '../inventario/inventario.demo.ts';
import { sembrar as lotes } from '../lotes/lotes.demo.ts';
import { sembrar as ordenCompra } from '../orden-compra/orden-compra.demo.ts';
import { sembrar as permisos } from '../permisos/permisos.demo.ts';
import { sembrar as proveedor } from '../proveedor/proveedor.demo.ts';
import { sembrar as proyectos, vincular as documentosDeProyectos } from '../proyectos/proyectos.demo.ts';
import { sembrar as tipoCambio } from '../tipo-cambio/tipo-cambio.demo.ts';
import { sembrar as traspasos } from '../traspasos/traspasos.demo.ts';
import { sembrar as ventas } from '../ventas/ventas.demo.ts';
import { transaccion } from './abrir.ts';
import { Azar } from './azar.ts';
import type { Demo } from './azar.ts';

/** In the order in which they need one another. */
const siembras: ((demo: Demo) => void)[] = [
  giros,
  empresa,
  auth,
  permisos,
  inicio,
  tipoCambio,
  inventario,
  cliente,
  proyectos,
  calendario,
  ventas,
  lotes,
  traspasos,
  facturacion,
  proveedor,
  ordenCompra,
  documentosDeProyectos,
  cotizaciones,
];

/** Plants the demonstration company; `hoy` is the day its history leads up to. */
export function sembrarDemo(db: DatabaseSync, password: string, hoy = new Date()): void {
  transaccion(db, () => {
    for (const sembrar of siembras) sembrar({ db, azar: new Azar(20_260_101), hoy, password });
  });
}
