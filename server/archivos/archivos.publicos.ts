import { mkdirSync } from 'node:fs';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { carpetaDeArchivos } from './archivos.datos.ts';

/** What a browser may show by itself; drawings that can hold scripts and documents are downloaded. */
const EN_PAGINA = /\.(png|jpg|gif|webp|avif|heic|mov|mp4|webm)$/;

/** Serves uploads at `/archivos/<key>`: as pictures and videos in a page, never as a page of their own. */
export function servirArchivos(app: FastifyInstance): void {
  const root = carpetaDeArchivos(app.ajustes);
  if (!root) return;
  mkdirSync(root, { recursive: true });
  app.register(fastifyStatic, {
    root,
    prefix: '/archivos/',
    index: false,
    decorateReply: false,
    immutable: true,
    maxAge: '30d',
    setHeaders: (reply, ruta) => {
      reply.header('content-security-policy', "default-src 'none'; style-src 'unsafe-inline'; sandbox");
      if (!EN_PAGINA.test(ruta)) reply.header('content-disposition', 'attachment');
    },
  });
}
