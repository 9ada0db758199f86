import { CODIGO_POSTAL_PATTERN, RFC_PATTERN } from '../../src/app/core/empresa/campos-empresa.ts';
import type { Empresa } from '../../src/app/core/empresa/empresa.ts';
import { Rechazo } from '../http/rechazo.ts';
import { esCorreo } from '../texto.ts';

const tiene = (forma: RegExp) => (valor: string) => forma.test(valor);

const REGLAS: [keyof Empresa, (valor: string) => boolean, string][] = [
  ['nombre', tiene(/\S/), 'Escribe el nombre de la empresa.'],
  ['rfc', tiene(RFC_PATTERN), 'El RFC no es válido.'],
  ['codigo_postal', tiene(CODIGO_POSTAL_PATTERN), 'El código postal debe tener 5 dígitos.'],
  ['correo_facturacion', esCorreo, 'El correo de facturación no es válido.'],
];

/** Tidies what was typed and refuses what no company can have; an emptied field is fine, except the name. */
export function revisarEmpresa<T extends Partial<Empresa>>(datos: T): T {
  const limpios = { ...datos };
  if (limpios.rfc !== undefined) limpios.rfc = limpios.rfc.trim().toUpperCase();
  if (limpios.correo_facturacion !== undefined)
    limpios.correo_facturacion = limpios.correo_facturacion.trim().toLowerCase();
  for (const [campo, valida, mensaje] of REGLAS) {
    const valor = limpios[campo];
    const vacio = valor === undefined || (valor === '' && campo !== 'nombre');
    if (!vacio && !valida(String(valor))) throw new Rechazo(400, mensaje);
  }
  return limpios;
}
