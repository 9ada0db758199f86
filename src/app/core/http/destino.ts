import { API_BASE_URL } from '../../../settings';

/** Where a request goes, when that is our server or our own site; an outside address gets no token of ours. */
export function destinoPropio(direccion: string): URL | null {
  const url = new URL(direccion, document.baseURI);
  return url.href.startsWith(API_BASE_URL) || url.origin === location.origin ? url : null;
}
