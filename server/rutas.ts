import { admin } from './admin/admin.routes.ts';
import { alertas } from './alertas/alertas.routes.ts';
import { apify } from './apify/apify.routes.ts';
import { archivos } from './archivos/archivos.routes.ts';
import { auditoria } from './auditoria/auditoria.routes.ts';
import { auth } from './auth/auth.routes.ts';
import { caja } from './caja/caja.routes.ts';
import { agendaPublica } from './calendario/agenda-publica.routes.ts';
import { calendario } from './calendario/calendario.routes.ts';
import { vacaciones } from './calendario/vacaciones.routes.ts';
import { disponibilidad } from './calendario/disponibilidad/disponibilidad.routes.ts';
import { catalogoFunnel } from './catalogo-funnel/catalogo-funnel.routes.ts';
import { catalogoMensajes } from './catalogo-mensajes/mensajes.routes.ts';
import { catalogosDin } from './catalogos-din/catalogos-din.routes.ts';
import { catalogosSat } from './catalogos-sat/catalogos-sat.routes.ts';
import { catalogos } from './catalogos/catalogos.routes.ts';
import { cliente } from './cliente/cliente.routes.ts';
import { cotizaciones } from './cotizaciones/cotizaciones.routes.ts';
import { cotizacionPublica } from './cotizaciones/publica.routes.ts';
import { crm } from './crm/crm.routes.ts';
import { cuentasPorCobrar } from './cuentas-por-cobrar/cuentas.routes.ts';
import { email } from './email/email.routes.ts';
import { empresa } from './empresa/empresa.routes.ts';
import { facturacion } from './facturacion/facturacion.routes.ts';
import { giros } from './giros/giros.routes.ts';
import { herramientas } from './herramientas/herramientas.routes.ts';
import type { Recurso } from './http/recurso.ts';
import { inicio } from './inicio/inicio.routes.ts';
import { inventario } from './inventario/inventario.routes.ts';
import { lotesDeProducto } from './lotes/lotes.routes.ts';
import { mercadoLibre } from './mercado_libre/mercado-libre.routes.ts';
import { meta } from './meta/meta.routes.ts';
import { notifConfig } from './notif-config/notif-config.routes.ts';
import { ordenCompra } from './orden-compra/orden-compra.routes.ts';
import { pacientes } from './pacientes/pacientes.routes.ts';
import { permisos } from './permisos/permisos.routes.ts';
import { proveedor } from './proveedor/proveedor.routes.ts';
import { proyectos } from './proyectos/proyectos.routes.ts';
import { sms } from './sms/sms.routes.ts';
import { sucursal } from './sucursal/sucursal.routes.ts';
import { tipoCambio } from './tipo-cambio/tipo-cambio.routes.ts';
import { tools } from './tools/tools.routes.ts';
import { recursoTraspasos } from './traspasos/traspasos.routes.ts';
import { ventas } from './ventas/ventas.routes.ts';

/** Every resource of the server, one line each, in alphabetical order. */
export const rutas: Recurso[] = [
  admin,
  agendaPublica,
  alertas,
  apify,
  archivos,
  auditoria,
  auth,
  caja,
  calendario,
  catalogoFunnel,
  catalogoMensajes,
  catalogos,
  catalogosDin,
  catalogosSat,
  cliente,
  cotizaciones,
  cotizacionPublica,
  crm,
  cuentasPorCobrar,
  disponibilidad,
  email,
  empresa,
  facturacion,
  giros,
  herramientas,
  inicio,
  inventario,
  lotesDeProducto,
  mercadoLibre,
  meta,
  notifConfig,
  ordenCompra,
  pacientes,
  permisos,
  proveedor,
  proyectos,
  sms,
  sucursal,
  tipoCambio,
  tools,
  recursoTraspasos,
  vacaciones,
  ventas,
];
