import { API_BASE_URL } from '../../../settings';

/** A REST address: ruta`ventas/${id}/pagar`. Each value becomes one encoded segment, whatever it holds. */
export const ruta = (texto: TemplateStringsArray, ...valores: (string | number)[]): string =>
  API_BASE_URL + String.raw({ raw: texto }, ...valores.map((valor) => encodeURIComponent(valor)));
