/** What a deployment sets. The server writes it into the host page; a static host can edit the block by hand. */
interface Settings {
  API_BASE_URL: string;
  BUSCADOR_WEB: string;
  SITIO: string;
  WHATSAPP: string;
  DEMO_USUARIO: string;
  DEMO_PASSWORD: string;
}

function leerSettings(): Partial<Settings> {
  try {
    return JSON.parse(document.getElementById('talvex-settings')?.textContent || '{}') as Partial<Settings>;
  } catch {
    return {};
  }
}

const settings = leerSettings();

export const APP_NAME = 'Talvex';
export const APP_VERSION = '1.0.0';
/** Base of every REST path; ends in `pos_server/`. */
export const API_BASE_URL = settings.API_BASE_URL || new URL('/pos_server/', document.baseURI).href;
/** Looks a product's name up on the web. */
export const BUSCADOR_WEB = settings.BUSCADOR_WEB || 'https://www.google.com/search';
/** Scheme and host of the public site, as search engines shall know it. */
export const SITIO = settings.SITIO || location.origin;
/** Whom visitors write to: digits only, country code first. Nobody has the number that stands in for it. */
export const WHATSAPP = settings.WHATSAPP || '520000000000';
/** The demonstration account; without one the sign-in page offers no demonstration. */
export const DEMO_USUARIO = settings.DEMO_USUARIO ?? '';
export const DEMO_PASSWORD = settings.DEMO_PASSWORD ?? '';
