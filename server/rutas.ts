import type { Recurso } from './app.ts';
import { admin } from './admin/admin.routes.ts';
import { alertas } from './alertas/alertas.routes.ts';
import { archivos } from './archivos/archivos.routes.ts';
import { auth } from './auth/auth.routes.ts';
import { catalogoMensajes } from './catalogo-mensajes/mensajes.routes.ts';
import { catalogosDin } from './catalogos-din/catalogos-din.routes.ts';
import { catalogosSat } from './catalogos-sat/catalogos-sat.routes.ts';
import { catalogos } from './catalogos/catalogos.routes.ts';
import { email } from './email/email.routes.ts';
import { empresa } from './empresa/empresa.routes.ts';
import { giros } from './giros/giros.routes.ts';
import { inicio } from './inicio/inicio.routes.ts';
import { permisos } from './permisos/permisos.routes.ts';
import { sms } from './sms/sms.routes.ts';
import { sucursal } from './sucursal/sucursal.routes.ts';
import { tipoCambio } from './tipo-cambio/tipo-cambio.routes.ts';
import { tools } from './tools/tools.routes.ts';

/** Every resource of the server, one line each, in alphabetical order. */
export const rutas: Recurso[] = [
  admin,
  alertas,
  archivos,
  auth,
  catalogoMensajes,
  catalogos,
  catalogosDin,
  catalogosSat,
  email,
  empresa,
  giros,
  inicio,
  permisos,
  sms,
  sucursal,
  tipoCambio,
  tools,
];
