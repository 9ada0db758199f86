import { join } from 'node:path';

/** What a deployment sets, read once from the environment. */
export interface Ajustes {
  puerto: number;
  /** Folder of the database, uploads and outbox; kept outside the sources' history. */
  datos: string;
  /** Address under which browsers reach this server, for links in letters. */
  sitio: string;
  /** The account behind the sign-in page's demonstration button; none hides the button. */
  demo: { usuario: string; password: string } | null;
  /** How many MB of files one company may keep. */
  espacioMB: number;
  /** What stored secrets are encrypted with; without it the data folder keeps a key of its own. */
  llave?: string;
}

export function leerAjustes(env: NodeJS.ProcessEnv = process.env): Ajustes {
  const puerto = Number(env['TALVEX_PUERTO'] ?? 4300);
  const { TALVEX_DEMO_USUARIO: usuario, TALVEX_DEMO_PASSWORD: password, TALVEX_LLAVE: llave } = env;
  return {
    puerto,
    datos: env['TALVEX_DATOS'] ?? join(import.meta.dirname, '..', 'datos'),
    sitio: env['TALVEX_SITIO'] ?? `http://localhost:${puerto}`,
    espacioMB: Number(env['TALVEX_ESPACIO_MB'] ?? 2048),
    demo: usuario && password ? { usuario, password } : null,
    ...(llave && { llave }),
  };
}
