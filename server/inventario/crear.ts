/*
 * Creates an inventory together with the definitions of its fields, and prepares blank products
 * for it. The checks on name, publishing right, field names and branch all come before the save,
 * so a refused request stores nothing. The audit entry is written last, from the record as saved.
 */
import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { Static } from 'typebox';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { CATALOGO_PROD_SERV } from '../catalogos-din/clave-prod-serv.catalogo.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { exigirSucursal } from '../sucursal/sucursal.rules.ts';
import { igualable } from '../texto.ts';
import { Campo, Datos } from './esquemas.ts';
import { inventarios } from './inventario.datos.ts';
import type { InventarioGuardado, ProductoGuardado } from './inventario.datos.ts';

/**
 * The fields must be given at creation, at least one and at most 200.
 */
export const NuevoInventario = Type.Object({
  ...Datos.properties,
  sucursal_id: Type.String(),
  campos: Type.Array(Campo, { minItems: 1, maxItems: 200 }),
});

/**
 * Gives back the trimmed name, so callers should store the result and not the text they passed in.
 * A name of spaces alone is refused.
 */
export function exigirNombre(nombre: string): string {
  if (!nombre.trim()) throw new Rechazo(400, 'Escribe el nombre del inventario.');
  return nombre.trim();
}

export function crearInventario(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  datos: Static<typeof NuevoInventario>,
): InventarioGuardado {
  const nombre = exigirNombre(datos.nombre);
  // The right to publish is asked for only when the request wants to publish.
  if (datos.publicar_internet) exigirPermiso(usuario, 'inv.publicar');
  // Names are compared in their `igualable` form, not as typed, and one that comes out empty is
  // refused as well.
  const nombres = datos.campos.map((campo) => igualable(campo.nombre));
  // Values are kept by field name.
  if (nombres.includes('') || new Set(nombres).size < nombres.length)
    throw new Rechazo(400, 'Cada campo necesita un nombre distinto.');
  // The spread comes first so that the values below win, such as the trimmed name over the one
  // received.
  const creado = inventarios(db).guardar({
    ...elegir(Datos, datos),
    id: randomUUID(),
    empresa_id: usuario.empresa_id,
    sucursal_id: exigirSucursal(db, usuario, datos.sucursal_id).id,
    nombre,
    nivel_funnel: 'solo_whatsapp',
    numero_whatsapp_id: null,
    activo: true,
    created_at: new Date().toISOString(),
    campos: datos.campos.map((campo, orden) => {
      // An absent catalogue and a null one are both stored as null. `orden` is the position in the
      // request, from 0.
      const catalogo_relacionado_id = campo.catalogo_relacionado_id ?? null;
      return {
        ...elegir(Campo, campo),
        id: randomUUID(),
        nombre: campo.nombre.trim(),
        orden,
        catalogo_relacionado_id,
        catalogo_codigo: catalogo_relacionado_id === CATALOGO_PROD_SERV.id ? CATALOGO_PROD_SERV.codigo : null,
        catalogo_relacionado_campo_texto: campo.catalogo_relacionado_campo_texto ?? null,
      };
    }),
  });
  // Needs the saved record, since its id is generated during the save above.
  auditar(db, usuario, {
    accion: 'CREATE_INVENTARIO',
    tabla: 'inventarios',
    id_registro: creado.id,
    datos_nuevos: creado,
  });
  return creado;
}

/** A product before its values are known. */
export const productoVacio = ({ id, empresa_id }: InventarioGuardado): ProductoGuardado => ({
  id: randomUUID(),
  empresa_id,
  inventario_id: id,
  valores: {},
  activo: true,
  created_at: new Date().toISOString(),
  clave_prod_serv: '',
  clave_unidad: '',
  stock_minimo: 0,
  veces_usado: 0,
  busqueda: '',
});
