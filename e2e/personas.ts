import type { APIRequestContext } from '@playwright/test';
import { PASSWORD, expect } from './talvex.ts';
import type { Servidor } from './talvex.ts';

let ultima = 0;
/** A new owner, different in every test. */
export function persona() {
  const n = `${Date.now()}${process.pid}${ultima++}`.slice(-10);
  return { usuario: `duena${n}`, correo: `duena${n}@ejemplo.mx`, telefono: n };
}
export type Persona = ReturnType<typeof persona>;

/** The last code that was sent to an address or number. */
export async function codigoPara(servidor: Servidor, contacto: string): Promise<string> {
  const codigos = () =>
    servidor
      .buzon()
      .split('--- ')
      .filter((carta) => carta.split('\n', 1)[0]!.endsWith(contacto))
      .flatMap((carta) => / es (\d+)\. Expira/.exec(carta)?.[1] ?? []);
  await expect.poll(() => codigos().length).toBeGreaterThan(0);
  return codigos().at(-1)!;
}

interface Respuesta {
  users: { id_usuario: string; nombre_usuario: string }[];
  empresa: { id: string };
}

/** A request to the server as a user of its own. */
export async function como(request: APIRequestContext, nombre_usuario: string) {
  const entrada = await request.post('/pos_server/auth/login', {
    data: { nombre_usuario, password: PASSWORD },
  });
  const { token } = (await entrada.json()) as { token: string };
  return async <T = Respuesta>(method: 'GET' | 'POST' | 'PUT', ruta: string, data?: object): Promise<T> => {
    const headers = { authorization: `Bearer ${token}` };
    const respuesta = await request.fetch(`/pos_server/${ruta}`, { method, headers, data });
    expect(respuesta.ok(), `${method} ${ruta}: ${await respuesta.text()}`).toBe(true);
    return (await respuesta.json()) as T;
  };
}

/** Mariana's company takes on a collaborator; gives his id. */
export async function contrata(request: APIRequestContext, username: string): Promise<string> {
  const mariana = await como(request, 'mariana');
  await mariana('POST', 'auth/registerSecondaryUser', { username, password: PASSWORD });
  const { users } = await mariana('GET', 'auth/getUsers');
  return users.find(({ nombre_usuario }) => nombre_usuario === username)!.id_usuario;
}

/** An owner who has signed up and has yet to see the dashboard for the first time. */
export async function estrena(request: APIRequestContext): Promise<Persona> {
  const duena = persona();
  const { usuario: username, correo, telefono } = duena;
  const alta = { username, correo, telefono, password: PASSWORD, acepta_terminos: true };
  await request.post('/pos_server/auth/registerPrimaryUser', { data: alta });
  const ella = await como(request, username);
  const { empresa } = await ella('POST', 'empresa/create', { nombre: 'Café Luna' });
  await ella('POST', 'sucursal/create', { empresa_id: empresa.id, nombre: 'Roma' });
  await ella('POST', 'auth/onboardingStep', { step: 'COMPLETED' });
  return duena;
}
