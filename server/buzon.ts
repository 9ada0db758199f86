import { appendFileSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';

export interface Carta {
  medio: 'correo' | 'sms';
  para: string;
  asunto: string;
  texto: string;
}

/** Stand-in for the mail and SMS services: letters are kept, printed and readable in the data folder. */
export interface Buzon {
  readonly cartas: Carta[];
  enviar(carta: Carta): void;
}

/** `carpeta` null keeps the letters in memory only, for the tests. */
export function crearBuzon(carpeta: string | null): Buzon {
  const cartas: Carta[] = [];
  return {
    cartas,
    enviar(carta) {
      cartas.push(carta);
      if (cartas.length > 500) cartas.shift();
      if (carpeta === null) return;
      const texto = `--- ${new Date().toLocaleString('es-MX')} · ${carta.medio} para ${carta.para}\n${carta.asunto}\n\n${carta.texto}\n\n`;
      mkdirSync(carpeta, { recursive: true });
      appendFileSync(join(carpeta, 'buzon.txt'), texto, { mode: 0o600 });
      process.stdout.write(texto);
    },
  };
}
