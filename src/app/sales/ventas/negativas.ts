/** The server's refusals of a new sale, told apart by a word, in this order; null shows the server's own sentence. */
const NEGATIVAS: [palabra: string, clave: string | null][] = [
  ['Stock', 'VENTAS.STOCK_ERROR'],
  ['descuento', 'VENTAS.DISCOUNT_ERROR'],
  ['cambio', 'VENTAS.NO_RATE_ERROR'],
  ['día anterior', null],
  ['turno', 'VENTAS.SHIFT_NONE_WARNING'],
];

export function textoNegativa(mensaje: string): string {
  const negativa = NEGATIVAS.find(([palabra]) => mensaje.includes(palabra));
  return negativa?.[1] ?? (mensaje || 'VENTAS.ERROR_SAVE');
}
