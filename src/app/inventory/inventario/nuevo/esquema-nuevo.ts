import type { PlantillaInventario } from '../../../core/referencias/catalogos.ts';
import { CAMPOS_BASE_INVENTARIO } from '../../data/campos-inventario.ts';
import type { NuevoInventario, TipoCampoInventario } from '../../data/inventario.ts';

/** A field of an inventory that is being made; its id counts only until then. */
export interface CampoBorrador {
  id: string;
  nombre: string;
  tipo: TipoCampoInventario;
  requerido: boolean;
  catalogo?: { id: string; columna: string };
}

export const esBase = (id: string): boolean => CAMPOS_BASE_INVENTARIO.some((campo) => campo.id === id);

/** The one for most shops, or whichever the server puts first. */
export const plantillaInicial = (plantillas: readonly PlantillaInventario[]): PlantillaInventario =>
  plantillas.find(({ id }) => id === 'pos-basico') ?? plantillas[0];

export const camposDe = ({ campos }: PlantillaInventario): CampoBorrador[] =>
  campos.map(({ nombre, tipo }, i) => ({
    id: `pc-${i}`,
    nombre,
    tipo,
    requerido: /categor/i.test(nombre),
  }));

/** The fields as the server takes them, in their order. */
export const esquemaDe = (
  campos: readonly CampoBorrador[],
  enLinea: ReadonlySet<string>,
): NuevoInventario['campos'] =>
  campos.map(({ id, nombre, tipo, requerido, catalogo }, orden) => ({
    nombre,
    tipo,
    requerido,
    orden,
    visible_online: enLinea.has(id),
    es_base: esBase(id),
    catalogo_relacionado_id: catalogo?.id ?? null,
    catalogo_relacionado_campo_texto: catalogo?.columna ?? null,
  }));

/** Products keep their values by field name: two of one name would share them. */
export const nombreRepetido = (campos: readonly CampoBorrador[], nombre: string): boolean =>
  campos.some((campo) => campo.nombre.trim().toLowerCase() === nombre.trim().toLowerCase());
