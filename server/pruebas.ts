import type { InjectOptions, LightMyRequestResponse } from 'fastify';
import type { Ajustes } from './ajustes.ts';
import { buildApp } from './app.ts';
import { abrirSesion } from './auth/sesiones.datos.ts';
import { usuarios } from './auth/usuarios.datos.ts';
import type { UsuarioGuardado } from './auth/usuarios.datos.ts';
import { crearBuzon } from './buzon.ts';
import { abrirBase } from './db/abrir.ts';
import { empresas } from './empresa/empresa.datos.ts';
import { sucursales } from './sucursal/sucursal.datos.ts';

/** The real server on an in-memory database: company "e1" with two branches, its owner, and a second company "e2". */
export function servidorDePrueba(cambios: Partial<Ajustes> = {}) {
  const db = abrirBase(':memory:');
  const buzon = crearBuzon(null);
  const ajustes = {
    puerto: 0,
    datos: ':memory:',
    sitio: 'http://localhost',
    espacioMB: 100,
    demo: null,
    ...cambios,
  };
  const app = buildApp({ db, buzon, ajustes });

  for (const id of ['e1', 'e2']) {
    empresas(db).guardar({
      id,
      empresa_id: id,
      nombre: `Empresa ${id}`,
      pais: 'MX',
      creada: '2026-01-01T00:00:00Z',
      activa: true,
    });
  }
  for (const [id, nombre] of [
    ['s1', 'Centro'],
    ['s2', 'Norte'],
  ] as const) {
    sucursales(db).guardar({
      id,
      empresa_id: 'e1',
      nombre,
      moneda: 'MXN',
      timezone: 'America/Mexico_City',
      activo: true,
    });
  }

  /** Stores a user and gives the token of a session of his. */
  const entra = (cambios: Partial<UsuarioGuardado> = {}): string => {
    const id = cambios.id ?? `u-${cambios.nombre_usuario ?? 'duena'}`;
    const usuario = usuarios(db).guardar({
      id,
      empresa_id: 'e1',
      nombre_usuario: 'duena',
      password_hash: '',
      correo: `${id}@ejemplo.mx`,
      telefono: '5512345678',
      lada_code: 52,
      zona_horaria: 'America/Mexico_City',
      role: 'PRIMARY',
      enabled: true,
      permisos: [],
      sucursales: [],
      correo_verificado: true,
      telefono_verificado: true,
      verificacion_obligatoria: false,
      onboarding_step: 'COMPLETED',
      tutorial_inicio_visto: true,
      es_superadmin: false,
      creado: '2026-01-01T00:00:00Z',
      ...cambios,
    });
    return abrirSesion(db, usuario);
  };
  const duena = entra();

  /** One request over HTTP, as the owner unless told otherwise; `como` null sends no token. */
  const pide = (
    method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE',
    ruta: string,
    payload?: unknown,
    como: string | null = duena,
  ): Promise<LightMyRequestResponse> =>
    app.inject({
      method,
      url: `/pos_server/${ruta}`,
      headers: como ? { authorization: `Bearer ${como}` } : {},
      ...(payload === undefined ? {} : { payload: payload as InjectOptions['payload'] }),
    } as InjectOptions);

  return { app, db, buzon, entra, pide, duena };
}
