export interface Lada {
  /** Country calling code, digits only; shown with a leading "+". */
  code: string;
  nombre: string;
  /** Flag emoji. */
  flag: string;
}

/** The two regional-indicator letters of an ISO 3166 code draw the country's flag. */
const bandera = (iso: string): string =>
  String.fromCodePoint(...[...iso].map((letra) => letra.charCodeAt(0) - 65 + 0x1f1e6));

const lada = (code: string, nombre: string, iso: string): Lada => ({ code, nombre, flag: bandera(iso) });

/** Countries whose phone numbers can be verified; the first one is the default. */
export const LADAS: readonly Lada[] = [
  lada('52', 'México', 'MX'),
  lada('1', 'USA / Canadá', 'US'),
  lada('54', 'Argentina', 'AR'),
  lada('55', 'Brasil', 'BR'),
  lada('56', 'Chile', 'CL'),
  lada('57', 'Colombia', 'CO'),
  lada('51', 'Perú', 'PE'),
  lada('34', 'España', 'ES'),
  lada('44', 'Reino Unido', 'GB'),
  lada('49', 'Alemania', 'DE'),
  lada('33', 'Francia', 'FR'),
  lada('39', 'Italia', 'IT'),
  lada('81', 'Japón', 'JP'),
  lada('86', 'China', 'CN'),
  lada('91', 'India', 'IN'),
];

/** A new owner may also come from Venezuela. */
export const LADAS_REGISTRO = LADAS.toSpliced(7, 0, lada('58', 'Venezuela', 'VE'));

export const TELEFONO_PATTERN = /^\d{7,15}$/;

export function filtrarLadas(ladas: readonly Lada[], busqueda: string): readonly Lada[] {
  const texto = busqueda.toLowerCase();
  return ladas.filter(({ nombre, code }) => nombre.toLowerCase().includes(texto) || code.includes(texto));
}
