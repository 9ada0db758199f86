import { estadoDe, mensajeDe } from '../../core/http/error';

const TEXTOS: Partial<Record<number, string>> = {
  401: 'CONFIGURACION.USUARIOS.ERR_UNAUTHORIZED',
  409: 'CONFIGURACION.USUARIOS.ERR_DUPLICATE',
};
const ERR_SERVER = 'CONFIGURACION.USUARIOS.ERR_SERVER';

/** Why somebody's data were refused: texts or their keys, one for each line. */
export function lineasDe(error: unknown): string[] {
  const estado = estadoDe(error);
  if (estado === 403)
    return mensajeDe(error, '')
      .split(' | ')
      .map((linea) => linea.trim())
      .filter(Boolean);
  // The server says what it takes for a fault of the data.
  const motivo = estado >= 400 && estado < 500 ? mensajeDe(error, ERR_SERVER) : ERR_SERVER;
  return [TEXTOS[estado] ?? motivo];
}
