import { appendFileSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export interface Carta {
  medio: 'correo' | 'sms';
  para: string;
  asunto: string;
  texto: string;
  adjuntos?: { nombre: string; contenido: Buffer }[];
}

/** Stand-in for the mail and SMS services: letters are kept, printed and readable in the data folder. */
export interface Buzon {
  readonly cartas: Carta[];
  enviar(carta: Carta): void;
}

/** Each under a name of its own: a folio may be sent twice. */
function guardarAdjuntos(carpeta: string, adjuntos: NonNullable<Carta['adjuntos']>): string {
  const destino = join(carpeta, 'adjuntos');
  mkdirSync(destino, { recursive: true });
  return adjuntos
    .map(({ nombre, contenido }) => {
      const archivo = join(destino, `${Date.now()}-${nombre.replace(/[^\w.-]/g, '_')}`);
      writeFileSync(archivo, contenido, { mode: 0o600 });
      return `Adjunto: ${archivo}\n`;
    })
    .join('');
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
      const adjuntos = guardarAdjuntos(carpeta, carta.adjuntos ?? []);
      const texto = `--- ${new Date().toLocaleString('es-MX')} · ${carta.medio} para ${carta.para}\n${carta.asunto}\n\n${carta.texto}\n${adjuntos}\n`;
      appendFileSync(join(carpeta, 'buzon.txt'), texto, { mode: 0o600 });
      process.stdout.write(texto);
    },
  };
}
