import type { CondicionCredito, PlazoPago } from '../../src/app/customers/data/cliente.ts';
import type { Azar, Demo } from '../db/azar.ts';
import { plegar } from '../texto.ts';
import { clientes, comentariosCliente } from './cliente.datos.ts';

const NOMBRES =
  `Rosa Elena|Jorge|María Fernanda|Héctor|Lucía|Arturo|Verónica|Ramón|Silvia|Tomás|Gabriela|Óscar|
Patricia|Emilio|Norma|Iván|Beatriz|Raúl|Adriana|Felipe|Leticia|Gerardo|Claudia|Martín|Yolanda|Ernesto`
    .replace(/\n/g, '')
    .split('|');
const APELLIDOS =
  `Hernández|Juárez|Solís|Camacho|Villaseñor|Ortega|Zamora|Cárdenas|Rentería|Bautista|Macías|Núñez|
Palacios|Quintero|Salgado|Tapia|Uribe|Velázquez|Ibáñez|Figueroa`
    .replace(/\n/g, '')
    .split('|');
const EMPRESAS =
  `Constructora Piedra Alta|Mantenimiento Integral del Valle|Carpintería Los Encinos|Grupo Obras Cuatro Vientos|
Hotel Posada del Ángel|Inmobiliaria Casa Clara|Taller Mecánico El Piñón|Escuela Benito Pablo|Restaurante La Olla Roja|
Instalaciones Eléctricas Voltaro|Plomería Hermanos Rivas|Herrería Artística Dos Soles|Condominio Jardines del Sur|
Pinturas y Remodelaciones Lumina|Jardinería Flor de Mayo|Cooperativa El Molino|Arquitectos Trazo Fino|
Bodegas del Oriente|Clínica San Lázaro|Gimnasio Punto Fuerte|Imprenta La Prensa Nueva|Panadería Trigo y Sal|
Transportes Camino Real|Viveros Tierra Negra`
    .replace(/\n/g, '')
    .split('|');
const CALLES = [
  'Av. Insurgentes',
  'Calle Morelos',
  'Calle del Roble',
  'Av. Central',
  'Calle Pino',
  'Av. Juárez',
];
const COMENTARIOS = [
  'Entregar antes de las 9:00.\nPedir la orden de compra firmada.',
  'Prefiere que le llamen por la tarde.',
  'Se actualizó su límite de crédito.',
];
const PLAZOS: (PlazoPago | null)[] = ['NET15', 'NET30', 'NET30', 'NET60', 'NET7', null];
const LETRAS = 'ABCDEFGHJKLMNPRSTUVWXYZ';

/** The shape of a taxpayer id, made of the name and a date; it belongs to nobody. */
function rfcDe(nombre: string, esMoral: boolean, azar: Azar): string {
  const iniciales = plegar(nombre)
    .replace(/[^a-z]/g, '')
    .toUpperCase()
    .slice(0, esMoral ? 3 : 4);
  const dos = (n: number) => String(n).padStart(2, '0');
  const fecha = dos(azar.entero(60, 99)) + dos(azar.entero(1, 12)) + dos(azar.entero(1, 28));
  return `${iniciales}${fecha}${azar.uno([...LETRAS])}${azar.entero(0, 9)}${azar.entero(0, 9)}`;
}

