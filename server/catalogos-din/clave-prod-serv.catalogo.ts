import { CLAVES_PROD_SERV } from './clave-prod-serv.ts';
import type { CampoCatalogo, CatalogoDinamico } from '../../src/app/core/referencias/catalogo-dinamico.ts';

const campo = (orden: number, nombre_fisico: string, etiqueta: string): CampoCatalogo => ({
  id: `clave_prod_serv-${nombre_fisico}`,
  etiqueta,
  nombre_fisico,
  tipo_dato: 'texto',
  longitud: null,
  es_requerido: nombre_fisico !== 'similares',
  es_unico: nombre_fisico === 'clave',
  visible_grid: true,
  visible_formulario: true,
  solo_lectura: true,
  orden,
  catalogo_relacionado_id: null,
  catalogo_relacionado_campo_texto: 'nombre',
});

/** The SAT's keys as the catalogue that every company can read. */
export const CATALOGO_PROD_SERV: CatalogoDinamico = {
  id: 'sat-clave-prod-serv',
  codigo: 'clave_prod_serv',
  nombre: 'Clave de producto o servicio (SAT)',
  modulo: 'sat',
  icono: 'request_quote',
  estado: 'publicado',
  alcance: 'global',
  es_sistema: true,
  campos: [
    campo(0, 'clave', 'Clave'),
    campo(1, 'nombre', 'Descripción'),
    campo(2, 'similares', 'También llamado'),
  ],
  validaciones: [],
};

/** The text of a record, as a field linked to its catalogue shows it. */
export function textoDeRegistro(catalogoId: string, id: string, columna: string | null): string | undefined {
  if (catalogoId !== CATALOGO_PROD_SERV.id) return undefined;
  const registro = CLAVES_PROD_SERV.find(({ clave }) => clave === id);
  return columna === 'clave' || columna === 'similares' ? registro?.[columna] : registro?.descripcion;
}
