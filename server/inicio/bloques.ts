import type { DatabaseSync } from 'node:sqlite';
import type { ResumenInicio } from '../../src/app/core/inicio/resumen.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { misTareas, proximasCitas } from '../calendario/pendientes.ts';
import { mensajesCatalogo } from '../catalogo-mensajes/mensajes.datos.ts';
import { cotizacionesPendientes } from '../cotizaciones/pendientes.ts';
import { sin } from '../http/elegir.ts';
import { ordenesPendientes } from '../orden-compra/pendientes.ts';
import { comentariosDeClientes, proyectosIncompletos } from '../proyectos/pendientes.ts';
import { borradores } from '../ventas/borradores.ts';
import { FILAS, pendientesDe } from './pendientes.ts';

type Clave = keyof ResumenInicio;

interface Bloque<C extends Clave> {
  permiso: string;
  /** What waits for this user: how much, and the first rows. */
  leer: (db: DatabaseSync, usuario: UsuarioGuardado) => NonNullable<ResumenInicio[C]>;
}

function mensajes(db: DatabaseSync, { empresa_id }: UsuarioGuardado) {
  const donde = { leido: 0 };
  return {
    total: mensajesCatalogo(db).contar(empresa_id, donde),
    registros: mensajesCatalogo(db)
      .lista(empresa_id, { donde, orden: ['-created_at'], limite: FILAS })
      .map((mensaje) => sin(mensaje, 'empresa_id', 'leido')),
  };
}

/** The start screen's blocks. A slice that keeps real records of its kind puts its own reader here. */
export const bloques: { [C in Clave]-?: Bloque<C> } = {
  ventas_borrador: { permiso: 'ventas.ver', leer: borradores },
  ordenes_compra_pendientes: { permiso: 'oc.ver', leer: ordenesPendientes },
  comentarios_clientes: { permiso: 'proy.ver', leer: comentariosDeClientes },
  cotizaciones_pendientes: { permiso: 'cot.ver', leer: cotizacionesPendientes },
  cotizaciones_catalogo: {
    permiso: 'catalogo.cotizaciones.ver',
    leer: pendientesDe('cotizaciones_catalogo'),
  },
  mensajes_catalogo: { permiso: 'catalogo.mensajes.ver', leer: mensajes },
  proyectos_incompletos: { permiso: 'proy.ver', leer: proyectosIncompletos },
  mis_tareas_pendientes: { permiso: 'calendario.ver', leer: misTareas },
  proximas_citas: { permiso: 'calendario.ver', leer: proximasCitas },
};
