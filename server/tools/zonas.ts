import { Rechazo } from '../http/rechazo.ts';

export const ZONA_POR_OMISION = 'America/Mexico_City';

const DE_MEXICO = [
  ...[ZONA_POR_OMISION, 'America/Cancun', 'America/Merida', 'America/Monterrey', 'America/Chihuahua'],
  ...['America/Ciudad_Juarez', 'America/Ojinaga', 'America/Matamoros', 'America/Mazatlan'],
  ...['America/Bahia_Banderas', 'America/Hermosillo', 'America/Tijuana'],
];

/** Browsers differ in which name of a renamed zone they report; the runtime lists only the older ones. */
const RENOMBRADAS = [
  ...['UTC', 'America/Argentina/Buenos_Aires', 'America/Argentina/Cordoba', 'Asia/Kolkata', 'Asia/Kathmandu'],
  ...['Asia/Ho_Chi_Minh', 'Asia/Yangon', 'Europe/Kyiv', 'America/Nuuk', 'Atlantic/Faroe', 'Pacific/Kanton'],
];

/** Names of all time zones, those of Mexico first. */
export const ZONAS: readonly string[] = [
  ...new Set([...DE_MEXICO, ...[...Intl.supportedValuesOf('timeZone'), ...RENOMBRADAS].sort()]),
];

const conocidas = new Set(ZONAS);

/** The zone, or `omision` for an empty one; an unknown one is refused. */
export function zonaDe(nombre: string | undefined, omision = ZONA_POR_OMISION): string {
  if (!nombre) return omision;
  if (!conocidas.has(nombre)) throw new Rechazo(400, 'No conocemos esa zona horaria');
  return nombre;
}
