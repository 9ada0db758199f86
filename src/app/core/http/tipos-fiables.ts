interface Reglas {
  createScript?: (texto: string) => string;
  createScriptURL?: () => string;
}
interface Politica {
  createScript(texto: string): string;
  createScriptURL(texto: string): string;
}

/**
 * The page takes no plain text for a script, its address or its data. Whoever has to write one names himself here and in
 * the server's headers. Undefined where the browser doesn't ask.
 */
export const politicaFiable = (nombre: string, reglas: Reglas): Politica | undefined =>
  (
    globalThis as { trustedTypes?: { createPolicy(nombre: string, reglas: Reglas): Politica } }
  ).trustedTypes?.createPolicy(nombre, reglas);
