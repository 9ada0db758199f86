import type { Moneda, UnidadMedida } from '../../src/app/core/referencias/catalogos.ts';

const CODIGOS =
  `MXN USD EUR CAD GBP JPY CNY ARS AUD BOB BRL BZD CHF CLP COP CRC CUP DKK DOP GTQ HKD HNL ILS INR
  JMD KRW NIO NOK NZD PAB PEN PYG SEK SGD TWD UYU VES ZAR`.split(/\s+/);

const nombres = new Intl.DisplayNames('es-MX', { type: 'currency' });
const conMayuscula = (texto: string) => texto.charAt(0).toUpperCase() + texto.slice(1);

export const MONEDAS: readonly Moneda[] = CODIGOS.map((codigo) => ({
  codigo,
  nombre: conMayuscula(nombres.of(codigo) ?? codigo),
}));

const unidad =
  (es_entera: boolean) =>
  ([codigo, nombre, abreviatura]: readonly [string, string, string]): UnidadMedida => ({
    codigo,
    nombre,
    abreviatura,
    es_entera,
  });

/** Units with their keys in the SAT catalogue; first the ones that a shop uses every day. */
export const UNIDADES: readonly UnidadMedida[] = [
  ...(
    [
      ['H87', 'Pieza', 'pza'],
      ['XBX', 'Caja', 'caja'],
      ['XPK', 'Paquete', 'paq'],
      ['PR', 'Par', 'par'],
      ['SET', 'Conjunto', 'cjto'],
      ['KT', 'Kit', 'kit'],
      ['XRO', 'Rollo', 'rollo'],
      ['XBG', 'Bolsa', 'bolsa'],
      ['XSA', 'Saco', 'saco'],
      ['XBJ', 'Cubeta', 'cubeta'],
      ['XTU', 'Tubo', 'tubo'],
      ['XJR', 'Tarro', 'tarro'],
      ['XUN', 'Unidad', 'u'],
      ['DPC', 'Docenas de piezas', 'doc'],
      ['MIL', 'Mil', 'millar'],
      ['XLT', 'Lote', 'lote'],
    ] as const
  ).map(unidad(true)),
  ...(
    [
      ['KGM', 'Kilogramo', 'kg'],
      ['GRM', 'Gramo', 'g'],
      ['TNE', 'Tonelada', 't'],
      ['LTR', 'Litro', 'l'],
      ['MLT', 'Mililitro', 'ml'],
      ['GLL', 'Galón', 'gal'],
      ['MTR', 'Metro', 'm'],
      ['CMT', 'Centímetro', 'cm'],
      ['FOT', 'Pie', 'ft'],
      ['INH', 'Pulgada', 'in'],
      ['MTK', 'Metro cuadrado', 'm²'],
      ['MTQ', 'Metro cúbico', 'm³'],
      ['LBR', 'Libra', 'lb'],
      ['ONZ', 'Onza', 'oz'],
      ['HUR', 'Hora', 'h'],
      ['DAY', 'Día', 'día'],
      ['MON', 'Mes', 'mes'],
      ['E48', 'Unidad de servicio', 'serv'],
      ['ACT', 'Actividad', 'act'],
      ['E51', 'Trabajo', 'trab'],
      ['E54', 'Viaje', 'viaje'],
    ] as const
  ).map(unidad(false)),
];
