/*
 * Stores a confirmed import. importarLibro creates the inventory with the base fields and the new
 * ones, pairs columns with fields, then checks and saves row by row; the categories come last. A
 * refused row is noted with its Excel number and the others go on, but a wrong mapping or a list
 * without one good row throws. By then the inventory has been written and no transaction is opened
 * here, so the caller has to undo it.
 */
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { Static } from 'typebox';
import { CAMPOS_BASE_INVENTARIO } from '../../../src/app/inventory/data/campos-inventario.ts';
import { TIPOS_NUEVA_COLUMNA } from '../../../src/app/inventory/data/importacion-excel.ts';
import type { ResultadoImportacionExcel } from '../../../src/app/inventory/data/importacion-excel.ts';
import { Rechazo } from '../../http/rechazo.ts';
import type { UsuarioGuardado } from '../../auth/usuarios.datos.ts';
import { igualable } from '../../texto.ts';
import { crearInventario, productoVacio } from '../crear.ts';
import { asegurarCategorias } from '../inventario.datos.ts';
import type { InventarioGuardado } from '../inventario.datos.ts';
import { guardarValores } from '../producto.rules.ts';
import { valorDeCelda } from './celdas.ts';

const Texto = Type.String({ maxLength: 200 });
/**
 * The limit of rows lies above the 20,000 of the analysis because the rows come back with empty
 * ones for whatever stood above the headers.
 */
export const Importacion = Type.Object({
  sucursal_id: Texto,
  nombre: Texto,
  moneda: Type.String({ pattern: '^[A-Z]{3}$' }),
  nombre_archivo: Type.String({ default: '', maxLength: 500 }),
  mapeo: Type.Array(
    Type.Object({
      columna: Texto,
      accion: Type.Enum(['base', 'nueva', 'omitir']),
      campoEtiqueta: Type.String({ default: '', maxLength: 200 }),
      tipo: Type.Optional(Type.Enum([...TIPOS_NUEVA_COLUMNA])),
      requerido: Type.Optional(Type.Boolean()),
    }),
    { maxItems: 200 },
  ),
  filas: Type.Array(Type.Record(Type.String(), Type.Unknown()), { maxItems: 20_100 }),
});
type Datos = Static<typeof Importacion>;

/** The header in Excel is row 1. */
const PRIMERA_FILA = 2;

/**
 * All base fields are created, whether or not a column fills them.
 */
const camposDe = (mapeo: Datos['mapeo']) => [
  ...CAMPOS_BASE_INVENTARIO.map(({ nombre, tipo, requerido }) => ({
    nombre,
    tipo,
    requerido,
    es_base: true,
    visible_online: true,
  })),
  ...mapeo
    .filter(({ accion }) => accion === 'nueva')
    .map(({ campoEtiqueta, tipo = 'texto' as const, requerido = false }) => ({
      nombre: campoEtiqueta,
      tipo,
      requerido,
      es_base: false,
      visible_online: false,
    })),
];

/** Pairs each column with the field that it fills. */
function destinosDe(mapeo: Datos['mapeo'], { campos }: InventarioGuardado) {
  const usados = new Set<string>();
  return mapeo
    .filter(({ accion }) => accion !== 'omitir')
    .map(({ columna, campoEtiqueta }) => {
      // Looked up among the fields of the created inventory, since the ids exist only there.
      const campo = campos.find(({ nombre }) => igualable(nombre) === igualable(campoEtiqueta));
      if (!campo) throw new Rechazo(400, `No existe el campo "${campoEtiqueta}".`);
      // Otherwise the later column would silently replace the value of the earlier one in
      // valoresDe.
      if (usados.has(campo.id)) throw new Rechazo(400, `Dos columnas van al campo "${campo.nombre}".`);
      usados.add(campo.id);
      return { columna, campo };
    });
}

function valoresDe(fila: Record<string, unknown>, destinos: ReturnType<typeof destinosDe>) {
  const valores = destinos.map(({ columna, campo }) => {
    // Empty cells have no key in the row and count as null. Object.hasOwn keeps a column named
    // "toString" or "__proto__" from reading what each object inherits.
    const leido = valorDeCelda(campo, Object.hasOwn(fila, columna) ? fila[columna] : null);
    // The first bad cell refuses the whole row, so a row reports one reason.
    if ('motivo' in leido) throw new Rechazo(400, leido.motivo);
    return [campo.nombre, leido.valor] as const;
  });
  return Object.fromEntries(valores);
}

/** Makes the inventory and its products; rows that cannot be products are left out and named. */
export function importarLibro(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  { sucursal_id, nombre, moneda, mapeo, filas }: Datos,
): ResultadoImportacionExcel {
  const inventario = crearInventario(db, usuario, {
    sucursal_id,
    nombre,
    moneda,
    publicar_internet: false,
    campos: camposDe(mapeo),
  });
  // Runs before the loop, so a wrong mapping is refused before a product is saved.
  const destinos = destinosDe(mapeo, inventario);
  const errores: ResultadoImportacionExcel['errores'] = [];
  const importados: Record<string, unknown>[] = [];
  for (const [i, fila] of filas.entries()) {
    // Skipped but still counted by i, which keeps the later row numbers right.
    if (!Object.keys(fila).length) continue;
    try {
      const valores = valoresDe(fila, destinos);
      importados.push(guardarValores(db, inventario, productoVacio(inventario), valores, true).valores);
    } catch (error) {
      // Only a Rechazo is the row's own fault; another error ends the import.
      if (!(error instanceof Rechazo)) throw error;
      // With one title row above the headers, the product in row 6 has i = 4, and 4 + 2 gives 6.
      errores.push({ fila: i + PRIMERA_FILA, motivo: error.message });
    }
  }
  if (!importados.length) {
    const [primero] = errores;
    throw new Rechazo(
      400,
      primero
        ? `Ninguna fila se puede importar. Fila ${primero.fila}: ${primero.motivo}`
        : 'El libro no tiene productos.',
    );
  }
  // Takes the accepted rows only, so a refused one adds no category here.
  asegurarCategorias(db, inventario, ...importados);
  return { insertados: importados.length, omitidos: errores.length, errores };
}
