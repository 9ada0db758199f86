import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import {
  CATALOGO_PERMISOS,
  DEPENDENCIAS_PERMISOS,
  PERMISOS_SECUNDARIO,
  clavePermiso,
  dependientesDePermiso,
  esPermisoProximamente,
  requisitosDePermiso,
} from './catalogo-permisos.ts';
import { dependientesDeModulo, moduloVisible, requisitosDeModulo } from './modulos-negocio.ts';

const permisos = CATALOGO_PERMISOS.flatMap((modulo) => modulo.permisos);
const ids = new Set(permisos.map((permiso) => permiso.id));

test('the catalogue is complete, and every rule and text refers to it', () => {
  assert.equal(CATALOGO_PERMISOS.length, 26);
  assert.equal(permisos.length, 171);
  assert.equal(ids.size, 171);
  const citados = [...PERMISOS_SECUNDARIO, ...Object.entries(DEPENDENCIAS_PERMISOS).flat(2)];
  assert.deepEqual(
    citados.filter((id) => !ids.has(id)),
    [],
  );
  assert.deepEqual(
    permisos.filter((permiso) => esPermisoProximamente(permiso.id)).map((permiso) => permiso.id),
    ['notif.smtp_propio'],
  );
  for (const idioma of ['es', 'en']) {
    const ruta = new URL(`../../../../public/assets/i18n/${idioma}/configuracion.json`, import.meta.url);
    const textos = JSON.parse(readFileSync(ruta, 'utf8')).CONFIGURACION.PERMISOS;
    const claves = [
      ...CATALOGO_PERMISOS.map((modulo) => `MODULE_${modulo.id.toUpperCase()}`),
      ...permisos
        .map((permiso) => clavePermiso(permiso.id).split('.').pop()!)
        .flatMap((clave) => [clave, `${clave}_DESC`]),
    ];
    assert.deepEqual(
      claves.filter((clave) => !textos[clave]),
      [],
      idioma,
    );
  }
});

test('prerequisites and dependents follow every level, in order', () => {
  const casos: [(id: string) => string[], string, string][] = [
    [requisitosDePermiso, 'rep.ver', 'ventas.ver oc.ver suc.ver'],
    [requisitosDePermiso, 'cot.credito', 'cot.crear cli.ver suc.ver'],
    [requisitosDePermiso, 'inv.producto.lotes.gestionar', 'inv.producto.lotes.ver inv.ver'],
    [requisitosDePermiso, 'no.existe', ''],
    [dependientesDePermiso, 'suc.ver', 'cot.crear inv.crear ventas.crear rep.ver ventas.credito cot.credito'],
    [dependientesDePermiso, 'no.existe', ''],
    [requisitosDeModulo, 'ventas', 'caja'],
    [requisitosDeModulo, 'caja', ''],
    [dependientesDeModulo, 'clientes', 'cotizaciones nutricion'],
  ];
  for (const [cierre, id, esperado] of casos) assert.equal(cierre(id).join(' '), esperado, id);
});

test('a module shows by what the company switched on and by nutrition mode', () => {
  const casos: [string, boolean, boolean, boolean][] = [
    ['inventario', false, false, true],
    ['inventario', true, true, false],
    ['ventas', false, false, false],
    ['nutricion', true, true, true],
    ['sucursales', false, true, true],
  ];
  for (const [id, activo, nutricion, visible] of casos) {
    assert.equal(
      moduloVisible(id, () => activo, nutricion),
      visible,
      id,
    );
  }
});
