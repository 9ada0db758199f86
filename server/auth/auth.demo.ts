import {
  CATALOGO_PERMISOS,
  PERMISOS_SECUNDARIO,
  requisitosDePermiso,
} from '../../src/app/core/permisos/catalogo-permisos.ts';
import type { Demo } from '../db/azar.ts';
import { cifrarAhora } from './password.ts';
import { usuarios } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';

const deModulos = (...modulos: string[]) =>
  CATALOGO_PERMISOS.filter(({ id }) => modulos.includes(id)).flatMap(({ permisos }) =>
    permisos.filter((permiso) => !permiso.proximamente).map(({ id }) => id),
  );

const conRequisitos = (ids: string[]) => [...new Set(ids.flatMap((id) => [id, ...requisitosDePermiso(id)]))];

const DE_TODOS = ['suc.ver', 'config.ver', 'calendario.ver', 'bitacora.crear', 'bitacora.ver'];
const CAJERO = [
  ...DE_TODOS,
  ...['ventas.ver', 'ventas.crear', 'ventas.confirmar', 'ventas.pagar', 'ventas.devolver'],
  ...['caja.ver', 'caja.abrir', 'caja.cerrar', 'inv.ver', 'cli.ver', 'cli.crear'],
];
const VENTAS_Y_EXISTENCIAS = [
  ...DE_TODOS,
  ...deModulos('ventas', 'cotizaciones', 'inventario', 'traspasos', 'clientes', 'cuentas_por_cobrar'),
  ...['caja.ver', 'caja.abrir', 'caja.cerrar', 'prov.ver', 'oc.ver', 'oc.crear', 'oc.recibir'],
  ...['proy.ver', 'proy.tareas.completar', 'rep.ver', 'rep.ventas', 'rep.inventario', 'rep.clientes'],
];
const ALMACEN = [
  ...DE_TODOS,
  ...['inv.ver', 'inv.editar', 'inv.producto.editar', 'inv.producto.movimientos.ver'],
  ...['inv.producto.lotes.gestionar', 'prov.ver', 'oc.ver', 'oc.recibir'],
  ...deModulos('traspasos'),
];

const ENCARGADA = [
  ...VENTAS_Y_EXISTENCIAS,
  ...CAJERO,
  ...ALMACEN,
  ...deModulos('caja', 'proyectos', 'calendario', 'ordenes_compra', 'proveedores', 'reportes', 'permisos'),
  ...['config.usuarios', 'suc.asignar_usuarios', 'empresa.ver', 'proy.archivos.subir'],
];

type Propio = Pick<UsuarioGuardado, 'nombre_usuario' | 'correo' | 'telefono'> & Partial<UsuarioGuardado>;

/** The people of the demonstration company, and the platform's operator. */
export function sembrar({ db, hoy, password }: Demo): void {
  const password_hash = cifrarAhora(password);
  const haceDias = (dias: number) => new Date(hoy.getTime() - dias * 86_400_000).toISOString();
  const guardar = (id: string, dias: number, propio: Propio) =>
    usuarios(db).guardar({
      id,
      empresa_id: 'emp-demo',
      password_hash,
      lada_code: 52,
      zona_horaria: 'America/Mexico_City',
      role: 'SECONDARY',
      enabled: true,
      permisos: [],
      sucursales: [],
      correo_verificado: true,
      telefono_verificado: true,
      verificacion_obligatoria: false,
      onboarding_step: 'COMPLETED',
      tutorial_inicio_visto: true,
      es_superadmin: false,
      creado: haceDias(dias),
      fecha_ingreso: haceDias(dias * 3).slice(0, 10),
      ...propio,
    });

  guardar('usr-mariana', 420, {
    nombre_usuario: 'mariana',
    correo: 'mariana.robles@laherradura.example',
    telefono: '5555501208',
    role: 'PRIMARY',
    acepto_terminos: haceDias(420),
  });
  guardar('usr-luis', 400, {
    nombre_usuario: 'luis',
    correo: 'luis.ibarra@laherradura.example',
    telefono: '5555503471',
    permisos: conRequisitos(CAJERO),
    sucursales: ['suc-centro'],
  });
  guardar('usr-ana', 395, {
    nombre_usuario: 'ana',
    correo: 'ana.cervantes@laherradura.example',
    telefono: '5555507786',
    permisos: conRequisitos(VENTAS_Y_EXISTENCIAS),
    sucursales: ['suc-centro', 'suc-norte'],
  });
  guardar('usr-pedro', 210, {
    nombre_usuario: 'pedro',
    correo: 'pedro.galvan@laherradura.example',
    telefono: '5555509032',
    permisos: conRequisitos(ALMACEN),
    sucursales: ['suc-norte'],
    correo_verificado: false,
  });
  guardar('usr-fernanda', 380, {
    nombre_usuario: 'fernanda.villanueva',
    correo: 'fernanda.villanueva@laherradura.example',
    telefono: '5555506120',
    permisos: conRequisitos(ENCARGADA),
    sucursales: ['suc-centro', 'suc-norte'],
  });
  guardar('usr-lupita', 60, {
    nombre_usuario: 'lupita',
    correo: 'lupita.ramirez@laherradura.example',
    telefono: '5555502914',
    permisos: [...PERMISOS_SECUNDARIO],
    sucursales: ['suc-norte'],
    // Nobody has noted yet when she began.
    fecha_ingreso: '',
  });
  // Left before he ever signed in.
  guardar('usr-beto', 95, {
    nombre_usuario: 'beto',
    correo: '',
    telefono: '',
    enabled: false,
    permisos: [...PERMISOS_SECUNDARIO],
    sucursales: ['suc-centro'],
    correo_verificado: false,
    telefono_verificado: false,
    onboarding_step: 'VERIFY_CONTACT',
    tutorial_inicio_visto: false,
  });
  guardar('usr-operador', 500, {
    nombre_usuario: 'operador',
    empresa_id: '',
    correo: 'operador@talvex.example',
    telefono: '5555500001',
    role: 'PRIMARY',
    es_superadmin: true,
  });
}
