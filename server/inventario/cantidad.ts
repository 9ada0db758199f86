/** Fractions of a unit add up without the dust of binary arithmetic. */
export const redondearCantidad = (cantidad: number): number => Math.round(cantidad * 1e6) / 1e6;
