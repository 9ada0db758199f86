import type { FormaPagoSat, RegimenFiscal, UsoCfdi } from '../../src/app/core/referencias/catalogos-sat.ts';

const FISICA = { aplica_fisica: true, aplica_moral: false };
const MORAL = { aplica_fisica: false, aplica_moral: true };
const AMBAS = { aplica_fisica: true, aplica_moral: true };

const conClave =
  <T extends object>(aplica: T) =>
  ([clave, descripcion]: readonly [string, string]) => ({ clave, descripcion, ...aplica });

/** The catalogues of CFDI 4.0 with the SAT's own keys and descriptions. */
export const FORMAS_PAGO: readonly FormaPagoSat[] = (
  [
    ['01', 'Efectivo'],
    ['02', 'Cheque nominativo'],
    ['03', 'Transferencia electrónica de fondos'],
    ['04', 'Tarjeta de crédito'],
    ['05', 'Monedero electrónico'],
    ['06', 'Dinero electrónico'],
    ['08', 'Vales de despensa'],
    ['12', 'Dación en pago'],
    ['13', 'Pago por subrogación'],
    ['14', 'Pago por consignación'],
    ['15', 'Condonación'],
    ['17', 'Compensación'],
    ['23', 'Novación'],
    ['24', 'Confusión'],
    ['25', 'Remisión de deuda'],
    ['26', 'Prescripción o caducidad'],
    ['27', 'A satisfacción del acreedor'],
    ['28', 'Tarjeta de débito'],
    ['29', 'Tarjeta de servicios'],
    ['30', 'Aplicación de anticipos'],
    ['31', 'Intermediario pagos'],
    ['99', 'Por definir'],
  ] as const
).map(conClave({}));

export const REGIMENES: readonly RegimenFiscal[] = [
  ...(
    [
      ['601', 'General de Ley Personas Morales'],
      ['603', 'Personas Morales con Fines no Lucrativos'],
      ['620', 'Sociedades Cooperativas de Producción que optan por diferir sus ingresos'],
      ['622', 'Actividades Agrícolas, Ganaderas, Silvícolas y Pesqueras'],
      ['623', 'Opcional para Grupos de Sociedades'],
      ['624', 'Coordinados'],
    ] as const
  ).map(conClave(MORAL)),
  ...(
    [
      ['605', 'Sueldos y Salarios e Ingresos Asimilados a Salarios'],
      ['606', 'Arrendamiento'],
      ['607', 'Régimen de Enajenación o Adquisición de Bienes'],
      ['608', 'Demás ingresos'],
      ['611', 'Ingresos por Dividendos (socios y accionistas)'],
      ['612', 'Personas Físicas con Actividades Empresariales y Profesionales'],
      ['614', 'Ingresos por intereses'],
      ['615', 'Régimen de los ingresos por obtención de premios'],
      ['616', 'Sin obligaciones fiscales'],
      ['621', 'Incorporación Fiscal'],
      ['625', 'Régimen de las Actividades Empresariales con ingresos a través de Plataformas Tecnológicas'],
    ] as const
  ).map(conClave(FISICA)),
  ...(
    [
      ['610', 'Residentes en el Extranjero sin Establecimiento Permanente en México'],
      ['626', 'Régimen Simplificado de Confianza'],
    ] as const
  ).map(conClave(AMBAS)),
].sort((a, b) => a.clave.localeCompare(b.clave));

export const USOS_CFDI: readonly UsoCfdi[] = [
  ...(
    [
      ['G01', 'Adquisición de mercancías.'],
      ['G02', 'Devoluciones, descuentos o bonificaciones.'],
      ['G03', 'Gastos en general.'],
      ['I01', 'Construcciones.'],
      ['I02', 'Mobiliario y equipo de oficina por inversiones.'],
      ['I03', 'Equipo de transporte.'],
      ['I04', 'Equipo de computo y accesorios.'],
      ['I05', 'Dados, troqueles, moldes, matrices y herramental.'],
      ['I06', 'Comunicaciones telefónicas.'],
      ['I07', 'Comunicaciones satelitales.'],
      ['I08', 'Otra maquinaria y equipo.'],
    ] as const
  ).map(conClave(AMBAS)),
  ...(
    [
      ['D01', 'Honorarios médicos, dentales y gastos hospitalarios.'],
      ['D02', 'Gastos médicos por incapacidad o discapacidad.'],
      ['D03', 'Gastos funerales.'],
      ['D04', 'Donativos.'],
      ['D05', 'Intereses reales efectivamente pagados por créditos hipotecarios (casa habitación).'],
      ['D06', 'Aportaciones voluntarias al SAR.'],
      ['D07', 'Primas por seguros de gastos médicos.'],
      ['D08', 'Gastos de transportación escolar obligatoria.'],
      ['D09', 'Depósitos en cuentas para el ahorro, primas que tengan como base planes de pensiones.'],
      ['D10', 'Pagos por servicios educativos (colegiaturas).'],
    ] as const
  ).map(conClave(FISICA)),
  ...(
    [
      ['S01', 'Sin efectos fiscales.'],
      ['CP01', 'Pagos'],
    ] as const
  ).map(conClave(AMBAS)),
  { clave: 'CN01', descripcion: 'Nómina', ...FISICA },
];