export function sembrar({ db, azar, hoy }: Demo): void {
  const contado = (id: string): CondicionCredito => ({
    id: `${id}-contado`,
    tipo: 'contado',
    limite_credito: 0,
    plazo_pago: null,
  });
  const comun = {
    empresa_id: 'emp-demo',
    pais: 'MEX',
    activo: true,
    es_publico_general: false,
    portal_habilitado: false,
    portal_activo: false,
  };

  clientes(db).guardar({
    ...comun,
    id: 'cli-publico',
    nombre: 'Público en general',
    tipo_persona: 'fisica',
    rfc: 'XAXX010101000',
    razon_social_sat: 'PUBLICO EN GENERAL',
    regimen_fiscal: '616',
    codigo_postal_sat: '06060',
    uso_cfdi: 'S01',
    es_publico_general: true,
    created_at: new Date(hoy.getTime() - 410 * 86_400_000).toISOString(),
    direcciones: [],
    contactos: [],
    condiciones: [contado('cli-publico')],
  });

  const personas = NOMBRES.flatMap((nombre, i) =>
    [0, 1].map((n) => `${nombre} ${APELLIDOS[(i * 3 + n * 7) % 20]} ${APELLIDOS[(i * 5 + n * 11 + 4) % 20]}`),
  );
  for (const [i, nombre] of [...EMPRESAS, ...personas].entries()) {
    const esMoral = i < EMPRESAS.length;
    const id = `cli-${String(i + 1).padStart(3, '0')}`;
    const conFiscales = esMoral || i % 3 === 0;
    const correo = `${plegar(nombre).split(' ').slice(0, 2).join('.')}@correo.example`;
    const condiciones = [contado(id)];
    if (esMoral || i % 6 === 0) {
      condiciones.push({
        id: `${id}-mxn`,
        tipo: i % 11 === 10 ? 'suspendido' : 'vigente',
        moneda: 'MXN',
        limite_credito: azar.entero(4, 24) * 5000,
        plazo_pago: PLAZOS[i % PLAZOS.length] ?? null,
      });
    }
    if (i % 8 === 3 && esMoral) {
      condiciones.push({
        id: `${id}-usd`,
        tipo: 'vigente',
        moneda: 'USD',
        limite_credito: 2500,
        plazo_pago: 'NET30',
      });
    }
    if (i === 40) condiciones.push({ id: `${id}-b`, tipo: 'bloqueado', limite_credito: 0, plazo_pago: null });
    const direccion_id = `${id}-dir`;
    const conBodega = esMoral && i % 3 === 0;
    clientes(db).guardar({
      ...comun,
      id,
      nombre,
      tipo_persona: esMoral ? 'moral' : 'fisica',
      activo: i % 29 !== 28,
      portal_habilitado: i % 4 === 0 && esMoral,
      portal_activo: i % 8 === 0 && esMoral,
      ...(conFiscales && {
        rfc: rfcDe(nombre, esMoral, azar),
        razon_social_sat: plegar(nombre).toUpperCase(),
        regimen_fiscal: esMoral ? '601' : '612',
        codigo_postal_sat: `0${azar.entero(1000, 9900)}`,
        uso_cfdi: 'G03',
      }),
      created_at: new Date(hoy.getTime() - azar.entero(20, 400) * 86_400_000).toISOString(),
      direcciones: [
        {
          id: direccion_id,
          etiqueta: esMoral ? 'Oficina' : 'Casa',
          direccion: `${azar.uno(CALLES)} ${azar.entero(10, 980)}, Ciudad de México`,
          es_predeterminada: true,
        },
        ...(conBodega
          ? [
              {
                id: `${id}-bodega`,
                etiqueta: 'Bodega Norte',
                direccion: `Calzada Vallejo ${200 + i * 7}, Ciudad de México`,
                es_predeterminada: false,
              },
            ]
          : []),
      ],
      contactos: [
        {
          id: `${id}-tel`,
          direccion_id,
          tipo: 'telefono' as const,
          es_predeterminado: true,
          valor: `55 5550 ${azar.entero(1000, 9999)}`,
        },
        ...(conBodega
          ? [
              {
                id: `${id}-tel-bodega`,
                direccion_id: `${id}-bodega`,
                tipo: 'telefono' as const,
                es_predeterminado: false,
                valor: `55 5561 ${1000 + i * 37}`,
              },
            ]
          : []),
        ...(i % 4 === 1
          ? []
          : [
              {
                id: `${id}-mail`,
                direccion_id,
                tipo: 'correo' as const,
                valor: correo,
                es_predeterminado: true,
              },
            ]),
      ],
      condiciones,
    });
    if (i % 5 === 0) {
      for (const [n, texto] of COMENTARIOS.slice(0, 1 + (i % 3)).entries()) {
        comentariosCliente(db).guardar({
          id: `${id}-com-${n}`,
          empresa_id: 'emp-demo',
          cliente_id: id,
          texto,
          autor_nombre: ['mariana', 'ana', null][n]!,
          created_at: new Date(hoy.getTime() - (n * 9 + i + 2) * 86_400_000).toISOString(),
        });
      }
    }
  }
}
