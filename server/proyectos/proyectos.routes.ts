import Type from 'typebox';
import type { Proyecto } from '../../src/app/projects/data/proyecto.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { etapasProyecto, proyectos as tabla } from './proyectos.datos.ts';

const Opcional = Type.Optional(Type.String());

export const proyectos: Recurso = (app) => {
  const { db } = app;
  conEsquemas(app).get(
    '/proyectos',
    {
      config: { permiso: ['proy.ver', 'ventas.crear', 'cot.crear', 'oc.crear'] },
      schema: {
        querystring: Type.Object({
          sucursal_id: Opcional,
          etapa_id: Opcional,
          responsable_id: Opcional,
          cliente_id: Opcional,
          solo_activos: Opcional,
        }),
      },
    },
    ({ usuario, query }) => {
      const { sucursal_id, etapa_id, responsable_id, cliente_id, solo_activos } = query;
      const etapas = new Map(
        etapasProyecto(db)
          .lista(usuario.empresa_id)
          .map((etapa) => [etapa.id, etapa]),
      );
      const filas = tabla(db)
        .lista(usuario.empresa_id, {
          donde: {
            ...(sucursal_id && { sucursal_id }),
            ...(etapa_id && { etapa_id }),
            ...(cliente_id && { cliente_id }),
          },
          orden: ['-created_at'],
        })
        .filter((uno) => solo_activos !== 'true' || !uno.archivado)
        .filter((uno) => !responsable_id || uno.responsable_id === responsable_id)
        .filter((uno) => visible(usuario, uno))
        .map((uno): Proyecto => {
          const { id, nombre, fecha_inicio, fecha_fin, precio_total, nombre_creador } = uno;
          const etapa = etapas.get(uno.etapa_id);
          const dueño = uno.cliente_id ? clientes(db).de(usuario.empresa_id, uno.cliente_id) : undefined;
          return {
            id,
            nombre,
            fecha_inicio,
            fecha_fin,
            precio_total,
            nombre_creador,
            etapa_id: uno.etapa_id,
            etapa_nombre: etapa?.nombre ?? '',
            etapa_color: etapa?.color ?? '#94a3b8',
            nombre_cliente: dueño?.nombre ?? null,
          };
        });
      return { proyectos: filas };
    },
  );
};
