import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { PasoRegistro } from '../data/pasos.ts';
import { pasoAlReanudar } from './reanudar.ts';
import type { Avance } from './reanudar.ts';

test('an unfinished sign-up goes on where it was left', () => {
  const duena: Avance = {
    secundario: false,
    tieneTelefono: true,
    telefonoVerificado: false,
    objetivo: 'verify_phone',
    tieneEmpresa: false,
    tieneSucursal: false,
  };
  const casos: [Partial<Avance>, PasoRegistro][] = [
    [{}, 'verify_phone'],
    [{ telefonoVerificado: true }, 'verify_email'],
    [{ objetivo: 'business_register', telefonoVerificado: true }, 'business_register'],
    [{ objetivo: 'branch_register' }, 'business_register'],
    [{ objetivo: 'branch_register', tieneEmpresa: true }, 'branch_register'],
    [{ objetivo: 'branch_register', tieneEmpresa: true, tieneSucursal: true }, 'modulos_negocio'],
    [{ secundario: true, tieneTelefono: false, objetivo: 'branch_register' }, 'contact_setup'],
    [{ secundario: true, objetivo: 'business_register' }, 'verify_phone'],
    [{ secundario: true, objetivo: 'business_register', telefonoVerificado: true }, 'verify_email'],
  ];
  for (const [cambios, paso] of casos)
    assert.equal(pasoAlReanudar({ ...duena, ...cambios }), paso, JSON.stringify(cambios));
});
