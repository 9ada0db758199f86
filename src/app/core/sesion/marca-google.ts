/** Staff and customers sign in with Google apart from each other. */
type Quien = 'personal' | 'cliente';

/** Longer than it takes to find a code in the mail, shorter than a forgotten tab. */
const VIGENCIA_MS = 20 * 60_000;
const clave = (quien: Quien) => `google_${quien}`;

/** To be called when this tab leaves for Google. */
export function marcarIdaAGoogle(quien: Quien): void {
  sessionStorage.setItem(clave(quien), String(Date.now()));
}

/**
 * Whether this tab left for Google and now comes back; true once. Without it the token in the address is somebody
 * else's: a prepared link that signs its victim into a stranger's account.
 */
export function vuelveDeGoogle(quien: Quien): boolean {
  const ida = Number(sessionStorage.getItem(clave(quien)));
  sessionStorage.removeItem(clave(quien));
  return Date.now() - ida < VIGENCIA_MS;
}
