import multipart from '@fastify/multipart';
import Type from 'typebox';
import { claveDe } from '../archivos/archivos.datos.ts';
import { MB, archivar, desechar, recibirArchivo } from '../archivos/recibir.ts';
import { cambiar } from '../auditoria/cambiar.ts';
import { VistaCliente, clientes, verCliente } from '../cliente/cliente.datos.ts';
import { clienteDe } from '../cliente/cliente.rules.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';

const MAXIMO_MB = 5;

/** What a nutrition practice keeps of its patients, who are customers. */
export const pacientes: Recurso = async (app) => {
  const { db, ajustes } = app;
  await app.register(multipart, { limits: { files: 1, fileSize: MAXIMO_MB * MB, fields: 10 } });

  conEsquemas(app).post(
    '/pacientes/:id/foto',
    {
      config: { permiso: 'cli.editar' },
      schema: {
        params: Type.Object({ id: Type.String() }),
        response: { 200: Type.Object({ cliente: VistaCliente }) },
      },
    },
    async (request) => {
      const { usuario, params } = request;
      clienteDe(db, usuario, params.id);
      const subida = await recibirArchivo(app, request, MAXIMO_MB);
      const { reconocido } = subida;
      if (!reconocido?.tipo.startsWith('image/')) throw new Rechazo(400, 'Ese archivo no es una imagen.');
      const { id: key } = await archivar(app, usuario.empresa_id, subida, reconocido, 'pacientes');
      const actual = clienteDe(db, usuario, params.id);
      const cambios = { foto_url: `/archivos/${key}` };
      const cliente = cambiar(usuario, 'UPDATE_FOTO_PACIENTE', clientes(db), actual, cambios);
      const anterior = claveDe(actual.foto_url ?? '', ajustes.sitio);
      if (anterior) desechar(app, usuario.empresa_id, anterior);
      return { cliente: verCliente(cliente) };
    },
  );
};
