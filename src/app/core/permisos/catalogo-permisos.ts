import { CATALOGO_PERMISOS } from './modulos-permisos.ts';
import { dependientesDe, requisitosDe } from './requisitos.ts';
import type { Requisitos } from './requisitos.ts';

export { CATALOGO_PERMISOS };
export type { ModuloPermisos, Permiso } from './modulos-permisos.ts';

/** What a new collaborator may do; given as it stands, without adding prerequisites. */
export const PERMISOS_SECUNDARIO: ReadonlySet<string> = new Set([
  'ventas.ver',
  'ventas.crear',
  'ventas.confirmar',
  'ventas.pagar',
  'inv.ver',
  'caja.ver',
  'caja.abrir',
  'cli.ver',
  'cli.crear',
  'rep.ver',
  'config.ver',
  'calendario.ver',
  'bitacora.crear',
  'bitacora.ver',
]);

/** What each permission directly requires; `dependientesDePermiso` answers in this order. */
export const DEPENDENCIAS_PERMISOS: Requisitos = {
  'cot.crear': ['suc.ver', 'cli.ver'],
  'inv.crear': ['suc.ver'],
  'ventas.crear': ['suc.ver'],
  'oc.crear': ['prov.ver'],
  'ventas.credito': ['ventas.crear'],
  'cot.credito': ['cot.crear'],
  'oc.credito': ['oc.crear'],
  'cli.credito.agregar': ['cli.ver'],
  'cli.credito.editar': ['cli.ver'],
  'cli.credito.limite': ['cli.ver'],
  'cli.credito.eliminar': ['cli.ver'],
  'cli.direccion.agregar': ['cli.ver'],
  'cli.direccion.predeterminar': ['cli.ver'],
  'cli.direccion.eliminar': ['cli.ver'],
  'cli.contacto.agregar': ['cli.ver'],
  'cli.contacto.predeterminar': ['cli.ver'],
  'cli.contacto.eliminar': ['cli.ver'],
  'cli.comentario.agregar': ['cli.ver'],
  'cli.comentario.eliminar': ['cli.ver'],
  'cxc.abonar': ['cxc.ver'],
  'rep.ver': ['suc.ver', 'oc.ver', 'ventas.ver'],
  'rep.inventario': ['inv.ver'],
  'rep.cxc': ['cxc.ver'],
  'proy.vincular_venta': ['proy.finanzas.ver'],
  'proy.vincular_oc': ['proy.finanzas.ver'],
  'inv.ventas.ver': ['inv.ver'],
  'inv.producto.movimientos.ver': ['inv.ver'],
  'inv.producto.ventas.ver': ['inv.ver'],
  'inv.producto.clasificacion.ver': ['inv.ver'],
  'inv.producto.documentos.ver': ['inv.ver'],
  'inv.producto.imagen.subir': ['inv.producto.editar'],
  'inv.producto.documento.subir': ['inv.producto.editar'],
  'inv.producto.clientes.ver': ['inv.ver'],
  'inv.producto.proveedores.ver': ['inv.ver'],
  'inv.producto.mercadolibre.ver': ['inv.ver'],
  'inv.producto.mercadolibre.editar': ['inv.producto.mercadolibre.ver'],
  'inv.producto.mercadolibre.publicar': ['inv.producto.mercadolibre.ver'],
  'inv.producto.lotes.ver': ['inv.ver'],
  'inv.producto.lotes.gestionar': ['inv.producto.lotes.ver'],
  'config.integraciones.mercadolibre.ver': ['config.integraciones.ver'],
  'config.integraciones.mercadolibre.editar': ['config.integraciones.mercadolibre.ver'],
  'config.integraciones.google.editar': ['config.integraciones.ver'],
  'config.integraciones.apify.ver': ['config.integraciones.ver'],
  'config.integraciones.apify.editar': ['config.integraciones.apify.ver'],
  'fact.timbrar': ['fact.ver'],
  'fact.cancelar': ['fact.ver'],
  'calendario.cita.crear': ['cli.ver'],
  'bi.ver': ['inv.ver'],
  'bi.prospectar': ['bi.ver'],
  'traspaso.crear': ['traspaso.ver', 'inv.ver'],
  'traspaso.confirmar': ['traspaso.ver'],
  'traspaso.cancelar': ['traspaso.ver'],
};

export const requisitosDePermiso = (id: string): string[] => requisitosDe(DEPENDENCIAS_PERMISOS, id);
export const dependientesDePermiso = (id: string): string[] => dependientesDe(DEPENDENCIAS_PERMISOS, id);

export const esPermisoProximamente = (id: string): boolean =>
  CATALOGO_PERMISOS.some((modulo) =>
    modulo.permisos.some((permiso) => permiso.id === id && permiso.proximamente),
  );

/** A permission's name in Spanish, for what the server answers. */
export const nombrePermiso = (id: string): string =>
  CATALOGO_PERMISOS.flatMap(({ permisos }) => permisos).find((permiso) => permiso.id === id)?.label ?? id;

/** The translation key of a permission's name; its description's key ends in `_DESC`. */
export const clavePermiso = (id: string): string =>
  `CONFIGURACION.PERMISOS.PERM_${id.replaceAll('.', '_').toUpperCase()}`;
