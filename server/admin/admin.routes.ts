import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { abrirSesion } from '../auth/sesiones.datos.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { VistaEmpresa, empresas } from '../empresa/empresa.datos.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';

const Prestada = Type.Object({
  token: Type.String(),
  usuario: Type.Object({
    id_usuario: Type.String(),
    nombre_usuario: Type.String(),
    zona_horaria: Type.String(),
  }),
  empresa: VistaEmpresa,
});

export const admin: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  /** Every dashboard asks this to learn whether its user is the operator; all others are refused. */
  api.get('/admin/empresas', { config: { operador: true } }, async () => ({
    empresas: empresas(db)
      .todas({ orden: ['nombre'] })
      .map(({ id, nombre, nombre_comercial, activa, pais = 'MX' }) => ({
        id,
        nombre,
        nombre_comercial,
        activo: activa,
        pais,
        usuarios_count: usuarios(db).contar(id),
        sucursales_count: sucursales(db).contar(id),
      })),
  }));

  api.post(
    '/admin/empresas/:id/impersonar',
    {
      config: { operador: true },
      schema: {
        params: Type.Object({ id: Type.String() }),
        response: { 200: Prestada },
      },
    },
    ({ usuario: operador, params, ip }) => {
      const empresa = existente(empresas(db).porId(params.id), 'No encontramos esa empresa');
      const titular = existente(
        usuarios(db)
          .lista(empresa.id, { donde: { role: 'PRIMARY' } })
          .find(({ enabled }) => enabled),
        'Esta empresa no tiene un usuario principal activo',
      );
      const { id, nombre_usuario, zona_horaria } = titular;
      const token = abrirSesion(db, titular, {
        ip_address: ip,
        tipo: 'impersonacion',
        imp_por: operador.id,
        imp_por_nombre: operador.nombre_usuario,
      });
      auditar(db, operador, {
        empresa_id: empresa.id,
        accion: 'admin.impersonar_empresa',
        tabla: 'empresa',
        id_registro: empresa.id,
      });
      return {
        token,
        usuario: { id_usuario: id, nombre_usuario, zona_horaria },
        empresa,
      };
    },
  );
};
