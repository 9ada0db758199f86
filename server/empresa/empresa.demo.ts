import type { Demo } from '../db/azar.ts';
import { girosDeFabrica } from '../giros/giros.demo.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { empresas } from './empresa.datos.ts';

const FERRETERIA = girosDeFabrica.find((giro) => giro.clave === 'ferreteria')!;

/** The hardware store and its two branches. */
export function sembrar({ db, hoy }: Demo): void {
  empresas(db).guardar({
    id: 'emp-demo',
    empresa_id: 'emp-demo',
    nombre: 'Ferretería La Herradura',
    nombre_comercial: 'Ferretería La Herradura',
    razon_social: 'Herrajes y Materiales La Herradura',
    rfc: 'HML010101AAA',
    regimen_fiscal: '601',
    codigo_postal: '06060',
    telefono: '55 5550 1200',
    correo_facturacion: 'facturas@laherradura.example',
    prefijo_folio_venta: 'V-',
    prefijo_folio_oc: 'OC-',
    max_proyectos_por_etapa: 5,
    notificar_admin_solicitudes_cliente: true,
    duracion_cita_minutos: 30,
    color_primario: '#4482c9',
    color_secundario: '#dceefa',
    catalogo_tipografia: 'sistema',
    pais: 'MX',
    giro: 'retail',
    giro_id: FERRETERIA.id,
    modulos_activos: FERRETERIA.modulos,
    creada: new Date(hoy.getTime() - 420 * 86_400_000).toISOString(),
    activa: true,
  });

  const comun = {
    empresa_id: 'emp-demo',
    moneda: 'MXN',
    timezone: 'America/Mexico_City',
    pais: 'MX',
    activo: true,
  };
  sucursales(db).guardar({
    ...comun,
    id: 'suc-centro',
    nombre: 'Centro',
    clave: 'SC-01',
    calle: 'Calle de los Herreros 58',
    ciudad: 'Cuauhtémoc',
    estado: 'Ciudad de México',
    codigo_postal: '06060',
    direccion: 'Calle de los Herreros 58, Cuauhtémoc, Ciudad de México 06060',
    telefono: '55 5550 1200',
    email: 'centro@laherradura.example',
  });
  sucursales(db).guardar({
    ...comun,
    id: 'suc-norte',
    nombre: 'Norte',
    clave: 'SN-02',
    calle: 'Av. de las Torres 1270',
    ciudad: 'Gustavo A. Madero',
    estado: 'Ciudad de México',
    codigo_postal: '07700',
    direccion: 'Av. de las Torres 1270, Gustavo A. Madero, Ciudad de México 07700',
    telefono: '55 5550 1270',
    email: 'norte@laherradura.example',
  });
}
