import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { MODULOS_OPCIONALES } from '../../src/app/core/permisos/modulos-negocio.ts';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { cambiar } from '../auditoria/cambiar.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { giros } from '../giros/giros.datos.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { VistaEmpresa, empresas } from './empresa.datos.ts';
import { revisarEmpresa } from './empresa.rules.ts';

const texto = (maxLength = 200) => Type.Optional(Type.String({ maxLength }));

const Alta = Type.Object({
  nombre: Type.String({ maxLength: 200 }),
  nombre_comercial: texto(),
  giro: texto(40),
  pais: Type.Optional(Type.String({ pattern: '^[A-Z]{2}$' })),
  rfc: texto(20),
  correo_facturacion: texto(),
});

const Cambios = Type.Object({
  nombre: texto(),
  nombre_comercial: texto(),
  razon_social: texto(300),
  rfc: texto(20),
  regimen_fiscal: texto(10),
  codigo_postal: texto(10),
  telefono: texto(40),
  correo_facturacion: texto(),
  prefijo_folio_oc: texto(20),
  prefijo_folio_venta: texto(20),
  max_proyectos_por_etapa: Type.Optional(
    Type.Unsafe<number | null>({ type: ['integer', 'null'], minimum: 1, maximum: 100 }),
  ),
  notificar_admin_solicitudes_cliente: Type.Optional(Type.Boolean()),
  duracion_cita_minutos: Type.Optional(Type.Integer({ minimum: 5, maximum: 480 })),
  color_primario: texto(7),
  color_secundario: texto(7),
  logo_url: texto(2000),
  catalogo_tipografia: texto(40),
  modulos_activos: Type.Optional(
    Type.Array(Type.String({ enum: [...MODULOS_OPCIONALES] }), { uniqueItems: true }),
  ),
  giro_id: Type.Optional(Type.Unsafe<string | null>({ type: ['string', 'null'] })),
});

export const empresa: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  const response = { 200: Type.Object({ empresa: VistaEmpresa }) };
  const todas = { 200: Type.Object({ empresas: Type.Array(VistaEmpresa) }) };

  api.get('/empresa/mine', { schema: { response } }, async ({ usuario }) => ({
    empresa: existente(empresas(db).porId(usuario.empresa_id), 'Todavía no has registrado tu empresa.'),
  }));

  api.get('/empresa/all', { schema: { response: todas } }, async ({ usuario }) => {
    const propia = empresas(db).porId(usuario.empresa_id);
    return { empresas: propia ? [propia] : [] };
  });

  api.post('/empresa/create', { schema: { body: Alta, response } }, ({ body, usuario }) => {
    if (usuario.role !== 'PRIMARY') throw new Rechazo(403, 'Solo la persona titular puede crear la empresa.');
    const datos = revisarEmpresa(elegir(Alta, body));
    const tabla = empresas(db);
    const anterior = tabla.porId(usuario.empresa_id);
    if (anterior && usuario.onboarding_step === 'COMPLETED')
      throw new Rechazo(409, 'Tu cuenta ya tiene una empresa.');
    for (const campo of ['rfc', 'correo_facturacion'] as const) {
      const usada = datos[campo] && tabla.todas({ donde: { [campo]: datos[campo] } });
      if (usada && usada.some((otra) => otra.id !== anterior?.id))
        throw new Rechazo(409, 'El RFC o correo ya está registrado.');
    }
    // A second press after a lost answer founds no second company.
    const id = anterior?.id ?? (usuario.empresa_id || randomUUID());
    const nueva = tabla.guardar({
      creada: new Date().toISOString(),
      activa: true,
      ...anterior,
      ...datos,
      id,
      empresa_id: id,
    });
    const titular = existente(usuarios(db).porId(usuario.id));
    usuarios(db).guardar({ ...titular, empresa_id: id, onboarding_step: 'CREATE_SUCURSAL' });
    auditar(db, usuario, {
      empresa_id: id,
      accion: 'CREATE_EMPRESA',
      tabla: 'empresa',
      id_registro: id,
      datos_nuevos: nueva,
    });
    return { empresa: nueva };
  });

  api.put(
    '/empresa/update/:id',
    {
      config: { permiso: 'empresa.editar' },
      schema: { params: Type.Object({ id: Type.String() }), body: Cambios, response },
    },
    ({ params, body, usuario }) => {
      const actual = existente(empresas(db).de(usuario.empresa_id, params.id), 'No encontramos esa empresa.');
      const { max_proyectos_por_etapa, ...resto } = elegir(Cambios, body);
      const cambios = revisarEmpresa(resto);
      if (cambios.giro_id) existente(giros(db).porId(cambios.giro_id), 'Ese giro ya no existe.');
      const empresa = cambiar(usuario, 'UPDATE_EMPRESA', empresas(db), actual, {
        ...cambios,
        // An emptied count goes back to the default.
        ...(max_proyectos_por_etapa !== undefined && {
          max_proyectos_por_etapa: max_proyectos_por_etapa ?? undefined,
        }),
      });
      return { empresa };
    },
  );
};
