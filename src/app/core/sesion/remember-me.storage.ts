const DIA_MS = 86_400_000;
const claveDe = (nombre: string) => `talvex_recordar_${nombre}`;

/** Keeps a value across browser sessions. A browser that refuses to store it just forgets it. */
export function recordarValor(nombre: string, value: string, dias: number): void {
  try {
    localStorage.setItem(claveDe(nombre), JSON.stringify({ value, expiresAt: Date.now() + dias * DIA_MS }));
  } catch {
    // Full or forbidden storage: the session itself is unaffected.
  }
}

export function leerRecordado(nombre: string): string | null {
  try {
    const { value, expiresAt } = JSON.parse(localStorage.getItem(claveDe(nombre)) ?? '{}') as {
      value?: string;
      expiresAt?: number;
    };
    if (value === undefined || expiresAt === undefined) return null;
    if (Date.now() <= expiresAt) return value;
    olvidarRecordado(nombre);
  } catch {
    // Unreadable reads as absent.
  }
  return null;
}

export function olvidarRecordado(nombre: string): void {
  try {
    localStorage.removeItem(claveDe(nombre));
  } catch {
    // Nothing could be remembered either.
  }
}
