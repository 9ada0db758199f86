/*
 * Fills the company emp-demo with suppliers from a fixed table. Ids and creation dates follow from
 * the position in the table and from hoy.
 */
import type { Demo } from '../db/azar.ts';
import { proveedores } from './proveedor.datos.ts';

/** Name, contact, phone, RFC, tax regime, postal code, terms; without an RFC the tax data are still to come. */
const PROVEEDORES = [
  ['Aceros del Bajío', 'Ramiro Cantú', '477 555 0110', 'ABA090312QX4', '601', '37290', 'NET30'],
  ['Pinturas Alborada', 'Lorena Sáenz', '55 5550 2231', 'PAL110507T12', '601', '54030', 'NET15'],
  ['Tornillería Montes', 'Óscar Montes', '55 5550 8874', 'MOSO710228H35', '612', '06080', 'CONTADO'],
  ['Cementos Peña Alta', 'Claudia Rivas', '777 555 0143', 'CPA000901LL7', '601', '62240', 'NET45'],
  ['Herramientas Forja Real', 'Iván Quezada', '81 5550 3390', 'HFR150618M21', '601', '64720', 'NET60'],
  ['Maderas La Ceiba', 'Teresa Uc', '999 555 0176', '', '', '', undefined],
  ['Eléctricos Voltamex', 'Hugo Barrera', '33 5550 6612', 'EVO080120UU9', '601', '44940', 'NET30'],
  ['Plomería Río Claro', 'Nadia Ponce', '55 5550 7719', '', '', '', 'NET15'],
] as const;

export function sembrar({ db, hoy }: Demo): void {
  // Position carries meaning: row 0 gets the delivery note, row 5 is inactive and row 7 has no
  // email, so reordering the table moves these traits to other suppliers.
  for (const [i, [nombre, contacto, telefono, rfc, regimen, cp, condiciones_pago]] of PROVEEDORES.entries()) {
    // The last word of the name becomes the mail domain: "Aceros del Bajío" gives "bajío", and
    // splitting off and dropping the accent below makes it "bajio".
    const clave = nombre.split(' ').at(-1)!.toLowerCase();
    // An RFC of 12 characters belongs to a company and adds the company suffix to the legal name;
    // one of 13 belongs to a person and adds none. Creation moves 20 days closer per row, from 400
    // days ago to 260 for row 7.
    proveedores(db).guardar({
      id: `prov-${i + 1}`,
      empresa_id: 'emp-demo',
      nombre_comercial: nombre,
      nombre_contacto: contacto,
      email: i === 7 ? '' : `ventas@${clave.normalize('NFD').replace(/\p{Mn}/gu, '')}.example`,
      telefono,
      direccion: '',
      pais: 'MEX',
      rfc,
      razon_social: rfc && `${nombre}${rfc.length === 12 ? ', S.A. de C.V.' : ''}`,
      regimen_fiscal: regimen,
      codigo_postal_sat: cp,
      condiciones_pago,
      notas: i === 0 ? 'Entrega los martes antes de las 11:00.' : '',
      activo: i !== 5,
      created_at: new Date(hoy.getTime() - (400 - i * 20) * 86_400_000).toISOString(),
    });
  }
}
